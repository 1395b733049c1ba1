using Newtonsoft.Json;

namespace Lampway;

/// <summary>A hero's level, experience and skills, whether the player owns the hero or not. The id is the <see cref="HeroType"/>.</summary>
public partial class HeroItem : BaseItem
{
    [JsonProperty("ex")] public float Exp;   // counted from level 1, not from the hero's last level
    [JsonProperty("un")] public float Unlock;

    // The passive skills. A saved list must replace the default one. Otherwise it would be appended.
    [JsonProperty("pa", ObjectCreationHandling = ObjectCreationHandling.Replace), FilledById]
    public List<Skill> Passives = [.. Enumerable.Range(0, ConfigStatics.MAX_SKILL_PASSIVE).Select(slot => new Skill { Id = slot })];

    [JsonProperty("ac", ObjectCreationHandling = ObjectCreationHandling.Replace), FilledById]
    public List<Skill> Actives = [new Skill { level = 1 }];

    NewerNumber _level = new(1);

    public HeroItem() => Type = (int)ItemType.Hero;

    public int Level { get => _level.Used; set => _level.Used = value; }
    [JsonProperty("le")] public int SavedLevel { get => _level.Saved; set => _level.Saved = value; }

    [Kept] public int HeroId => Id;
    public bool IsUnlock => Unlock > 0;

    static Accessory Accessories => BaseUser.Instance.Accessories;

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        _level.Limit(1, LockScene.Instance.LimitMaxLevelHero);
    }

    public HeroType GetHeroType() => (HeroType)Id;

    public void SetLevel(int level) => Level = level;
    [Kept] public void AddLevel(int increment) => Level += increment;
    public void SetUnlock(bool unlock) => Unlock = unlock ? 1 : 0;

    /// <summary>The number of the outfit that the hero wears; 0 is the plain one.</summary>
    public int GetSkinSelectedId() => Accessories.GetSkinIdCurrent(Id);
    public bool SetSkinSelect(int skinId) => Accessories.SetSkinIdCurrent(Id, skinId);
    [Kept] public void UpdateBuySkin(int skinId) => Accessories.AddHeroSkin(Id, skinId);
    public bool CheckSkinOwner(int skinId) => Accessories.CheckSkinOwner(Id, skinId);
}
