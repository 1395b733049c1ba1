namespace Lampway;

/// <summary>The tournament's leaderboards, with a tab each. Each starts with its best players; the player's own row is always visible below.</summary>
public class TournamentContentUI : Component, IListSource
{
    public ShopTabbarWidget tabbarWidget = null!;
    public RecyclingList scroller = null!;

    /// <summary>The player's own row, which covers the end of the list.</summary>
    [Authored] public TournamentItemUI OwnerItem = null!;
    public TournamentItemUI rowTemplate = null!;

    /// <summary>The heading of a column that only some boards have.</summary>
    public Node waves = null!;

    /// <summary>Says why there are no rows.</summary>
    public Text reason = null!;

    // The boards, in the order of the tabs.
    readonly ImmutableArray<TournamentBoard> _boards =
    [
        new(cloud => cloud.groupRDB, hasWaves: true),
        new(cloud => cloud.sessionRDB, hasWaves: true, isByLeague: true),
        new(cloud => cloud.grandRDB, hasWaves: false),
        new(cloud => cloud.allGrandRDB, hasWaves: false),
    ];

    /// <summary>Called when the board of the player's group has been loaded.</summary>
    public event Action? GroupRead;

    public TournamentBoard Group => _boards[0];

    TournamentBoard Shown => _boards[tabbarWidget.activeIndex];

    public override void Created() => tabbarWidget.onTabbarChanged += _ =>
    {
        scroller.Source = this;   // starts with the first row
        Show();
        if (Shown != Group)
            Read(Shown);
    };

    /// <summary>Clears all boards, because another season has begun, and opens the player's group.</summary>
    public void ClearData()
    {
        foreach (var board in _boards)
            board.Clear();
        tabbarWidget.SetSelected(0);
    }

    /// <summary>Loads the group's board and the open one again. The scroll position stays.</summary>
    public void ReloadUI()
    {
        Read(Group);
        if (Shown != Group)
            Read(Shown);
    }

    int IListSource.Count(RecyclingList list) => Shown.Rows is [_, ..] rows ? rows.Count + (Shown.Player == null ? 0 : 1) : 0;

    float IListSource.SizeOf(RecyclingList list, int index) => rowTemplate.Node.Get<Box>()!.size.Y;

    /// <summary>Shows a row. The last one is left empty, because the player's own row covers it.</summary>
    Component IListSource.Row(RecyclingList list, int index)
    {
        var row = list.Take(rowTemplate);
        row.SetData(Shown.Rows!.ElementAtOrDefault(index), Shown.HasWaves);
        return row;
    }

    void Read(TournamentBoard board) => board.Read(() =>
    {
        if (!IsActive)
            return;

        if (board == Shown)
            Show(isRead: true);
        if (board == Group)
            GroupRead?.Invoke();
    });

    void Show(bool isRead = false)
    {
        var rows = Shown.Rows;
        var player = Shown.Player;
        scroller.Refresh();
        waves.Active = Shown.HasWaves;
        OwnerItem.Node.Active = player != null && rows is [_, ..];
        OwnerItem.SetData(player, Shown.HasWaves);

        reason.Node.Active = rows is not [_, ..] && (isRead || rows != null);
        reason.key = rows == null ? LocalizeKey.TOURNAMENT_BOARD_OUT_OF_REACH : LocalizeKey.TOURNAMENT_BOARD_EMPTY;
    }
}
