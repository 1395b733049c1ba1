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
        Player.Step(1);
        Assert.That(World.Sound.Fullness, Is.Zero);

        var first = Spawn(Goblin);
        Player.Step(.1f);
        var few = World.Sound.Fullness;
        var others = Enumerable.Range(0, 14).Select(_ => Spawn(Goblin)).ToList();
        Player.Step(.1f);
        Assert.That((few, World.Sound.Fullness), Is.EqualTo((.4f, 1f)));

        others.Append(first).ToList().ForEach(Kill);
        Player.Step(.1f);
        Assert.That(World.Sound.Fullness, Is.Zero);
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
}
