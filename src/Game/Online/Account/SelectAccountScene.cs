namespace Lampway;

/// <summary>Asks who is playing: one of those who have been here, or somebody new.</summary>
public class SelectAccountScene : AnswerPopup<string?>
{
    public AccountRow template = null!;
    public Node content = null!;

    readonly List<AccountRow> _rows = [];

    public override object? Sample => new SelectAccountData([new Account("1", "Mira", "de"), new Account("2", "", ""), new Account("3", "Nguyễn Thị Minh", "vn")], _ => { });

    public override void OnSet(object? data)
    {
        var asked = data as SelectAccountData;
        GameObjectUtils.Fill(_rows, asked == null ? [] : Numbered(asked.Accounts), template, content, (row, account) => row.SetData(account));
        Ask(id => Tell(asked, id), unanswered: null);
    }

    public void Select(string id) => Answer(id);

    public void OnClickNew() => Answer("");

    /// <summary>By name, always in the same order. Of several without one, each has his number.</summary>
    static IReadOnlyList<Account> Numbered(IReadOnlyList<Account> accounts)
    {
        var nameless = accounts.Where(account => NamePlate.Clean(account.DisplayName) == "").OrderBy(account => account.UserId, StringComparer.Ordinal).ToList();
        return
        [
            .. accounts.Except(nameless).OrderBy(account => account.DisplayName, StringComparer.OrdinalIgnoreCase),
            .. nameless.Count == 1 ? nameless : nameless.Select((account, place) => account with { DisplayName = $"{NamePlate.OrKeeper("")} {place + 1}" }),
        ];
    }

    /// <summary>Whoever has said who he is waits for the door to open.</summary>
    static void Tell(SelectAccountData? asked, string? id)
    {
        if (id != null)
            Auth.Instance.Wait(Patience.Seconds);
        asked?.Answered(id);
    }
}

/// <summary>Somebody who has played before.</summary>
public class AccountRow : Component
{
    public Text nameLb = null!;
    public Image flag = null!;

    string _id = "";

    public void SetData(Account account)
    {
        _id = account.UserId;
        flag.ShowFlag(account.Country);
        nameLb.ShowName(account.DisplayName);
    }

    public void OnClick() => Node.GetAbove<SelectAccountScene>()!.Select(_id);
}
