namespace Lampway;

/// <summary>The sheet for one rune: what it gives, what it would change for the chosen hero, and what can be done with it.</summary>
public class RuneMenuContent : RuneContentUI
{
    const string LevelColour = "#607C11";
    const string GainColour = "#9BEF7C", LossColour = "#FF9A8A";   // colours of gained and lost stats in texts without parchment behind them

    /// <summary>Up to this many changes of the hero's stats are written below each other. If there are more, all are written side by side.</summary>
    const int RowsOfChange = 2;

    const float HeroWidth = 350;

    static readonly Vector2 BeforeHero = new(-202, -40);

    public Text title = null!, details = null!, where = null!, changeTitle = null!, power = null!, change = null!;
    public RuneItemUI itemUI = null!;

    /// <summary>What sets of two, three and four runes of this kind add, and whether the hero wears such a set with the shown rune.</summary>
    public List<RuneSetLineUI> detailsSetLb = [];

    /// <summary>The rune's buttons. `unEquipOtherSet`: takes it off on all rune pages; replaces `sell` while it is only worn elsewhere.</summary>
    public Node equip = null!, unEquip = null!, enhance = null!, compose = null!, sell = null!, unEquipOtherSet = null!;

    /// <summary>Asks which rune to replace, if the player puts one on a hero who already wears six.</summary>
    public Node equipSlotGo = null!;
    public List<RuneExchangeUI> slots = [];

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;

    public override void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        base.SetData(data, callback, heroId);
        if (data == null)
            return;

