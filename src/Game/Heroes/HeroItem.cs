using Newtonsoft.Json;

namespace Lampway;

/// <summary>A hero as the player has him; the id is his <see cref="HeroType"/>.</summary>
public partial class HeroItem : BaseItem
{
    const int NotCounted = -1;

    [JsonProperty("le")] public int Level = 1;
    [JsonProperty("ex")] public float Exp;   // all that he ever earned
    [JsonProperty("un")] public float Unlock;

    // A stored list takes the place of the defaults instead of being appended to them.
    [JsonProperty("pa", ObjectCreationHandling = ObjectCreationHandling.Replace), FilledById]
    public List<Skill> Passives = [.. Enumerable.Range(0, ConfigStatics.MAX_SKILL_PASSIVE).Select(slot => new Skill { Id = slot })];

    [JsonProperty("ac", ObjectCreationHandling = ObjectCreationHandling.Replace), FilledById]
    public List<Skill> Actives = [new Skill { level = 1 }];

    int _unspentPoints = NotCounted;

    public HeroItem() => Type = (int)ItemType.Hero;

    public int HeroId => Id;
    public bool IsUnlock => Unlock > 0;

    static Accessory Accessories => BaseUser.Instance.Accessories;

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        Level = Math.Max(Level, 1);
    }

    public HeroType GetHeroType() => (HeroType)Id;

    public void SetLevel(int level) => Level = level;
    public void AddLevel(int increment) => Level += increment;
    public void SetUnlock(bool unlock) => Unlock = unlock ? 1 : 0;

    /// <summary>Slot 0 is the active skill, 1 to 3 are the passive ones.</summary>
    public Skill GetSkill(int index) => index == 0 ? Actives[0] : Passives[index - 1];

    /// <summary>As they were last counted; -1 for a hero who was never owned.</summary>
    public int GetPointSkill() => IsUnlock && _unspentPoints == NotCounted ? UpdatePointSkill() : _unspentPoints;

    /// <summary>Counts his unspent points: each level gives one, each level of a skill costs one. Whoever changes either calls this.</summary>
    public int UpdatePointSkill() => _unspentPoints = IsUnlock
        ? (int)Math.Clamp(Level - Actives.Concat(Passives).Sum(skill => (long)skill.level), 0, LockScene.Instance.LimitMaxLevelHero)
        : 0;

    public void ResetAllLevelSkill()
    {
        SetSkillLevels(active: 1, passive: 0);
        UpdatePointSkill();
    }

    public void EnableAllSkill() => SetSkillLevels(active: 1, passive: 1);

    // His outfits are kept, and saved, with the accessories.
    public int GetSkinSelectedId() => Accessories.GetSkinIdCurrent(Id);
    public bool SetSkinSelect(int skinId) => Accessories.SetSkinIdCurrent(Id, skinId);
    public void UpdateBuySkin(int skinId) => Accessories.AddHeroSkin(Id, skinId);
    public bool CheckSkinOwner(int skinId) => Accessories.CheckSkinOwner(Id, skinId);

    void SetSkillLevels(int active, int passive)
    {
        Actives.ForEach(skill => skill.level = active);
        Passives.ForEach(skill => skill.level = passive);
    }
}

/// <summary>How far a hero has trained one of his skills; the id is its place in its list.</summary>
public class Skill : BaseItem
{
    [JsonProperty] public int level;   // 0: not learnt
}
