/*
 * Checks short messages, long notices, the news and the loading picture, mostly by the screen that
 * SceneManager reports, where an empty name means that no popup is left. Messages close by time or
 * by a press, so the tests measure time closely: Step takes seconds, Tick single ticks, and Settle
 * lets openings and closings finish. The order in which popups are opened matters, as one may
 * cover another or wait for it. Some tests set the time scale to 0 to see what still works in a
 * paused game.
 */
namespace Lampway.Tests;

public class MessageTests : GameTest
{
    const string Message = SceneNameConstants.NOTIFY_POPUP;

    static SceneManager Manager => SceneManager.Instance;

    [SetUp]
    public void Begin() => StartServices();

    [Test]
    public void A_message_ignores_the_back_key_and_stays_two_seconds_also_after_one_that_was_tapped_away()
    {
        PopUpUtils.ShowNotifyPopup("First");
        PopUpUtils.ShowNotifyPopup("Second");
        Player.Step(1);
        var label = Player.Find<NotifyPopupScene>().lbText;
        Player.Screen.Tap(100, 100);
        // Both messages use the same label, so its text changes only when the first has made way
        // for the second.
        Player.StepUntil(() => label.text == "Second", atMost: .5f);

        // The second message has been up for at least .5 + 1.3 = 1.8 seconds at the first check
        // and must still be there; .3 later it must be gone. The time of the first, tapped away
        // after one second, would have run out well before that first check.
        Player.Step(.5f);
        Player.Press(Key.Escape);
        Player.Step(1.3f);
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Message));

        Player.Step(.3f);
        Assert.That(Manager.GetCurrentScreen(), Is.Empty);
    }

    [Test]
    public void A_message_whose_time_ends_under_a_question_leaves_that_open_and_goes_after_it()
    {
        PopUpUtils.ShowNotifyPopup("Saved");
        PopUpUtils.ShowRequirePopup("Really?", null);
        // Four seconds outlast the message's two, so its time ends while the question covers it.
        // It must not close the question then, nor stay once that is answered.
        Player.Step(4);

        Player.Screen.Tap("yes");
        Player.Step(1);

        Assert.That(Manager.GetCurrentScreen(), Is.Empty);
    }

    [Test]
    public void The_press_that_closes_a_message_does_what_it_was_meant_for()
    {
        bool? answer = null;
        PopUpUtils.ShowRequirePopup("Really?", isYes => answer = isYes);
        // The message lies over the question, so the tap on "yes" has to close the message and
        // still reach the button.
        PopUpUtils.ShowNotifyPopup("Saved");
        Settle();

        Player.Screen.Tap("yes");
        Settle();

        Assert.That((answer, Manager.GetCurrentScreen()), Is.EqualTo(((bool?)true, "")));
    }

    [Test]
    public void What_is_said_between_the_two_clicks_of_a_double_one_can_still_be_read()
    {
        // This click comes before there is a message. The next follows so soon after it that it
        // counts as its second half and must not close what has just appeared; the one a second
        // later does close it.
        Click();
        PopUpUtils.ShowNotifyPopup("No such code");
        Tick(6);
        Click();
        Player.Step(1);
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.NOTIFY_POPUP));

        Click();
        Settle();
        Assert.That(Manager.GetCurrentScreen(), Is.Empty);

        void Click()
        {
            World.Input.Press(new Vector2(640, 600));
            Tick(2);
            World.Input.Release(new Vector2(640, 600));
            Tick(2);
        }
    }

    [Test]
    public void While_a_message_comes_or_goes_no_press_counts_and_that_is_over_at_once()
    {
        const int MostTicks = 10;   // ticks, a sixth of a second
        Manager.Screen(SceneNameConstants.UPGRADE);
        Settle();
        var rules = Player.Find<Box>("rules").WorldArea.Centre;
        PopUpUtils.ShowNotifyPopup("Saved");
        Tick(2);
        // At least one tick proves that the message was still moving when the presses began. If
        // one of them had counted, the message would not be the current screen below.
        Assert.That(PressUntilRest(), Is.InRange(1, MostTicks));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Message));

        // The message now leaves because its time is over. Presses on the rules button during that
        // motion must open nothing.
        Player.StepUntil(() => Manager.IsBusy, atMost: 3);
        Assert.That(PressUntilRest(), Is.InRange(1, MostTicks));
        Settle();
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.UPGRADE));

        int PressUntilRest()
        {
            var ticks = 0;
            for (; Manager.IsBusy; ticks++)
            {
                // Presses and releases alternate from tick to tick, so that whole clicks fall
                // within the motion.
                if (ticks % 2 == 0)
                    World.Input.Press(rules);
                else
                    World.Input.Release(rules);
                Tick();
            }
            // A press may still be held when the motion ends. Letting go in the corner, away from
            // the button, keeps it from becoming a click there.
            World.Input.Release(new Vector2(1));
            return ticks;
        }
    }

    [Test]
    public void A_double_click_that_closes_a_message_opens_only_once_what_it_asks_for()
    {
        Manager.Screen(SceneNameConstants.UPGRADE);
        Settle();
        var rules = Player.Find<Box>("rules").WorldArea.Centre;
        // Each round waits one tick longer before the double click, from 0 to 19, to catch a
        // failure that depends on the exact moment.
        for (var ticks = 0; ticks < 20; ticks++)
        {
            PopUpUtils.ShowNotifyPopup("Saved");
            Settle();
            Tick(ticks);
            for (var click = 0; click < 2; click++)
            {
                World.Input.Press(rules);
                Tick();   // one tick only, like a touchpad's short clicks
                World.Input.Release(rules);
                Tick(5);
            }
            Settle();
            Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.NotifyRequireLargePopupScene), $"{ticks}");

            // One Escape must lead back to the scene, so a second popup opened by the second click
            // would still be there and fail the next check.
            Player.Press(Key.Escape);
            Settle();
            Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.UPGRADE), $"{ticks}");
        }
    }

    [Test]
    public void In_a_paused_game_a_message_waits_for_a_tap_or_the_back_key([Values] bool isKey)
    {
        // In a running game a message ignores Escape and goes by itself; with time standing still
        // the key must close it just as a tap does.
        TimeManager.SetTimeScale(0);
        PopUpUtils.ShowNotifyError();
        Player.Step(3);

        if (isKey)
            Player.Press(Key.Escape);
        else
            Player.Screen.Tap(100, 100);
        Settle();

        Assert.That(Manager.GetCurrentScreen(), Is.Empty);
    }

    [Test]
    public void A_message_grows_round_its_text_and_stays_on_the_screen()
    {
        // One word gets the least size, 500 by 100. Seven words widen the box to their own width
        // plus 50, and eighty must break into lines, as the width stays below the screen's while
        // the height grows to 200 or more.
        Assert.That(SizeFor(Words(1)), Is.EqualTo(new Vector2(500, 100)));
        Assert.That(SizeFor(Words(7)), Is.EqualTo(new Vector2(Player.Find<NotifyPopupScene>().lbText.PreferredWidth + 50, 100)));
        var paragraph = SizeFor(Words(80));
        Assert.That(paragraph.X, Is.LessThan(World.Screen.Size.X));
        Assert.That(paragraph.Y, Is.InRange(200, World.Screen.Size.Y));

        Vector2 SizeFor(string text)
        {
            // A message waits for the one before it, so the last one is closed first to let this
            // text be measured at once.
            Manager.CloseAllPopUp();
            PopUpUtils.ShowNotifyPopup(text);
            Settle();
            Look();
            return Player.Find<Box>("imgBg").Area.Size;
        }
    }

    [Test]
    public void A_long_notice_scrolls_to_its_end_and_is_read_from_its_top_the_next_time()
    {
        var opened = 0;
        var closed = 0;
        for (var round = 1; round <= 2; round++)
        {
            PopUpUtils.ShowNotifyRequirePopup(null, Words(200), onActive: () => opened++, onDeactive: () => closed++);
            Settle();
            Look();
            var area = Player.Find<ScrollArea>("message");
            // Place.Y is 1 at the top and falls as the text is scrolled. The second round would
            // fail here if the place of the first were kept.
            Assert.That(area.Place.Y, Is.EqualTo(1));

            Player.Screen.Drag(new Vector2(640, 320), new Vector2(640, 440), seconds: .3f);
            Assert.That(area.Place.Y, Is.LessThan(1));

            Player.Screen.Tap("ok");
            Settle();
            Assert.That((opened, closed), Is.EqualTo((round, round)));
        }
    }

    [Test]
    public void The_news_fade_in_at_every_opening_also_in_a_paused_game()
    {
        TimeManager.SetTimeScale(0);
        for (var round = 0; round < 2; round++)
        {
            Manager.PopUp(SceneNameConstants.NEWS_FEED_POPUP);
            // After .2 seconds the text must still be fully transparent, so an alpha of 1 left
            // from the first round fails. That it is opaque later shows that the fade doesn't
            // depend on the time scale.
            Player.Step(.2f);
            var news = Player.Find<NewsFeedScene>().lb;
            Assert.That(news.color.A, Is.Zero);

            Player.Step(1.3f);
            Assert.That(news.text, Is.EqualTo(World.Translate(LocalizeKey.NEWS_FEED)));
            Assert.That(news.color.A, Is.EqualTo(1));

            Player.Screen.Tap("close");
            Settle();
        }
    }

    [Test]
    public void The_loading_lamp_shows_only_if_asked_for_and_sways_in_a_paused_game()
    {
        TimeManager.SetTimeScale(0);
        Manager.ShowLoading(isShowImage: false);
        Tick();
        Assert.That(Player.Sees("flame"), Is.False);

        // Loading is already shown without its picture, so this second call has to bring the lamp
        // into view.
        Manager.ShowLoading();
        var flame = Player.Find<Sprite>("flame").Node;
        var before = flame.WorldPosition;
        Player.Step(.5f);

        Assert.That(flame.WorldPosition, Is.Not.EqualTo(before));
    }

    static string Words(int count) => string.Join(' ', Enumerable.Repeat("Lamplighter", count));
}
