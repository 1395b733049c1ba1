using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>Tests that the guide's texts and hand fit on the screen, and don't cover what they are about.</summary>
public class GuideLookTests : SceneTest
{
    const string Hint = "tower_build_barrack", Elsewhere = "elsewhere";

    /// <summary>Texts beside the hand that aren't in the guide's table.</summary>
    static readonly string[] Asides = ["tower_confirm", "hroom_select_lucius", Elsewhere];

    static TutorialUi Ui => SceneManager.Instance.TutorialUi!;

    [SetUp]
    public void Begin() => BeginAtHome();

    [Test]
    public void Every_speech_names_its_speaker_and_fits_as_every_hint_does([Values] LanguageType language)
    {
        BaseUser.Instance.SettingData.Language = language;
        var steps = Enumerable.Range(GROUP_0, GROUP_4 + 1).SelectMany(BaseData.Instance.GetAllStepInGroupData).Where(step => step.dialog != "").ToList();
        foreach (var speech in steps.Where(step => TutorialFactory.GetTutorial(step.tutorialId) is DialogType))
        {
            Ui.DialogUi.ShowDialog(speech.speakerId, speech.dialog);
            if (speech.speakerId >= 0)
                Assert.That(Ui.DialogUi.heroTitleTxt.text, Is.EqualTo(LocalizeUtils.GetHeroName(speech.speakerId)));
            Tick();
            Look();
        }
        Ui.DialogUi.HideDialog();

        foreach (var hint in steps.Where(step => TutorialFactory.GetTutorial(step.tutorialId) is FocusType).Select(step => step.dialog).Concat(Asides))
        {
            Ui.FocusUi.ShowFocus(new(600, 300, 680, 380), hint, widget: null);
            Tick();
            Look();
        }
    }

    [Test]
    public void Plate_and_hand_stay_on_the_screen_and_off_the_target([Values(1280, 1680)] float width, [Values(60, 200, 1280)] float targetWidth)
    {
        Host.ScreenSize = new(width, 720);
        Tick();
        var screen = new Rect(Vector2.Zero, World.Screen.Size);
        var size = new Vector2(targetWidth, 70);
        foreach (var across in new[] { 0, .3f, .5f, 1 })
        {
            foreach (var up in new[] { 0, .5f, 1 })
            {
                var corner = (screen.Size - size) * new Vector2(across, up);
                var target = new Rect(corner, corner + size);
                Ui.FocusUi.ShowFocus(target, Hint, widget: null);
                Player.Step(.5f);

                var plate = AreaOf(Ui.FocusUi.plate.Node);
                var hand = AreaOfHand();
                foreach (var shown in new[] { plate, hand })
                    Assert.That(shown.Within(screen), Is.EqualTo(shown), $"The text and the hand should be on the screen if the target is {target}");
                foreach (var (one, other) in new[] { (plate, target), (plate, hand) })
                    Assert.That(one.Within(other).IsEmpty, $"{one} covers {other} if the target is {target}");
            }
        }
    }

    [Test]
    public void Whoever_presses_elsewhere_is_told_once_and_then_reads_the_hint_again()
    {
        var hint = Ui.FocusUi.hint;
        Show(.7f);
        for (var press = 0; press < 3; press++)
        {
            Player.Screen.Tap("FocusUi/focusElement/left");
            Show(.2f);
            Assert.That(hint.key, Is.EqualTo(LocalizeKey.TUTORIAL_DIALOG + Elsewhere));
        }
        Show(2);
        Assert.That(hint.key, Is.EqualTo(LocalizeKey.TUTORIAL_DIALOG + Hint));

        // Shows the hint in every tick, as a step of the guide does.
        void Show(float seconds)
        {
            for (var left = seconds; left > 0; left -= Frame)
            {
                Ui.FocusUi.ShowFocus(new(600, 300, 680, 380), Hint, widget: null);
                Tick();
            }
        }
    }

    [Test]
    public void The_first_press_shows_the_whole_speech_and_the_next_goes_on_though_time_stands_still()
    {
        TimeManager.SetTimeScale(0);
        TutorialManager.Instance.ExecuteStepTutorial(DIALOG_DAENA_6);
        Player.Step(.2f);
        Assert.That(Ui.DialogUi.dialogTxt.ShownLetters, Is.InRange(1, 70));

        Player.Screen.Tap("dialogElement");
        Tick();
        Assert.That((Ui.DialogUi.dialogTxt.ShownLetters, Ui.DialogUi.onward.Active, TutorialManager.Instance.currentTutorialId), Is.EqualTo(((int?)null, true, DIALOG_DAENA_6)));

        Player.Screen.Tap("dialogElement");
        Tick();
        Assert.That(TutorialManager.Instance.currentTutorialId, Is.EqualTo(DIALOG_DAENA_7));
    }

    static Rect AreaOf(Node widget) => widget.Get<Box>()!.WorldArea;

    internal static Rect AreaOfHand()
    {
        var glove = Ui.FocusUi.hand.Node.Child("glove")!;
        var size = glove.Get<Sprite>()!.picture!.Size;
        return new Rect(0, -size.Y, size.X, 0).Through(Ui.FocusUi.hand.Node.ToWorld);
    }
}
