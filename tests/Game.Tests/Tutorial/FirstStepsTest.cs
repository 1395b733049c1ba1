using static Lampway.AnyTutorialConstants;

namespace Lampway.Tests;

/// <summary>Base of tests with a new player, who reads the guide's texts and presses what its hand points at.</summary>
public abstract class FirstStepsTest : GameTest
{
    const float ReadingSeconds = .4f, LongestWait = 180;

    protected static TutorialManager Guide => TutorialManager.Instance;
    protected static TutorialUi Ui => SceneManager.Instance.TutorialUi!;
    protected static BaseUser User => BaseUser.Instance;
    protected static int PriceOfDaena => User.InfoData.GetHeroItem((int)HeroType.Daena)!.JoiningPrice!.Quantity;

    protected static bool HasLearned(int group) => User.TutorialData.CheckCompleteGroupTutorial(group);

    /// <summary>Starts the game: for the very first time, or with the profile that exists.</summary>
    protected void Open()
    {
        Startup.Start(World);
        Player.StepUntil(() => SceneManager.Instance.TutorialUi != null, atMost: 3);
        if (!User.TutorialData.IsCompletFirstTutorial() && World.Settings.Get(PlayerPrefsConstants.LASTEST_MAP_STARTED, -1) < 0)
            return;

        Player.StepUntil(() => Player.Sees("play"), atMost: 10);
        Player.Screen.Tap("play");
    }

    /// <summary>Follows the guide until something has happened.</summary>
    protected void FollowUntil(Func<bool> done, float atMost = 400)
    {
        var waited = 0f;
        for (var left = atMost; !done(); left -= ReadingSeconds)
        {
            if (left < 0 || waited > LongestWait)
                throw new AssertionException($"Step {Guide.currentTutorialId} leads no further\n{Player.Describe()}");

            waited = Ui.IsInTutorial() ? 0 : waited + ReadingSeconds;
            FollowOnce();
            Player.Step(ReadingSeconds);
        }
    }

    protected void FollowUntilStep(int step) => FollowUntil(() => Guide.IsCurrentTutorial(step));

    /// <summary>Reads on, or presses what the hand points at.</summary>
    protected void FollowOnce()
    {
        if (Ui.DialogUi.IsShowing)
            Click(World.Screen.Size / 2);
        else if (Ui.FocusUi.IsShowing)
            Click(Ui.FocusUi.ring.Node);
    }

    protected void Click(Node widget) => Click(widget.Get<Box>()!.WorldArea.Centre);

    void Click(Vector2 place)
    {
        World.Input.Press(place);
        Player.Step(.05f);
        World.Input.Release(place);
        Player.Step(.05f);
    }
}

public class FirstStepsTests : FirstStepsTest
{
    [Test]
    public void A_new_player_who_follows_the_hand_comes_to_map_1_with_Daena_whom_a_rune_has_made_stronger()
    {
        Open();
        FollowUntil(() => HasLearned(GROUP_0));
        FollowUntilStep(FOCUS_ITEM_RUNE);
        var power = new List<int> { Power() };
        FollowUntilStep(FOCUS_SLOT_RUNE);
        power.Add(Power());
        FollowUntilStep(DIALOG_DAENA_9);
        power.Add(Power());
        Assert.That(power, Is.Ordered.And.Unique, "The hero's power before the runes, with the first one, and after three were fused");

        FollowUntil(() => HasLearned(GROUP_2));
        Player.StepUntil(() => GameController.IsReady, atMost: 15);
        Assert.That((StartGameData.selectedMapId, StartGameData.selectedHeroes), Is.EqualTo((1, (List<int>)[(int)HeroType.Lucius, (int)HeroType.Daena])));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(LockScene.Instance.InitialGem - PriceOfDaena));

        static int Power() => DataUtils.GetCombatPowerHero((int)HeroType.Daena);
    }

    [Test]
    public void The_battle_before_a_lesson_has_had_its_turn_when_that_is_over()
    {
        StartServices();
        TimeManager.Setup(TimeManager.Now, isSyncSuccess: true);
        foreach (var group in new[] { GROUP_0, GROUP_1, GROUP_2 })
            User.TutorialData.AddFullGroupTutorialFollowId(group);
        User.InfoData.Maps.ForEach(map => map.Star = map.Id <= ConfigStatics.STAGE_UNLOCK_TOURNAMENT ? 3 : 0);
        User.Daily.Rollup.SetFirstOpened(true);
        foreach (var offer in MapOffers.All.OfType<BundleOffer>())
            offer.AllRows.ToList().ForEach(row => offer.DataOf(row).FirstOpened = true);
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, ConfigStatics.STAGE_UNLOCK_TOURNAMENT);
        Scenes.GoHome(new RewardGamePlayData { IsVictory = true, Star = 3, MapId = ConfigStatics.STAGE_UNLOCK_TOURNAMENT, IsMapUnlocked = true });
        FollowUntil(() => HasLearned(GROUP_3), atMost: 60);
        Player.Step(1);
        while (Front != SceneNameConstants.WORLD_MAP)
            Do(() => Scenes.Close());
        Player.Step(3);

        Assert.That(Front, Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }
}
