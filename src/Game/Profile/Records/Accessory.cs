using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the heroes wear: runes and outfits. Whoever changes it has it saved.</summary>
public class Accessory() : IData(PlayerPrefsConstants.ACCESSORIES_DATA)
{
    [JsonProperty("0")] public RuneData RuneData = new();
    [JsonProperty("01")] Dictionary<int, HeroSkin?> _heroSkins = [];   // by hero

    public override void InitData()
    {
        RuneData.InitData();
        ClearHeroSkin();
    }

    public override void InsertData(IChildrenData? data)
    {
        if (data is not Accessory saved)
            return;

        RuneData.InsertData(saved.RuneData);
        _heroSkins = saved._heroSkins;
    }

    public override void RefreshData() => RuneData.RefreshData();

    public int GetSkinIdCurrent(int heroId) => GetOrCreateHeroSkin(heroId).SkinSelected;

    /// <summary>False, and he keeps what he wears, if he doesn't own that outfit.</summary>
    public bool SetSkinIdCurrent(int heroId, int skinId) => GetOrCreateHeroSkin(heroId).SetSkinSelected(skinId);

    public void AddHeroSkin(int heroId, int skinId) => GetOrCreateHeroSkin(heroId).AddSkin(skinId);

    public bool CheckSkinOwner(int heroId, int skinId) => GetOrCreateHeroSkin(heroId).CheckOwnerSkin(skinId);

    /// <summary>Whether the outfit that such an item unlocks is owned; false for an item that is no outfit.</summary>
    public bool CheckSkinOwner(ItemType skinType) =>
        RewardUtils.IsTypeHeroSkin(skinType)
        && CheckSkinOwner((int)RewardUtils.GetHeroType(skinType), BaseData.Instance.GetSkinId(skinType, Constants.DEFAULT_HERO_SKIN_ID));

    public void ClearHeroSkin() => _heroSkins.Clear();

    HeroSkin GetOrCreateHeroSkin(int heroId) => _heroSkins[heroId] = _heroSkins.GetValueOrDefault(heroId) ?? new();
}

/// <summary>The outfits of one hero, in the order in which he got them, and the one that he wears.</summary>
public class HeroSkin : IChildrenData
{
    [JsonProperty("00", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<int> List = [Constants.DEFAULT_HERO_SKIN_ID];

    [JsonProperty("01")] public int SkinSelected { get; private set; }

    public bool CheckOwnerSkin(int skinId) => List.Contains(skinId);

    public void AddSkin(int skinId)
    {
        if (!CheckOwnerSkin(skinId))
            List.Add(skinId);
    }

    public bool SetSkinSelected(int skinId)
    {
        if (!CheckOwnerSkin(skinId))
            return false;

        SkinSelected = skinId;
        return true;
    }
}
