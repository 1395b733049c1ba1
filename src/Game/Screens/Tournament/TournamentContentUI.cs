namespace Lampway;

/// <summary>The tournament's leaderboards, with a tab each. If the player has a score, their own row is always visible at the bottom.</summary>
public class TournamentContentUI : Component, IListSource
{
    public ShopTabbarWidget tabbarWidget = null!;
    public RecyclingList scroller = null!;

    /// <summary>The player's own row, always visible at the bottom, in front of the list. Hidden if they have no score.</summary>
    [Authored] public TournamentItemUI OwnerItem = null!;
    public TournamentItemUI rowTemplate = null!;

    /// <summary>The heading of the column that shows how many waves players have reached. Hidden for boards of several seasons.</summary>
    public Node waves = null!;

    /// <summary>Says why there are no rows: nobody has fought yet, or the server doesn't answer.</summary>
    public Text reason = null!;

    // The boards, in the order of the tabs.
    readonly ImmutableArray<TournamentBoard> _boards =
    [
        new(cloud => cloud.groupRDB, hasWaves: true),
        new(cloud => cloud.sessionRDB, hasWaves: true, isByLeague: true),
        new(cloud => cloud.grandRDB, hasWaves: false),
        new(cloud => cloud.allGrandRDB, hasWaves: false),
    ];

    /// <summary>Called when the leaderboard of the player's group has been loaded, or couldn't be.</summary>
    public event Action? GroupRead;

    public TournamentBoard Group => _boards[0];

    TournamentBoard Shown => _boards[tabbarWidget.activeIndex];

    public override void Created() => tabbarWidget.onTabbarChanged += _ =>
    {
        scroller.Source = this;   // scrolls to the first row
        Show();
        if (Shown != Group)
            Read(Shown);
    };

    /// <summary>Empties all leaderboards, and opens that of the player's group. Needed for each visit and each new season.</summary>
    public void ClearData()
    {
        foreach (var board in _boards)
            board.Clear();
        tabbarWidget.SetSelected(0);
    }

    /// <summary>Updates the leaderboard of the player's group and the open one. The scroll position stays.</summary>
    public void ReloadUI()
    {
        Read(Group);
        if (Shown != Group)
            Read(Shown);
    }

    int IListSource.Count(RecyclingList list) => Shown.Rows is [_, ..] rows ? rows.Count + (Shown.Player == null ? 0 : 1) : 0;

    float IListSource.SizeOf(RecyclingList list, int index) => rowTemplate.Node.Get<Box>()!.size.Y;

    /// <summary>Shows a row. If the player has a score, the list ends with an empty row, which their own row covers.</summary>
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