        itemUI.SetData(data);
        title.text = $"{LocalizeUtils.GetRuneName(data.Id)} <color={LevelColour}>+{data.Level}</color>";
        details.text = RuneUtils.GetDetails(data.Kind!.GetBonus(data.Star, data.Level));
        ShowWhere(data);
        ShowActions(data);
        ShowChange(data);
    }

    public void OnClickEquip()
    {
        if (!BaseUser.Instance.InfoData.CheckUnlockHero(HeroId))
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.UNLOCK_HERO_NOTICE, LocalizeUtils.GetHeroName(HeroId)));
        else if (FindFreeSlot() is { } slot)
            PutOn(slot);
        else
            ShowSlots(true);
    }

    public void OnClickUnEquip()
    {
        if (Runes.CheckLimitNumber(1))
            RuneUtils.ExpandRuneBag();
        else
            Change(RuneCallbackType.UnEquip, rune => Runes.TakeOff(rune, HeroId));
    }

    /// <summary>Takes the rune off on every rune page. If the bag is full, offers to enlarge it instead, if possible.</summary>
    public void OnClickUnEquipOtherSet()
    {
        if (Runes.CheckLimitNumber(1))
            RuneUtils.ExpandRuneBag();
        else if (Data is { } rune && RuneData.PriceOfTakingOff(rune).TrueForAll(price => BaseUser.Instance.MoneyData.CheckCanBuyItem(price)))
            Runes.TakeOffEverywhere(rune);
    }

    /// <summary>Puts the sheet's rune on the hero, in place of the one in this slot, unless the bag is full.</summary>
    public void OnClickSlotEquip(int slotIndex)
    {
        ShowChange(Data!);
        if (Runes.CheckLimitNumber(1))
            RuneUtils.ExpandRuneBag();
        else
            PutOn(slotIndex);
    }

    public void OnClickEnhance() => Callback(RuneCallbackType.Enhance, Data);
    public void OnClickCompose() => Callback(RuneCallbackType.Compose, Data);
    public void OnClickSell() => Callback(RuneCallbackType.Sell, Data);

    int? FindFreeSlot()
    {
        for (var slot = 0; slot < ConfigStatics.RUNE_MAX_NUMBER_EQUIP; slot++)
        {
            if (Runes.GetHeroRune(HeroId, slot) == null)
                return slot;
        }
        return null;
    }

    void PutOn(int slot) => Change(RuneCallbackType.Equip, rune => Runes.PutOn(rune, HeroId, slot));

    /// <summary>Puts the rune on the hero or takes it off, and shows the changed stats in front of the hero.</summary>
    /// <param name="change">Does the change. Returns false if it isn't possible.</param>
    void Change(RuneCallbackType what, Func<RuneItem, bool> change)
    {
        List<RuneItem> before = [.. Runes.GetHeroRunes(HeroId)];
        if (Data is not { } rune || !change(rune))
            return;

        var lines = LinesOf(before, Runes.GetHeroRunes(HeroId), GainColour, LossColour).Select(line => line.Replace(":\u00A0", ":\n"));   // set bonuses on a new line
        HudTextManager.Instance.ShowGiftText([.. lines], BeforeHero, width: HeroWidth);
        Callback(what, rune);
    }

    void ShowWhere(RuneItem rune)
    {
        var pages = (Runes.GetSetsRuneEquip(rune) ?? []).FindAll(page => page != Runes.SetsIndex);
        where.text = pages.Count == 0 ? "" : LocalizeUtils.GetFormattedText(LocalizeKey.RuneWornOnPages, LocalizeUtils.List(pages.Select(page => $"{page + 1}")));
    }

    void ShowActions(RuneItem rune)
    {
        var isWornHere = Runes.CheckExistsRuneEquip(HeroId, rune.UId);
        var isWornNow = Runes.CheckExistRuneEquipSetCurrent(rune.UId);
        equip.Active = !isWornNow;
        unEquip.Active = isWornHere;
        unEquipOtherSet.Active = !isWornHere && rune.HasEquip;
        sell.Active = !unEquipOtherSet.Active;
        SceneUtils.SetStateButton(enhance.Get<Button>()!, rune.Level < LockScene.Instance.LimitMaxEnhanceRune);
        SceneUtils.SetStateButton(compose.Get<Button>()!, rune.Star < LockScene.Instance.LimitMaxStarRune);
        SceneUtils.SetStateButton(sell.Get<Button>()!, !isWornHere);
    }

    /// <summary>Shows or hides the question which rune to replace. It takes the place of the changed stats.</summary>
    void ShowSlots(bool isAsking)
    {
        equipSlotGo.Active = isAsking;
        change.Node.Active = !isAsking;
        SceneUtils.SetStateButton(equip.Get<Button>()!, !isAsking);
        if (!isAsking)
            return;

        changeTitle.key = LocalizeKey.RUNE_NOTIFY_INSERT_SLOT;
        power.key = LocalizeKey.RuneChangeByExchange;
        foreach (var (slot, it) in slots.Index())
            it.SetData(Runes.GetHeroRune(HeroId, slot), RuneWorth.GetGain(HeroId, With(Data!, slot)));
    }

    List<RuneItem> With(RuneItem rune, int slot) => Runes.GetHeroRunesWith(rune, HeroId, slot);

    /// <summary>Shows how the hero's stats would change if the rune is put on or taken off. For a seventh rune, shows the best exchange.</summary>
    void ShowChange(RuneItem rune)
    {
        ShowSlots(false);
        IReadOnlyList<RuneItem> worn = Runes.GetHeroRunes(HeroId);
        var isWorn = worn.Contains(rune);
        var after = isWorn ? [.. worn.Where(it => it != rune)]
            : FindFreeSlot() is { } free ? With(rune, free)
            : slots.Select((_, slot) => With(rune, slot)).MaxBy(runes => RuneWorth.GetGain(HeroId, runes))!;
        changeTitle.text = LocalizeUtils.GetFormattedText(isWorn ? LocalizeKey.RuneChangeWithout : LocalizeKey.RuneChangeFor, LocalizeUtils.GetHeroName(HeroId));
        power.text = LocalizeUtils.GetFormattedText(LocalizeKey.RuneChangeOfPower, RuneWorth.GetColoured(RuneWorth.GetGain(HeroId, after)));
        var lines = LinesOf(worn, after, "green", "red");
        change.text = string.Join(lines.Count > RowsOfChange ? "   " : "\n", lines);

        var alike = isWorn ? worn.Count(it => it.Id == rune.Id) : 0;
        foreach (var (line, bonus) in detailsSetLb.Zip(RuneUtils.GetSets(rune)))
            line.SetData(bonus, isActive: alike >= bonus.ratio);
    }

    /// <summary>The changed stats and set bonuses as text, in the colours `gain` and `loss`. Non-breaking spaces keep each in one line.</summary>
    static List<string> LinesOf(IReadOnlyList<RuneItem> before, IReadOnlyList<RuneItem> after, string gain, string loss) =>
        HeroRuneSetStats.GetStatsFormat(before, after, gain, loss).ConvertAll(line => line.Replace(' ', '\u00A0'));
}

/// <summary>One line about a set of runes: what it adds, and whether it is complete.</summary>
public class RuneSetLineUI : Component
{
    public Text line = null!;

    public void SetData(StatValueItem bonus, bool isActive)
    {
        line.text = RuneUtils.GetSetLine(bonus) + LocalizeUtils.GetText(isActive ? LocalizeKey.ACTIVE : LocalizeKey.INACTIVE);
        SceneUtils.SetAlpha(line, isActive ? 1 : .7f);
    }
}

/// <summary>A rune that could be replaced, and how much combat power the hero would gain or lose by that.</summary>
public class RuneExchangeUI : Component
{
    public RuneItemUI worn = null!;
    public Text gain = null!;

    public void SetData(RuneItem? rune, int power)
    {
        worn.SetData(rune);
        gain.text = RuneWorth.GetColoured(power);
    }
}
