namespace Lampway;

/// <summary>The sheet that sells several runes together. The player chooses them in the bag.</summary>
public class RuneSellRunesContent : RuneContentUI
{
    /// <summary>The automatic choice adds runes until this many are chosen.</summary>
    const int MaxSellSlots = 6;

    public RuneListItem runeListUI = null!;

    /// <summary>The places for the chosen runes, in the order in which they were chosen. There are as many as can be sold at once.</summary>
    public List<RuneSellItemUI> slots = [];

    public Text quantityLb = null!;
    public Button sellButton = null!, autoSelectButton = null!;

    readonly List<RuneItem> _runes = [];

    /// <summary>The crystals that all chosen runes bring.</summary>
    public int Quantity => _runes.Sum(RuneUtils.SellPrice);

    IEnumerable<RuneItem> Worst => RuneUtils.WorstFirst().Except(_runes);

    public override void Activated() => runeListUI.Pick(HandleOnClick);

    public override void Deactivated()
    {
        if (!LockScene.IsNull)   // when the game closes, the services behind the bag may already be gone
            runeListUI.Pick(null);
    }

    /// <summary>Starts with this rune chosen, or with none.</summary>
    public override void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        base.SetData(data, callback, heroId);
        _runes.Clear();
        Show();
        if (data != null)
            HandleOnClick(data);
    }

    /// <summary>Adds a rune to the choice, or removes it. A worn one is first taken off for good on all rune pages, if the player agrees.</summary>
    public void HandleOnClick(RuneItem rune)
    {
        if (_runes.Remove(rune))
            Show();
        else if (_runes.Count == slots.Count)
            return;
        else if (rune.HasEquip)
            PopUpUtils.ShowRequirePopup(
                LocalizeUtils.GetText(LocalizeKey.NOTUFY_UNEQUIP_RUNE_ALL_SET), isSure => TakeOff(rune, isSure), btnOkName: LocalizeUtils.GetText(LocalizeKey.UNEQUIP_ALL_NAME));
        else
            Add([rune]);
    }

    /// <summary>Adds the worst runes to the choice, but none that the bag's filter hides.</summary>
    public void OnClickAutoSelectButtonClick() => Add([.. Worst.Where(runeListUI.Passes).Take(MaxSellSlots - _runes.Count)]);

    public void OnClickBtnSell()
    {
        if (_runes.Exists(RuneUtils.IsValuable))
            PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.NOTIFY_WARNING_SELL_RUNE), SellIfSure, isRed: true);
        else
            SellIfSure(isSure: true);
    }

    void TakeOff(RuneItem rune, bool isSure)
    {
        if (!isSure)
            return;

        BaseUser.Instance.Accessories.RuneData.TakeOffEverywhere(rune);
        Add([rune]);
    }

    /// <summary>Adds runes to the choice, if there is room. Skips those already in it, because two quick clicks on a worn rune ask twice.</summary>
    void Add(IEnumerable<RuneItem> runes)
    {
        _runes.AddRange(runes.Except(_runes).Take(slots.Count - _runes.Count));
        Show();
    }

    /// <summary>Sells the chosen runes. If the player isn't sure, the runes stay chosen instead.</summary>
    void SellIfSure(bool isSure)
    {
        if (!isSure)
            return;

        var crystals = RuneUtils.Sell(_runes);
        _runes.Clear();
        if (crystals == 0)
            return;

        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.PURCHASE);
        HudTextManager.Instance.ShowGiftText(new BaseItem(0, crystals, ItemType.Topaz));
        Show();
        Callback(RuneCallbackType.SellComplete, null);
    }

    void Show()
    {
        runeListUI.Choose(_runes);
        foreach (var (index, slot) in slots.Index())
            slot.SetData(_runes.ElementAtOrDefault(index));
        quantityLb.text = $"{Quantity}";
        sellButton.interactable = _runes.Count > 0;
        autoSelectButton.interactable = _runes.Count < MaxSellSlots && Worst.Any();
    }
}

/// <summary>A place for a rune to sell. A click removes it from the choice.</summary>
public class RuneSellItemUI : Component
{
    public RuneItemUI cell = null!;

    public void SetData(RuneItem? rune)
    {
        cell.SetData(rune);
        Node.Get<Button>()!.interactable = rune != null;
    }

    public void OnClickBtn()
    {
        if (cell.Data is { } rune)
            Node.GetAbove<RuneSellRunesContent>()!.HandleOnClick(rune);
    }
}
