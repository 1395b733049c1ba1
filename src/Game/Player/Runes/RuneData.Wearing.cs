namespace Lampway;

// The player's choices for their heroes: putting runes on, taking them off, and changing and buying rune pages.
public partial class RuneData
{
    /// <summary>All runes that the hero would wear with this one in that slot.</summary>
    public List<RuneItem> GetHeroRunesWith(RuneItem rune, int heroId, int slotIndex) =>
        [.. GetHeroRunes(heroId).Where(worn => worn != rune && worn != GetHeroRune(heroId, slotIndex)), rune];

    /// <summary>Of the runes of this kind worn on the current rune page, the one with the least bonus. Null if none is below this rune's.</summary>
    public RuneItem? GetBeaten(RuneItem rune) =>
        HeroRunes.Values.SelectMany(hero => hero.RunesItem).Where(worn => worn.Id == rune.Id).MinBy(GainOf) is { } least && GainOf(least) < GainOf(rune) ? least : null;

    /// <summary>
    /// The id of a hero who would profit from this rune: whoever wears the smallest bonus of its kind, if this one's is larger; otherwise the first
    /// in the campaign team (or, without a team, of all the player's heroes) with an empty slot. -1 if there is none.
    /// </summary>
    public int GetHeroFor(RuneItem rune) => GetBeaten(rune) is { } beaten ? GetWearer(beaten) : HeroWithPlace;

    /// <summary>
    /// Puts a rune on a hero. The one in that slot returns to the bag. False if the player lacks the hero or the rune, or if somebody wears the rune
    /// on the current rune page.
    /// </summary>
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

    /// <summary>Takes a rune off a hero on the current rune page. False if the hero lacks it, the bag is full or the player can't pay.</summary>
    public bool TakeOff(RuneItem rune, int heroId)
    {
        if (!CheckExistsRuneEquip(heroId, rune.UId) || CheckLimitNumber(1) || !RewardUtils.Pay(PriceOfTakingOff(rune), "rune_equip"))
            return false;

        UnEquipRune(rune, heroId);
        KeepChange(heroId);
        EventDispatcher.Instance.PostEvent(EventID.RuneUnEquip, rune);
        return true;
    }

    /// <summary>Takes the rune off everybody, on every rune page. This is free, and works even if the bag is full.</summary>
    public void TakeOffEverywhere(RuneItem rune)
    {
        UnEquipRuneAllSet(rune);
        KeepChange(BaseData.EveryHero);
        EventDispatcher.Instance.PostEvent(EventID.RuneUnEquip, rune);
    }

    /// <summary>Changes the rune page, and so what all heroes wear. False if the page is locked, or is the current one.</summary>
    public bool ChoosePage(int setIndex)
    {
        if (setIndex == SetsIndex || !CheckUnlockRuneSet(setIndex))
            return false;

        SetSetsIndex(setIndex);
        BaseData.Instance.UpdateCacheHero();
        EventDispatcher.Instance.PostEvent(EventID.ReloadHeroScene);
        return true;
    }

    /// <summary>The price of unlocking a rune page, which is counted from 0; null for the first two, which are free.</summary>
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

    /// <summary>Unlocks a rune page, for its price. False if it is unlocked already, or if the player can't pay.</summary>
    public bool BuyPage(int setIndex)
    {
        if (CheckUnlockRuneSet(setIndex) || PriceOfPage(setIndex) is not { } price || !RewardUtils.Pay([price], "rune_unlock_set"))
            return false;

        SetUnlockSet(setIndex);
        return true;
    }

    /// <summary>The price of taking the rune off a hero, as a negative quantity. Empty if that is free.</summary>
    public static List<BaseItem> PriceOfTakingOff(RuneItem rune) => rune.Kind?.GetUnEquipRequireItem(rune.Star) is { Quantity: not 0 } price ? [price] : [];

    /// <summary>The id of the first hero in the campaign team with an empty rune slot; -1 if none. Without a team, all owned heroes count.</summary>
    int HeroWithPlace => (User.SettingData.GetTeam(GameMode.CAMPAIGN) is { Count: > 0 } team ? team : User.InfoData.GetListHero().FindAll(hero => hero.IsUnlock).ConvertAll(hero => hero.Id))
        .FirstOrDefault(hero => GetHeroRunes(hero).Count < ConfigStatics.RUNE_MAX_NUMBER_EQUIP, -1);

    static float GainOf(RuneItem rune) => rune.Kind?.GetBonus(rune.Star, rune.Level)[0].value ?? 0;

    void KeepChange(int heroId)
    {
        AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(heroId);
    }
}
