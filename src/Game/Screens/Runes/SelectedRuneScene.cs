namespace Lampway;

/// <summary>For a gift of runes to choose: shows what the chosen ones add together. Once all are chosen, they can be claimed here.</summary>
public class SelectedRuneScene : AnswerPopup<List<BaseItem>>
{
    public BaseContentUI groups = null!;
    public Button claim = null!;

    List<BaseItem> _picks = [];

    public override object? Sample => new SelectItemData(
        [.. new[] { RuneType.Damage, RuneType.Damage, RuneType.AttackSpeed, RuneType.Damage }.Select(kind => new RuneItem(kind, star: 4, level: 10))],
        null, TypeSelectItem.Rune, Count: 4);

    public override void OnSet(object? data)
    {
        var choice = data as SelectItemData;
        _picks = choice?.DataSelect ?? [];
        claim.interactable = _picks.Count > 0 && _picks.Count == choice?.Count;
        groups.SetData([.. _picks.Cast<RuneItem>().GroupBy(rune => rune.Id, (_, alike) => alike.ToList())]);

        // If the player has chosen all runes but doesn't claim them, the last one is removed from the choice.
        Ask(choice?.OnSelected, unanswered: [.. _picks.SkipLast(claim.interactable ? 1 : 0)]);
    }

    public void OnClickClaimBtn() => Answer(_picks);
}

/// <summary>The chosen runes of one kind: how many, what they give together, and which sets they complete.</summary>
public class SelectedRuneStatsItemUI : BaseDataUI
{
    public RuneItemUI runeItemUI = null!;
    public Text nameRuneLb = null!, detailsLb = null!;

    /// <summary>The lines for sets of two, three and four runes.</summary>
    public List<RuneSetLineUI> setDetailsLb = [];

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        var alike = (List<RuneItem>)data;
        runeItemUI.SetData(alike[0]);
        nameRuneLb.text = $"{alike.Count}× {LocalizeUtils.GetRuneName(alike[0].Id)}";
        detailsLb.text = RuneUtils.GetDetails(HeroRuneSetStats.GetRuneStats(alike));
        foreach (var (line, bonus) in setDetailsLb.Zip(RuneUtils.GetSets(alike[0])))
            line.SetData(bonus, isActive: alike.Count >= bonus.ratio);
    }
}
