namespace Lampway.Tests;

public class BattleMusicTests : BattleTest
{
    const int Goblin = 0, Barduck = 8, Orchard = 3;

    static string Tune => SoundManager.Instance.bgm.clip!.Name;

    [SetUp]
    public void BeginInTheOrchard() => Begin(Orchard, HeroType.Lucius);

    [Test]
    public void It_grows_with_the_field_and_calms_down_when_that_is_empty()
    {
        List<BaseEnemy> enemies = [Spawn(Goblin)];
        Player.Step(.1f);
        var early = World.Sound.Fullness;

        GameData.Instance.CurrentWave++;
        Player.Step(.1f);
        var few = World.Sound.Fullness;

        enemies.AddRange(Enumerable.Range(0, 14).Select(_ => Spawn(Goblin)));
        Player.Step(.1f);
        var many = World.Sound.Fullness;

        enemies.ForEach(Kill);
        Player.Step(.1f);
        Assert.That(new[] { early, few, many, World.Sound.Fullness }, Is.EqualTo(new[] { 0, .4f, 1, 0 }));
    }

    [Test]
    public void The_last_flames_have_their_tune_but_a_boss_comes_first()
    {
        var land = Tune;
        GameData.Instance.CurrentHealth = GateLamp.FewFlames + 1;
        Assert.That(Tune, Is.EqualTo(land));
        GameData.Instance.CurrentHealth--;
        Assert.That(Tune, Is.EqualTo("music/last-flames"));

        var boss = Spawn(Barduck);
        Assert.That(Tune, Is.EqualTo("music/boss"));
        Kill(boss);
        Assert.That(SoundManager.Instance.bgm.muted);
        Player.Step(4);
        Assert.That((Tune, SoundManager.Instance.bgm.muted), Is.EqualTo(("music/last-flames", false)));
    }

    [Test]
    public void Neither_speed_nor_a_pause_brings_music_back_into_the_last_chord_for_a_boss()
    {
        GamePlayScene.Instance.SetSpeed(3);
        Kill(Spawn(Barduck));
        Player.Screen.Tap("pause");
        Assert.That(SoundManager.Instance.bgm.IsPlaying, Is.False);

        Player.Screen.Tap("resume");
        Player.Step(1.5f);
        Assert.That(SoundManager.Instance.bgm.IsPlaying, Is.False);
        Player.Step(1);
        Assert.That(SoundManager.Instance.bgm.IsPlaying);
    }
}
