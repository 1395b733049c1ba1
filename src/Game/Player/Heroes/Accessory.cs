using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's runes and outfits, and which of them each hero wears. Its own methods don't save it: the caller must do that.</summary>
public class Accessory() : IData(PlayerPrefsConstants.ACCESSORIES_DATA)
{
    [JsonProperty("0")] public readonly RuneData RuneData = new();
    [JsonProperty("01")] public Dictionary<int, HeroSkin> HeroSkin = [];   // each hero's outfits, by the hero's id

    public int GetSkinIdCurrent(int heroId) => GetOrCreateHeroSkin(heroId).SkinSelected;

    /// <summary>Changes the hero's outfit. False, and nothing changes, if the player doesn't own it.</summary>
    public bool SetSkinIdCurrent(int heroId, int skinId) => GetOrCreateHeroSkin(heroId).SetSkinSelected(skinId);

    public void AddHeroSkin(int heroId, int skinId) => GetOrCreateHeroSkin(heroId).AddSkin(skinId);

    public bool CheckSkinOwner(int heroId, int skinId) => GetOrCreateHeroSkin(heroId).CheckOwnerSkin(skinId);

    public bool CheckSkinOwner(HeroType heroType, int skinId) => CheckSkinOwner((int)heroType, skinId);

    /// <summary>True if the player owns the outfit that this type of item unlocks; false if the item is no outfit.</summary>
    public bool CheckSkinOwner(ItemType skinType) =>
        RewardUtils.IsTypeHeroSkin(skinType)
        && CheckSkinOwner(RewardUtils.GetHeroType(skinType), BaseData.Instance.GetSkinId(skinType, Constants.DEFAULT_HERO_SKIN_ID));

    [Kept] public void ClearHeroSkin() => HeroSkin.Clear();

    HeroSkin GetOrCreateHeroSkin(int heroId) => HeroSkin[heroId] = HeroSkin.GetValueOrDefault(heroId) is { List.Count: > 0 } skins ? skins : new();
}

/// <summary>The outfits that the player owns for one hero, in the order in which they got them, and the one that the hero wears.</summary>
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
