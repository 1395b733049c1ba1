namespace Lampway;

/// <summary>Asks who is playing: one of the known players, or somebody new.</summary>
public class SelectAccountScene : AnswerPopup<string?>
{
    public AccountRow template = null!;
    public Node content = null!;

    readonly List<AccountRow> _rows = [];

    public override object? Sample => new SelectAccountData(
    [
        new(new("1", "Mira", "de"), BackedUp: 1767225600, new("Mira", "de", Maps: 14, Stars: 38, Heroes: 5, Gems: 1250, Crystals: 430)),
        new(new("2", "", "")),
        new(new("3", "Nguyễn Thị Minh", "vn"), BackedUp: 1767139200, new("", "", Maps: 3, Stars: 8, Heroes: 3, Gems: 90, Crystals: 0)),
    ], _ => { });

    public override void OnSet(object? data)
    {
        var asked = data as SelectAccountData;
        GameObjectUtils.Fill(_rows, asked == null ? [] : Numbered(asked.Players), template, content, (row, player) => row.SetData(player));
        Ask(id => Tell(asked, id), unanswered: null);
    }

    public void Select(string id) => Answer(id);

    public void OnClickNew() => Answer("");

    /// <summary>Sorts the players by name, always in the same order. If several have no name, they get numbers.</summary>
    static IReadOnlyList<KnownPlayer> Numbered(IReadOnlyList<KnownPlayer> players)
    {
        var inOrder = players.OrderBy(player => player.Account.DisplayName, StringComparer.OrdinalIgnoreCase).ThenBy(player => player.Account.UserId, StringComparer.Ordinal).ToList();
        var nameless = inOrder.FindAll(player => NamePlate.Clean(player.Account.DisplayName) == "");
        return
        [
            .. inOrder.Except(nameless),
            .. nameless.Count == 1 ? nameless
                : nameless.Select((player, place) => player with { Account = player.Account with { DisplayName = $"{NamePlate.OrKeeper("")} {place + 1}" } }),
        ];
    }

    /// <summary>Passes on the answer: a player's id, "" for somebody new, or null if there was none. Blocks clicks during a sign-in.</summary>
    static void Tell(SelectAccountData? asked, string? id)
    {
        if (id != null)
            Auth.Instance.Wait(Patience.Seconds);
        asked?.Answered(id);
    }
}

/// <summary>A known player in a <see cref="SelectAccountScene"/>.</summary>
public class AccountRow : Component
{
    public Text nameLb = null!, progress = null!, day = null!;
    public Image flag = null!;

    /// <summary>The words above the date of the last backup. Hidden if there is none.</summary>
    public Node lastBackup = null!;

    string _id = "";

    public void SetData(KnownPlayer player)
    {
        _id = player.Account.UserId;
        flag.ShowFlag(player.Account.Country);
        nameLb.ShowName(player.Account.DisplayName);
        progress.text = player switch
        {
            { BackedUp: null } => LocalizeUtils.GetText(LocalizeKey.SOCIAL_DATA_EMPTY),
            { Backup: { } profile } => LocalizeUtils.Pair(LocalizeUtils.GetText(LocalizeKey.ACCOUNT_MAPS), $"{profile.Maps}"),
            _ => "",
        };
        lastBackup.Active = player.BackedUp != null;
        day.text = player.BackedUp is { } seconds ? LocalizeUtils.Date(seconds) : "";
    }

    public void OnClick() => Node.GetAbove<SelectAccountScene>()!.Select(_id);
}
