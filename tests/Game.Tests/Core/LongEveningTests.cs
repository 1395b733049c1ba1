using Lampway.Balance;

namespace Lampway.Tests;

/// <summary>Tests that the game doesn't keep ever more objects in memory, however long somebody plays.</summary>
public class LongEveningTests : GameTest
{
    const int BattleSeconds = 60;

    /// <summary>How many more countdowns may run at one time than at another. If something really piles up, two rounds add more than that.</summary>
    const int Countdowns = 1;

    /// <summary>All scenes that can be opened over the world map.</summary>
    static IEnumerable<string> Opened => AllScenes.Except(
        [SceneNameConstants.LOADING, SceneNameConstants.MAIN_MENU, SceneNameConstants.WORLD_MAP, SceneNameConstants.GAME_PLAY]);

    [Test]
    public void Nothing_stays_of_battles_and_screens_and_nothing_piles_up()
    {
        StartServices();
        // Otherwise the game would explain these currencies during the test.
        Array.ForEach([ItemType.Ruby, ItemType.Topaz, ItemType.CampaignEnergy], BaseUser.Instance.TutorialData.Meet);
        Do(() => Scenes.Screen(SceneNameConstants.WORLD_MAP));
        var samples = Opened.ToDictionary(scene => scene, Showroom.SampleFor);

        var first = Play();
        Play();
        var last = Play();
        Assert.That((last.Count<Node>(), last.Count<Component>()), Is.EqualTo((first.Count<Node>(), first.Count<Component>())), "Playing the same again leaves more objects behind");
        Assert.That(last.Count<Delegate>(), Is.AtMost(first.Count<Delegate>() + Countdowns), "Playing the same again leaves more listeners or delayed calls behind");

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

    /// <summary>Returns all objects that the game keeps now. Fails if one of them was already destroyed.</summary>
    Holdings Hold()
    {
        Look();   // otherwise the list of what was last drawn would still hold old objects
        var held = new Holdings(World);
        Assert.That(held.Remains, Is.Empty, "These objects are destroyed, but something still holds them");
        return held;
    }

    /// <summary>Wins a battle, replays it, and leaves the replay in the middle.</summary>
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
