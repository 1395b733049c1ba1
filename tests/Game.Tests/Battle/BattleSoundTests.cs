namespace Lampway.Tests;

public class BattleSoundTests : BattleTest
{
    [Test]
    public void A_wave_is_announced_by_one_horn_and_the_last_by_its_own()
    {
        Begin();
        EventManager.NewEnemySpawned += enemy => enemy.ForceDie();
        while (Battle.HasWavesToCome)
        {
            CallWave();
            Assert.That(Sounding([.. Waves.horns.Select(horn => horn.Name), "battle/final-wave"]),
                Is.EqualTo([Battle.HasWavesToCome ? Waves.HornOf(Battle.CurrentWave - 1, Battle.TotalWave).Name : "battle/final-wave"]));
            World.Step(5);
        }
    }

    [TestCase(0, 12, "battle/wave-horn"), TestCase(3, 12, "battle/wave-horn"), TestCase(4, 12, "battle/wave-horn-second"), TestCase(10, 12, "battle/wave-horn-third"), TestCase(1, 3, "battle/wave-horn-second")]
    public void The_horn_tells_how_far_the_night_has_got(int wave, int total, string horn)
    {
        Begin();
        Assert.That(Waves.HornOf(wave, total).Name, Is.EqualTo(horn));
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
