namespace Lampway.Tests;

public class BattleSoundTests : BattleTest
{
    [Test]
    public void Each_wave_is_announced_by_one_horn_which_tells_how_far_the_night_has_got_and_whether_it_was_called([Values] bool isCalled)
    {
        const int Final = -1;
        Begin();
        EventManager.NewEnemySpawned += enemy => enemy.ForceDie();
        var parts = Waves.horns.ConvertAll(part => (isCalled ? part.called : part.uncalled).Select(horn => horn.Name).ToList());
        List<string> heard = [];
        for (CallWave(); Battle.HasWavesToCome; heard.AddRange(Sounding([.. parts.SelectMany(part => part), "battle/final-wave"])))
        {
            World.Step(5);
            var wave = Battle.CurrentWave;
            if (isCalled)
                CallWave();
            else
                StepUntil(() => Battle.CurrentWave > wave);
        }

        Assert.That(heard, Has.Count.EqualTo(Battle.TotalWave - 1));
        Assert.That(heard.Select(horn => parts.FindIndex(part => part.Contains(horn))).Distinct(), Is.EqualTo(new[] { 0, 1, 2, Final }));
        Assert.That(heard.Zip(heard.Skip(1)).Where(pair => pair.First == pair.Second), Is.Empty);
    }

    [Test]
    public void A_new_kind_is_announced_after_its_horn_at_every_speed_but_not_over_the_end([Values(1, 2)] int speed, [Values] bool isOver)
    {
        Begin();
        GamePlayScene.Instance.SetSpeed(speed);
        Spawn(4);
        if (isOver)
            Controller.UpdateUI(isVictory: false);
        Player.Step(1.6f);
        Assert.That(Sounding("ui/notice"), Is.Empty, "The horn still plays");
        Player.Step(1.5f);
        Assert.That(Sounding("ui/notice"), Has.Count.EqualTo(isOver ? 0 : 1));
    }

    [Test]
    public void A_paused_battle_announces_nobody()
    {
        Begin();
        Spawn(4);
        Player.Screen.Tap("pause");
        Player.Step(3.1f);
        Assert.That(Sounding("ui/notice"), Is.Empty);
    }

    [Test]
    public void A_kill_chimes_as_its_coin_arrives_and_an_enemy_at_the_gate_does_not()
    {
        Begin();
        var slain = Spawn(0);
        var runner = Spawn(0);
        slain.ForceDie();
        World.Step(1);
        Assert.That(Sounding("battle/coin", "battle/flame-lost"), Is.EqualTo(["battle/coin"]));

        StepUntil(() => runner.IsPassGate);
        World.Step(.3f);
        Assert.That(Sounding("battle/coin", "battle/flame-lost"), Is.EqualTo(["battle/flame-lost"]));
    }

    /// <summary>Returns those of the sounds that play now. A sound that plays twice is there twice.</summary>
    List<string> Sounding(params string[] names)
    {
        List<Heard> heard = [];
        World.Sound.Listen(heard);
        return [.. from it in heard from name in names where World.Content.Load<SoundClip>(name)!.Takes.Contains(it.Take) select name];
    }
}
