namespace Lampway.Tests;

/// <summary>Base of tests about quests and achievements, with the deeds of a player that these count.</summary>
public abstract class DeedTest : HeroTest
{
    protected const int Goblin = 0;
    const int Pause = 10;

    protected static BaseUser User => BaseUser.Instance;
    protected static RuneData Bag => User.Accessories.RuneData;

    [SetUp]
    public void Start()
    {
        StartServices();
        TimeManager.Setup(TimeManager.Now, isSyncSuccess: true);
        Player.Step(1);   // until the remote settings have started this year's feasts
    }

    protected void End(bool isVictory)
    {
        User.InfoData.HasSeenEnding = true;
        Controller.UpdateUI(isVictory);
        StepUntil(() => SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.REWARD_POPUP));
        Settle();
    }

    protected void Again()
    {
        User.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, 10);
        Player.StepUntil(() => Player.Sees("replay"), atMost: 5);
        Press("replay");
        StepUntil(() => GameController.IsReady);
    }

    /// <summary>Calls so many of three waves early. The others come by themselves.</summary>
    protected void CallWaves(int count)
    {
        Battle.enemyWaves.Clear();
        for (var wave = 0; wave < 3; wave++)
            Battle.AddEnemy(wave, new(time: .5f, Goblin, gate: 0));
        Battle.TimeAutoNextWave = Pause;
        for (; count > 0; count--)
            CallWave();
    }

    protected void Sell(int towers)
    {
        for (; towers > 0; towers--)
        {
            Build(0, TowerType.Archer);
            Player.Map.Tap(Map.Spots[0].Position.X, Map.Spots[0].Position.Y + .1f);
            Player.Screen.Tap("wheel/sell", times: 2);
        }
    }

    protected static IEnumerable<Action> Enhance(RuneItem rune, int level)
    {
        Bag.AddRune(rune);
        while (rune.Level < level)
        {
            yield return () =>
            {
                RewardUtils.AddData(RuneData.GetEnhancePrice(rune)!, isSaveData: true, "test");
                rune.EnhanceRatioBonus = 100;
                Bag.EnhanceRune(rune);
            };
        }
    }

    protected void RaiseMine()
    {
        var mine = User.CrystalMine;
        Assert.That(mine.Upgrade(mine.NextLevel!));
        Host.Sleep(TimeSpan.FromSeconds(mine.GetRemainingUpgradeTime() + 1));
        Assert.That(mine.CheckUpgradeDone());
    }
}
