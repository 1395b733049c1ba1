/*
 * Checks the popups that ask before something is paid: the question that lists the items, with or
 * without a box to skip it for today, and the choice between two prices. Callbacks add to a list
 * or raise a count, so a test sees how often they were called and not only with what. Questions
 * are opened repeatedly within a test to catch a state that outlives its popup.
 */
namespace Lampway.Tests;

public class PurchaseQuestionTests : GameTest
{
    const string Choice = SceneNameConstants.REQUIRE_CHOICE_POPUP;

    [SetUp]
    public void Begin() => StartServices();

    /// <summary>
    /// The number says how often the box is tapped: once ticks it, twice leaves it as it was. The
    /// last two values are the buyer's decision and the state of the box.
    /// </summary>
    [TestCase("yes", 1, true, true)]
    [TestCase("no", 0, false, false)]
    [TestCase("yes", 2, true, false)]
    public void The_buyer_may_ask_not_to_be_asked_again_today(string button, int ticks, bool buys, bool isEnough)
    {
        List<bool> answers = [];
        for (var round = 1; round <= 2; round++)
        {
            // Both callbacks write to one list, first the decision and then the box, so each round
            // adds two values. The box must start empty each time: if its tick were kept, the
            // single tap in round two would clear it and add false.
            PopUpUtils.ShowRequireBuyItemPopup("Buy it?", new BaseItem(0, -50, ItemType.Ruby), answers.Add, answers.Add);
            Settle();
            for (var i = 0; i < ticks; i++)
                Player.Screen.Tap("showAskToDay");
            Player.Screen.Tap(button);
            Settle();
        }

        Assert.That(answers, Is.EqualTo([buys, isEnough, buys, isEnough]));
    }

    [Test]
    public void He_is_asked_each_time_and_only_a_yes_buys()
    {
        var bought = 0;
        // The number is the total bought so far: 1 after the first yes, still 1 after the no, and
        // 2 after the second yes.
        foreach (var (button, sum) in new[] { ("yes", 1), ("no", 1), ("yes", 2) })
        {
            PopUpUtils.AskFirst("Buy it?", [new BaseItem(0, -50, ItemType.Ruby)], () => bought++);
            Settle();
            Assert.That(Player.Find<RequireBuyItemScene>().showAskToDay.IsActive, Is.False);
            Player.Screen.Tap(button);
            Settle();
            Assert.That(bought, Is.EqualTo(sum));
        }
    }

    [Test]
    public void Each_item_has_its_line_and_a_shorter_question_forgets_the_others()
    {
        // The cost of -50 is shown as 50, without its sign. Map 4 is called 5 in its text, so maps
        // are counted from 1 there.
        Assert.That(Ask(new BaseItem(0, -50, ItemType.Ruby), new BaseItem(4, 1, ItemType.UnlockMap), new BaseItem(0, 1, ItemType.Hero)),
            Is.EqualTo(["50", LocalizeUtils.GetFormattedText("reward/unlock_map", 5), LocalizeUtils.GetFormattedText("reward/unlock", LocalizeUtils.GetHeroName(0))]));
        // Three lines were needed before and two are now; a line left over would make the lists
        // differ.
        Assert.That(Ask(new BaseItem(0, 3, ItemType.RuneKey), new BaseItem(0, 1, ItemType.RewardVideo)), Is.EqualTo(["3", "1"]));

        List<string> Ask(params BaseItem[] items)
        {
            PopUpUtils.ShowRequireBuyItemPopup("Buy it?", items, callback: null);
            Settle();
            Look();
            List<RewardItemUI> lines = [];
            Player.Find<RequireBuyItemScene>().layout.GetAll(lines);
            // A line that has a description shows it in place of the quantity.
            var texts = lines.ConvertAll(line => line.description!.IsActive ? line.description.text : line.lbQuantity.text);
            Player.Press(Key.Escape);
            Settle();
            return texts;
        }
    }

    [TestCase("leftBtn", 1, RequireChoiceCallbackType.Gem)]
    [TestCase("rightBtn", 1, RequireChoiceCallbackType.RewardVideo)]
    [TestCase("rightBtn", 0, RequireChoiceCallbackType.None)]
    [TestCase("close", 1, RequireChoiceCallbackType.None)]
    public void One_of_two_prices_is_chosen_if_it_can_be_paid(string control, int videos, RequireChoiceCallbackType answer)
    {
        List<RequireChoiceCallbackType> answers = [];
        SceneManager.Instance.PopUp(Choice, new RequireChoicePopupData
        {
            leftItem = new RewardItem(new BaseItem(0, 50, ItemType.Ruby)),
            rightItem = new RewardItem(new BaseItem(0, videos, ItemType.RewardVideo)),
            callback = answers.Add,
        });
        Settle();

        Player.Screen.Tap(control);
        // When the price can't be paid, as with 0 videos, the tap leaves the popup open and this
        // key closes it with None. In the other cases the answer has already been given, and the
        // key must not add another.
        Player.Press(Key.Escape);
        Settle();

        Assert.That(answers, Is.EqualTo([answer]));
    }
}
