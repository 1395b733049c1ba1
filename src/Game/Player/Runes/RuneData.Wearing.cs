namespace Lampway;

// How the player puts runes on heroes. Each change is saved, counts from the next battle, and updates the screens that show runes.
public partial class RuneData
{
    /// <summary>What the hero would wear with the rune in that slot.</summary>
    public List<RuneItem> GetHeroRunesWith(RuneItem rune, int heroId, int slotIndex) =>
        [.. GetHeroRunes(heroId).Where(worn => worn != rune && worn != GetHeroRune(heroId, slotIndex)), rune];

    /// <summary>The weakest rune of the same kind that a hero wears on the current page, if this rune is stronger; otherwise null.</summary>
    public RuneItem? GetBeaten(RuneItem rune) =>
        HeroRunes.Values.SelectMany(hero => hero.RunesItem).Where(worn => worn.Id == rune.Id).MinBy(GainOf) is { } least && GainOf(least) < GainOf(rune) ? least : null;

    /// <summary>The hero who would profit from this rune: one who wears a weaker one or has an empty slot. -1 if there is none.</summary>
    public int GetHeroFor(RuneItem rune) => GetBeaten(rune) is { } beaten ? GetWearer(beaten) : HeroWithPlace;

    /// <summary>Puts a rune on a hero. What was in the slot returns to the bag. False if the hero isn't the player's or the rune is already worn.</summary>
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

    /// <summary>Takes a rune off a hero, for its price. False if the bag is full or the player can't pay.</summary>
    public bool TakeOff(RuneItem rune, int heroId)
    {
        if (!CheckExistsRuneEquip(heroId, rune.UId) || CheckLimitNumber(1) || !RewardUtils.Pay(PriceOfTakingOff(rune), "rune_equip"))
            return false;

        UnEquipRune(rune, heroId);
        KeepChange(heroId);
        EventDispatcher.Instance.PostEvent(EventID.RuneUnEquip, rune);
        return true;
    }

    /// <summary>Takes the rune off on every page. This is free, and works even if the bag is full.</summary>
    public void TakeOffEverywhere(RuneItem rune)
    {
        UnEquipRuneAllSet(rune);
        KeepChange(BaseData.EveryHero);
        EventDispatcher.Instance.PostEvent(EventID.RuneUnEquip, rune);
    }

    /// <summary>Changes the rune page, and so what all heroes wear. False if the page is locked.</summary>
    public bool ChoosePage(int setIndex)
    {
        if (setIndex == SetsIndex || !CheckUnlockRuneSet(setIndex))
            return false;

        SetSetsIndex(setIndex);
        BaseData.Instance.UpdateCacheHero();
        EventDispatcher.Instance.PostEvent(EventID.ReloadHeroScene);
        return true;
    }

    /// <summary>The price of unlocking a rune page; null if the page is free.</summary>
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

    /// <summary>The price of taking the rune off a hero. Empty if its table has none.</summary>
    public static List<BaseItem> PriceOfTakingOff(RuneItem rune) => rune.Kind?.GetUnEquipRequireItem(rune.Star) is { Quantity: not 0 } price ? [price] : [];

    /// <summary>The first hero with an empty slot in the player's team or, if there is no team, among all their heroes. -1 if there is none.</summary>
    int HeroWithPlace => (User.SettingData.GetTeam(GameMode.CAMPAIGN) is { Count: > 0 } team ? team : User.InfoData.GetListHero().FindAll(hero => hero.IsUnlock).ConvertAll(hero => hero.Id))
        .FirstOrDefault(hero => GetHeroRunes(hero).Count < ConfigStatics.RUNE_MAX_NUMBER_EQUIP, -1);

    static float GainOf(RuneItem rune) => rune.Kind?.GetBonus(rune.Star, rune.Level)[0].value ?? 0;

    void KeepChange(int heroId)
    {
        AddStackSaveData();
        BaseData.Instance.UpdateCacheHero(heroId);
    }
}
