namespace Lampway;

/// <summary>The bag: every rune that nobody wears on the current page, the best first, and how much room there is.</summary>
public class RuneListItem : BaseContentUI
{
    const string FullColor = "red";

    public Text numberItemLb = null!, emptyLb = null!, hintLb = null!, placesLb = null!;
    public PriceButton expand = null!;
    public Node sellGo = null!, orderSign = null!;

    /// <summary>Both lead to the shop's rune chest: beside the runes, and in an empty bag.</summary>
    public Node toChest = null!, toFirstChest = null!;

    readonly HashSet<RuneItem> _chosen = [], _seenFirst = [];
    Action<RuneItem>? _picker;
    bool _isReverse;

    /// <summary>Hears of each rune that is tapped, unless somebody picks.</summary>
    public event Action<RuneItem>? OnClickItem;

    /// <summary>Who is to wear them: of what is new, he is shown what makes him stronger.</summary>
    public int HeroId { get; set; }

    /// <summary>Several runes are being chosen: taps go to whoever asked for that.</summary>
    public bool IsPicking => _picker != null;

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;
    static int Count => Runes.GetRunes().Count;
    static bool IsFull => Count >= Runes.LimitNumber;

    /// <summary>More room is sold to who may soon need it.</summary>
    static bool IsNearlyFull => Count + RuneUtils.ExpandPlaces > Runes.LimitNumber;

    public override void Deactivated() => _seenFirst.Clear();

    /// <summary>The view of the first rune, if there is one.</summary>
    public Node? FirstItem => listItemUI.Find(item => item is { DataIndex: 0, IsActive: true })?.Node;

    /// <summary>Shows the bag as it is now, and stays where it is scrolled to.</summary>
    public void ReloadData()
    {
        var runes = RuneUtils.BestFirst(Runes.GetRunes());
        SetData([.. _isReverse ? runes.Reverse() : runes]);
        ShowRoom();
    }

    /// <summary>Marks those runes, and no others.</summary>
    public void Choose(params IEnumerable<RuneItem> runes)
    {
        List<RuneItem> chosen = [.. runes];   // it may be made from those that were chosen
        _chosen.Clear();
        _chosen.UnionWith(chosen);
        foreach (var view in listItemUI)
            ((RuneBagItemUI)view).ShowMarks();
        ShowHint();
    }

    public bool IsChosen(RuneItem rune) => _chosen.Contains(rune);

    /// <summary>From now on taps go to the picker alone; with null, they are again for whoever listens. Nothing stays marked.</summary>
    public void Pick(Action<RuneItem>? picker)
    {
        _picker = picker;
        Choose();
        ShowRoom();
    }

    public void OnClickReverseBtn()
    {
        _isReverse = !_isReverse;
        orderSign.Scale = new(1, _isReverse ? -1 : 1);
        ReloadData();
        ScrollView.Scroll(0, duration: 0);
    }

    public void OnClickExpandBtn() => RuneUtils.ExpandRuneBag();

    public void OnClickBuyRuneBtn() => SceneUtils.GoToShop(ShopPlace.Runes);

    public void OnClickSellBtn() => Node.GetAbove<RuneComposeController>()!.ShowSellRune();

    internal void HandleOnClick(RuneItem rune)
    {
        _seenFirst.Remove(rune);
        (_picker ?? OnClickItem)?.Invoke(rune);
    }

    /// <summary>It stays new until it is tapped, or the bag is closed.</summary>
    internal bool IsNew(RuneItem rune)
    {
        if (rune.IsShowNewRune)
        {
            _seenFirst.Add(rune);
            rune.SetShowNewRune(0);
            Runes.AddStackSaveData();
        }
        return _seenFirst.Contains(rune);
    }

    internal bool Strengthens(RuneItem rune) => Runes.Strengthens(rune, HeroId);

    void ShowRoom()
    {
        var (room, price) = ($"{Count}/{Runes.LimitNumber}", RuneUtils.GetExpandPrice());
        numberItemLb.text = IsFull ? $"<color={FullColor}>{room}</color>" : room;
        emptyLb.key = Runes.GetNumberRunes() == 0 ? LocalizeKey.RUNE_BAG_EMPTY : LocalizeKey.RUNE_BAG_ALL_WORN;
        numberItemLb.Node.Parent!.Active = Count > 0;   // else there is nothing to order, and room enough
        emptyLb.Node.Active = Count == 0;
        var canSummon = ShopPlace.Runes.IsOpen();
        (toChest.Active, toFirstChest.Active) = (canSummon && Count > 0, canSummon && Count == 0);
        ShowHint();
        (sellGo.Active, expand.Node.Active) = (Count > 0 && !IsPicking, price != null && IsNearlyFull);
        if (price == null)
            return;

        placesLb.text = $"+{RuneUtils.ExpandPlaces}";
        expand.Show(new BaseItem(price));
    }

    /// <summary>What the player can do next; nothing while he looks at a rune, or chooses some to sell.</summary>
    void ShowHint()
    {
        hintLb.key = IsFull ? LocalizeKey.RUNE_BAG_FULL : LocalizeKey.SELECT_RUNE_DESCRIPTION;
        hintLb.Node.Active = Count > 0 && !IsPicking && (IsFull || _chosen.Count == 0);
    }
}

/// <summary>A rune of the bag, with its marks: new, worn by somebody on another page or better than what somebody wears, chosen.</summary>
public class RuneBagItemUI : BaseDataUI
{
    public RuneItemUI cell = null!;
    public Node newRuneGo = null!, checkGo = null!, multiSelectGo = null!;
    public RuneWearerUI wearer = null!;

    RuneListItem _bag = null!;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        _bag = Node.GetAbove<RuneListItem>()!;
        cell.SetData((RuneItem)data);
        ShowMarks();
    }

    public void ShowMarks()
    {
        if (cell.Data is not { } rune)
            return;

        var isNew = _bag.IsNew(rune);
        if (rune.HasEquip || !isNew)
            wearer.ShowWearer(rune);
        else
            wearer.ShowBeaten(rune);
        newRuneGo.Active = isNew && !wearer.Node.Active && _bag.Strengthens(rune);
        checkGo.Active = _bag.IsChosen(rune);
        multiSelectGo.Active = checkGo.Active && _bag.IsPicking;
    }

    public void OnClickBtn()
    {
        if (cell.Data is not { } rune)
            return;

        _bag.HandleOnClick(rune);
        ShowMarks();
    }
}
