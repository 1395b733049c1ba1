namespace Lampway;

/// <summary>The rune bag: the runes that no hero wears on the current rune page, sorted, with their number and the bag's limit.</summary>
public class RuneListItem : BaseContentUI
{
    const string FullColor = "red";

    public Text numberItemLb = null!, emptyLb = null!, hintLb = null!, placesLb = null!;
    public PriceTag expandPrice = null!;
    public Node expand = null!, order = null!, orderSign = null!, sellGo = null!;

    /// <summary>Buttons to the shop's rune chests. `toChest`: below the runes; `toFirstChest`: in the middle of an empty bag.</summary>
    public Node toChest = null!, toFirstChest = null!;

    /// <summary>The button for <see cref="Filter"/>. Only test builds show it.</summary>
    public Node filter = null!;

    readonly HashSet<RuneItem> _chosen = [];
    readonly RuneSortTypeData _sortType = new();
    Action<RuneItem>? _picker;
    bool _isReverse;

    /// <summary>Called with each clicked rune, except while <see cref="IsPicking"/>.</summary>
    public event Action<RuneItem>? OnClickItem;

    /// <summary>True while the player chooses runes to sell. Clicks on runes then only call the method that <see cref="Pick"/> has set.</summary>
    public bool IsPicking => _picker != null;

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;
    static int Count => Runes.GetRunes().Count;
    static bool IsFull => Count >= Runes.LimitNumber;

    /// <summary>The view of the first rune in the bag. Null if the bag shows none, or is scrolled so far that this rune isn't visible.</summary>
    public Node? FirstItem => listItemUI.Find(item => item is RuneBagItemUI { DataIndex: 0, IsActive: true, cell.Data: not null })?.Node;

    /// <summary>Scrolls to the first runes.</summary>
    public override void Activated() => ScrollView.Scroll(0, duration: 0);

    /// <summary>Updates the whole bag and keeps the scroll position.</summary>
    public void ReloadData()
    {
        var runes = RuneUtils.BestFirst(Runes.GetRunes().Where(Passes));
        SetData([.. _isReverse ? runes.Reverse() : runes, .. Count > 0 && ShopPlace.Runes.IsOpen() ? [ShopPlace.Runes] : Array.Empty<object>()]);
        ShowRoom();
    }

    /// <summary>Updates one rune. It is sorted again only when the whole bag is updated.</summary>
    public void ReloadItemData(RuneItem rune)
    {
        foreach (var view in listItemUI.Cast<RuneBagItemUI>().Where(view => view.cell.Data == rune))
            view.cell.SetData(rune);
    }

    /// <summary>Marks these runes, and no others.</summary>
    public void Choose(params IEnumerable<RuneItem> runes)
    {
        List<RuneItem> chosen = [.. runes];   // copied first, because it may be computed from the old choice
        _chosen.Clear();
        _chosen.UnionWith(chosen);
        foreach (var view in listItemUI)
            ((RuneBagItemUI)view).ShowMarks();
        ShowHint();
    }

    public bool IsChosen(RuneItem rune) => _chosen.Contains(rune);

    /// <summary>Makes clicks on runes call only this method or, with null, <see cref="OnClickItem"/> again. Removes all marks.</summary>
    public void Pick(Action<RuneItem>? picker)
    {
        _picker = picker;
        Choose();
        ShowRoom();
    }

    /// <summary>True if the bag's filter lets this rune pass.</summary>
    public bool Passes(RuneItem rune) => _sortType.CheckConditionSort(rune);

    /// <summary>Changes which runes the bag shows. Open sheets, and the choice of runes to sell, stay as they are.</summary>
    public void Filter(Action<RuneSortTypeData> change)
    {
        change(_sortType);
        ShowAnew();
    }

    public void OnClickReverseBtn()
    {
        _isReverse = !_isReverse;
        orderSign.Scale = new(1, _isReverse ? -1 : 1);
        ShowAnew();
    }

    public void OnClickExpandBtn() => RuneUtils.ExpandRuneBag();

    public void OnClickBuyRuneBtn() => SceneUtils.GoToShop(ShopPlace.Runes);

    public void AskForMore() => PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.NOTIFY_MORE_RUNE), isYes =>
    {
        if (isYes)
            OnClickBuyRuneBtn();
    });

    public void OnClickSellBtn() => Node.GetAbove<RuneComposeController>()!.ShowSellRune();

    internal void HandleOnClick(RuneItem rune) => (_picker ?? OnClickItem)?.Invoke(rune);

    void ShowAnew()
    {
        ReloadData();
        ScrollView.Scroll(0, duration: 0);
    }

    void ShowRoom()
    {
        var room = $"{Count}/{Runes.LimitNumber}";
        var price = RuneUtils.GetExpandPrice();
        numberItemLb.text = IsFull ? $"<color={FullColor}>{room}</color>" : room;
        emptyLb.key = Runes.GetNumberRunes() == 0 ? LocalizeKey.RUNE_BAG_EMPTY : LocalizeKey.RUNE_BAG_ALL_WORN;
        order.Active = Count > 0;
        filter.Active = LockScene.Instance.IsTest;
        emptyLb.Node.Active = Count == 0;
        var canSummon = ShopPlace.Runes.IsOpen();
        toChest.Active = canSummon && Count > 0;
        toFirstChest.Active = canSummon && Count == 0;
        ShowHint();
        sellGo.Active = Count > 0 && !IsPicking;
        expand.Active = price != null;
        if (price == null)
            return;

        placesLb.text = $"+{RuneUtils.ExpandPlaces}";
        expandPrice.Show(new BaseItem(price));
    }

    /// <summary>Says what the player can do next, until they choose a rune. A full bag is mentioned even then, unless they sell runes.</summary>
    void ShowHint()
    {
        hintLb.key = IsPicking ? LocalizeKey.SELL_DETAILS : IsFull ? LocalizeKey.RUNE_BAG_FULL : LocalizeKey.SELECT_RUNE_DESCRIPTION;
        hintLb.Node.Active = Count > 0 && (_chosen.Count == 0 || IsFull && !IsPicking);
    }
}

/// <summary>
/// A rune in the bag. Marks show whether it is new or chosen, and a portrait who wears it on another rune page or, if it is new, who wears a
/// weaker one. A place without a rune has a button to get more.
/// </summary>
public class RuneBagItemUI : BaseDataUI
{
    public RuneItemUI cell = null!;
    public Node newRuneGo = null!, checkGo = null!, multiSelectGo = null!, more = null!;
    public RuneWearerUI wearer = null!;

    RuneListItem _bag = null!;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        _bag = Node.GetAbove<RuneListItem>()!;
        var rune = data as RuneItem;
        cell.SetData(rune);
        more.Active = rune == null;
        newRuneGo.Active = rune?.IsShowNewRune == true;
        if (newRuneGo.Active && !rune!.HasEquip)
            wearer.ShowBeaten(rune);
        else
            wearer.ShowWearer(rune);
        rune?.SetShowNewRune(0);
        ShowMarks();
    }

    public void ShowMarks()
    {
        checkGo.Active = cell.Data is { } rune && _bag.IsChosen(rune);
        multiSelectGo.Active = checkGo.Active && _bag.IsPicking;
    }

    public void OnClickBtn()
    {
        if (cell.Data is not { } rune)
            return;

        newRuneGo.Active = false;
        _bag.HandleOnClick(rune);
    }

    public void OnClickMoreBtn() => _bag.AskForMore();
}
