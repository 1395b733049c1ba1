namespace Lampway;

/// <summary>Runes are chosen in the bag, and sold together.</summary>
public class RuneSellRunesContent : RuneContentUI
{
    /// <summary>So many of the worst are chosen at a time.</summary>
    const int AutoSelected = 10;

    public RuneListItem runeListUI = null!;

    /// <summary>The chosen ones, in the order in which they were chosen. A tap lets one go.</summary>
    public BaseContentUI chosen = null!;

    public Text quantityLb = null!;
    public Node emptyGo = null!;
    public Button sellButton = null!, autoSelectButton = null!;

    readonly List<RuneItem> _runes = [];

    /// <summary>The crystals that all of them bring.</summary>
    public int Quantity => _runes.Sum(RuneUtils.SellPrice);

    IEnumerable<RuneItem> Worst => RuneUtils.WorstFirst().Except(_runes).Take(AutoSelected);

    public override void Activated() => runeListUI.Pick(HandleOnClick);

    public override void Deactivated()
    {
        if (!LockScene.IsNull)   // when the game ends, it may go first
            runeListUI.Pick(null);
    }

    /// <summary>Begins with that rune, or with none.</summary>
    public override void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        base.SetData(data, callback, heroId);
        _runes.Clear();
        Show();
        if (data != null)
            HandleOnClick(data);
    }

    /// <summary>Chooses a rune, or lets it go. One that a hero wears is only chosen if the player is sure, and stays on him until it is sold.</summary>
    public void HandleOnClick(RuneItem rune)
    {
        if (_runes.Remove(rune))
            Show();
        else if (BaseUser.Instance.Accessories.RuneData.GetWearer(rune) is >= 0 and var hero)
            PopUpUtils.ShowRequirePopup(LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_SELL_WORN, LocalizeUtils.GetHeroName(hero)), isSure => Add(isSure ? [rune] : []));
        else
            Add([rune]);
    }

    public void OnClickAutoSelectButtonClick() => Add([.. Worst]);

    public void OnClickBtnSell()
    {
        if (_runes.Exists(RuneUtils.IsValuable))
            PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.NOTIFY_WARNING_SELL_RUNE), SellIfSure);
        else
            SellIfSure(isSure: true);
    }

    void Add(IEnumerable<RuneItem> runes)
    {
        _runes.AddRange(runes.Except(_runes));
        Show();
    }

    /// <summary>Who thinks better of it finds them still chosen.</summary>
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
        chosen.SetData([.. _runes]);
        quantityLb.text = $"{Quantity}";
        emptyGo.Active = _runes.Count == 0;
        (sellButton.interactable, autoSelectButton.interactable) = (_runes.Count > 0, Worst.Any());
    }
}

/// <summary>A rune that is about to be sold.</summary>
public class RuneSellItemUI : BaseDataUI
{
    public RuneItemUI cell = null!;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        cell.SetData((RuneItem)data);
    }

    public void OnClickBtn()
    {
        if (cell.Data is { } rune)
            Node.GetAbove<RuneSellRunesContent>()!.HandleOnClick(rune);
    }
}
