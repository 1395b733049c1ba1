using Lampway.Balance;

namespace Lampway.Tests;

/// <summary>However long somebody plays, the game stays as it was.</summary>
public class LongEveningTests : GameTest
{
    const int BattleSeconds = 60;

    /// <summary>Those that may happen to run at one time and not at another. What piles up does so in both further rounds.</summary>
    const int Countdowns = 1;

    /// <summary>All that opens over the world map.</summary>
    static IEnumerable<string> Opened => AllScenes.Except(
        [SceneNameConstants.LOADING, SceneNameConstants.MAIN_MENU, SceneNameConstants.WORLD_MAP, SceneNameConstants.GAME_PLAY]);

    [Test]
    public void Nothing_stays_of_battles_and_screens_and_nothing_piles_up()
    {
        StartServices();
        Array.ForEach([ItemType.Ruby, ItemType.Topaz, ItemType.CampaignEnergy], BaseUser.Instance.TutorialData.Meet);   // else they come into the purse in the middle of it
        Do(() => Scenes.Screen(SceneNameConstants.WORLD_MAP));
        var samples = Opened.ToDictionary(scene => scene, Showroom.SampleFor);

        var first = Play();
        Play();
        var last = Play();
        Assert.That((last.Count<Node>(), last.Count<Component>()), Is.EqualTo((first.Count<Node>(), first.Count<Component>())), "The same again leaves more objects");
        Assert.That(last.Count<Delegate>(), Is.AtMost(first.Count<Delegate>() + Countdowns), "The same again leaves more listeners or delayed calls");

        Holdings Play()
        {
            Fight();
            Hold();
            foreach (var (scene, sample) in samples)
            {
                Do(() => Scenes.PopUp(scene, sample));
                Do(Scenes.BackToScreen);
            }
            return Hold();
        }
    }

    /// <summary>What the game keeps now. Nothing of that may have been destroyed.</summary>
    Holdings Hold()
    {
        Look();   // the list of what was seen last is old else
        var held = new Holdings(World);
        Assert.That(held.Remains, Is.Empty, "These have gone, and something still holds them");
        return held;
    }

    /// <summary>A battle that is won, and its replay, which is left in the middle.</summary>
    void Fight()
    {
        Startup.StartBattle(World, map: 5);
        Defend();
        GameController.Instance.UpdateUI(isVictory: true);
        Player.StepUntil(() => Front == SceneNameConstants.REWARD_POPUP, atMost: 10);
        Press("replay");

        Defend();
        Press("pause");
        Press("quit");
        Press("yes");
        Player.StepUntil(() => Front == SceneNameConstants.WORLD_MAP, atMost: 5);
        Settle();
    }

    void Defend()
    {
        Player.StepUntil(() => GameController.IsReady, atMost: 10);
        var bot = Bot.Ways["sensible"](1);
        for (var second = 0; second < BattleSeconds; second++)
        {
            bot.Move();
            World.Step(1);
        }
    }
}
