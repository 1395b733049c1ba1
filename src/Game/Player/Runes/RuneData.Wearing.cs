namespace Lampway;

// How the player dresses his heroes. Each change is saved, counts in the next battle, and is told to whoever shows runes.
public partial class RuneData
{
    /// <summary>What a hero would wear with that rune in that slot.</summary>
    public List<RuneItem> GetHeroRunesWith(RuneItem rune, int heroId, int slotIndex) =>
        [.. GetHeroRunes(heroId).Where(worn => worn != rune && worn != GetHeroRune(heroId, slotIndex)), rune];

    /// <summary>The least of its kind that somebody wears on the current page, if this one gives more; else null.</summary>
    public RuneItem? GetBeaten(RuneItem rune) =>
        HeroRunes.Values.SelectMany(hero => hero.RunesItem).Where(worn => worn.Id == rune.Id).MinBy(GainOf) is { } least && GainOf(least) < GainOf(rune) ? least : null;

    /// <summary>Whose rune it beats, or else who has a place for it; -1 if there is nobody.</summary>
    public int GetHeroFor(RuneItem rune) => GetBeaten(rune) is { } beaten ? GetWearer(beaten) : HeroWithPlace;

    /// <summary>Only his own heroes, and only a rune that nobody wears on the current page. What the slot held goes into the bag.</summary>
    public bool PutOn(RuneItem rune, int heroId, int slotIndex)
    {
        if (!User.InfoData.CheckUnlockHero(heroId) || !Runes.Contains(rune) || CheckExistRuneEquipSetCurrent(rune.UId))
            return false;

        EquipRune(rune, heroId, slotIndex);
        rune.SetShowNewRune(0);
        KeepChange(heroId);
        EventManager.RuneEquip(heroId, slotIndex, rune);
        SocialManager.Instance.analytics.EquipRune(rune.RuneType);
        EventDispatcher.Instance.PostEvent(EventID.RuneEquip, rune);
        return true;
    }

    /// <summary>Needs a free place in the bag.</summary>
    public bool TakeOff(RuneItem rune, int heroId)
    {
        if (!CheckExistsRuneEquip(heroId, rune.UId) || CheckLimitNumber(1) || !RewardUtils.Pay(PriceOfTakingOff(rune), "rune_equip"))
            return false;

        UnEquipRune(rune, heroId);
        KeepChange(heroId);
        EventDispatcher.Instance.PostEvent(EventID.RuneUnEquip, rune);
        return true;
    }

    /// <summary>On every page, free of charge and into whatever bag.</summary>
    public void TakeOffEverywhere(RuneItem rune)
    {
        UnEquipRuneAllSet(rune);
        KeepChange(BaseData.EveryHero);
        EventDispatcher.Instance.PostEvent(EventID.RuneUnEquip, rune);
    }

    /// <summary>Has all heroes wear what they have on that page. A locked one can't be chosen.</summary>
    public bool ChoosePage(int setIndex)
    {
        if (setIndex == SetsIndex || !CheckUnlockRuneSet(setIndex))
            return false;

        SetSetsIndex(setIndex);
        BaseData.Instance.UpdateCacheHero();
        EventDispatcher.Instance.PostEvent(EventID.ReloadHeroScene);
        return true;
    }

    /// <summary>Null for a page that is free.</summary>
    public static BaseItem? PriceOfPage(int setIndex)
    {
        var chest = BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0);
        return setIndex switch
        {
            2 => chest?.ItemUnlockSet3,
            3 => chest?.ItemUnlockSet4,
            4 => chest?.ItemUnlockSet5,
            _ => null,
        } is { } price ? new RewardItem(price) : null;
    }

    /// <summary>Buys a page, once.</summary>
    public bool BuyPage(int setIndex)
    {
        if (CheckUnlockRuneSet(setIndex) || PriceOfPage(setIndex) is not { } price || !RewardUtils.Pay([price], "rune_unlock_set"))
            return false;

        SetUnlockSet(setIndex);
        return true;
    }

    /// <summary>Nothing, unless its table names a price.</summary>
    public static List<BaseItem> PriceOfTakingOff(RuneItem rune) => rune.Kind?.GetUnEquipRequireItem(rune.Star) is { Quantity: not 0 } price ? [price] : [];

    /// <summary>The first of the player's team who could wear one more, or of all his heroes while he has no team; -1 if all are full.</summary>
    int HeroWithPlace => (User.SettingData.GetTeam(GameMode.CAMPAIGN) is { Count: > 0 } team ? team : User.InfoData.GetListHero().FindAll(hero => hero.IsUnlock).ConvertAll(hero => hero.Id))
        .FirstOrDefault(hero => GetHeroRunes(hero).Count < ConfigStatics.RUNE_MAX_NUMBER_EQUIP, -1);

    static float GainOf(RuneItem rune) => rune.Kind?.GetBonus(rune.Star, rune.Level)[0].value ?? 0;

    void KeepChange(int heroId)
    {
        AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(heroId);
    }
}
