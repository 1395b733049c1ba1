namespace Lampway;

/// <summary>Lets the player choose whether to pay with gems or by watching a video.</summary>
public class RequireChoicePopupScene : AnswerPopup<RequireChoiceCallbackType>
{
    [Authored] public Text ContentLb = null!;
    public RewardItemUI leftItem = null!, rightItem = null!;
    public Button leftBtn = null!, rightBtn = null!;

    public override object? Sample => new RequireChoicePopupData
    {
        leftItem = new RewardItem(new BaseItem(0, 50, ItemType.Ruby)),
        rightItem = new RewardItem(new BaseItem(0, 1, ItemType.RewardVideo)),
        message = LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_BUY),
    };

    public override void OnSet(object? data)
    {
        var choice = data as RequireChoicePopupData ?? new();
        ContentLb.Say(choice.message, orKey: LocalizeKey.POPUP_REQUIRE_BUY);
        Offer(choice.leftItem, leftItem, leftBtn);
        Offer(choice.rightItem, rightItem, rightBtn);
        Ask(choice.callback, unanswered: RequireChoiceCallbackType.None);
    }

    public void OnClickBtn(int index) => Answer(index switch
    {
        0 => RequireChoiceCallbackType.RewardVideo,
        1 => RequireChoiceCallbackType.Gem,
        _ => RequireChoiceCallbackType.Exit,
    });

    static void Offer(RewardItem price, RewardItemUI line, Button button)
    {
        line.SetData(price);
        SceneUtils.SetStateButton(button, price.Quantity > 0);
    }
}
