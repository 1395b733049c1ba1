namespace Lampway.Tests;

public class BattleSoundTests : BattleTest
{
    [Test]
    public void Each_wave_is_announced_by_one_horn_which_tells_how_far_the_night_has_got()
    {
        Begin();
        EventManager.NewEnemySpawned += enemy => enemy.ForceDie();
        string[] horns = ["battle/wave-horn", "battle/wave-horn-second", "battle/wave-horn-third", "battle/final-wave"];
        List<string> heard = [];
        while (Battle.HasWavesToCome)
        {
            CallWave();
            heard.AddRange(Sounding(horns));
            World.Step(5);
        }
        Assert.That(heard, Has.Count.EqualTo(Battle.TotalWave));
        Assert.That(heard.Distinct(), Is.EqualTo(horns));
    }

    [Test]
    public void A_new_kind_is_announced_after_its_horn_but_not_over_the_end([Values] bool isOver)
    {
        Begin();
        Spawn(4);
        if (isOver)
            Controller.UpdateUI(isVictory: false);
        Player.Step(3.1f);
        Assert.That(Sounding("ui/notice"), Has.Count.EqualTo(isOver ? 0 : 1));
    }

    [Test]
    public void A_kill_chimes_as_its_coin_arrives_and_an_enemy_at_the_gate_does_not()
    {
        Begin();
        var (slain, runner) = (Spawn(0), Spawn(0));
        slain.ForceDie();
        World.Step(1);
        Assert.That(Sounding("battle/coin", "battle/flame-lost"), Is.EqualTo(["battle/coin"]));

        StepUntil(() => runner.IsPassGate);
        World.Step(.3f);
        Assert.That(Sounding("battle/coin", "battle/flame-lost"), Is.EqualTo(["battle/flame-lost"]));
    }

    /// <summary>Those of them that play now, each as often as it does.</summary>
    List<string> Sounding(params string[] names)
    {
        List<Heard> heard = [];
        World.Sound.Listen(heard);
        return [.. from it in heard from name in names where World.Content.Load<SoundClip>(name)!.Takes.Contains(it.Take) select name];
    }
}
