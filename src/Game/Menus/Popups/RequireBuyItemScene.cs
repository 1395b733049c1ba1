namespace Lampway;

/// <summary>Asks a question, usually whether to buy something. Can offer not to ask again today.</summary>
public class RequireBuyItemScene : AnswerPopup<bool>
{
    [Authored] public Text RequireLb = null!;
    public RewardItemUI rewardLine = null!;
    public Node layout = null!, yes = null!;
    public CardPanel cardPanel = null!;
    public Toggle showAskToDay = null!;

    readonly List<RewardItemUI> _lines = [];

    public override object? Sample => new RequireBuyItemData
    {
        items = [new BaseItem(0, -120, ItemType.Ruby)],
        QuestionShowAskToDay = true,
    };

    public override void OnSet(object? data)
    {
        var asked = data as RequireBuyItemData ?? new();
        RequireLb.Say(asked.require, orKey: LocalizeKey.POPUP_REQUIRE_BUY);
        ShowLines(asked.items);
        showAskToDay.Node.Active = asked.QuestionShowAskToDay;
        showAskToDay.on = false;
        Ask(isOk =>
        {
            asked.callback?.Invoke(isOk);
            asked.callbackShowAsk?.Invoke(showAskToDay.on);
        }, unanswered: false);
    }

    public void OnClickBtn(bool isOk) => Answer(isOk);

    void ShowLines(IReadOnlyList<BaseItem> items)
    {
        GameObjectUtils.Fill(_lines, items, rewardLine, layout, (line, item) => line.SetData(item));
        cardPanel.FitTo(items.Count);
    }
}
