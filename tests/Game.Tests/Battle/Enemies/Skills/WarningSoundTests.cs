namespace Lampway.Tests;

/// <summary>Enemies who mark the ground must also be heard, and leave enough time to answer, so that players who look elsewhere have a chance.</summary>
public class WarningSoundTests : EnemyTest
{
    /// <summary>`AnswerSeconds`: how long two clicks take a player. `Pace`: how fast the hero then walks away, in world units a second.</summary>
    const float AnswerSeconds = 1.5f, Pace = 1.8f;

    [TestCase(Hob, 0)]
    [TestCase(8, 0)]
    [TestCase(9, 0)]
    [TestCase(9, 1)]
    [TestCase(11, 0)]
    [TestCase(14, 0)]
    [TestCase(15, 0)]
    [TestCase(17, 0)]
    [TestCase(21, 0)]
    [TestCase(23, 0)]
    [TestCase(24, 0)]
    [TestCase(25, 0)]
    [TestCase(26, 0)]
    [TestCase(26, 1)]
    [TestCase(27, 3)]
    public void A_mark_comes_in_time_and_never_in_silence(int id, int slot)
    {
        var enemy = Spawn(id);
        var opponent = enemy is BaseRangedEnemy ? GuardAt(new(.5f, .8f, 0)) : Block(enemy);
        foreach (var (place, skill) in enemy.skills.Index())
            skill.SetReady(place == slot);

        Player.StepUntil(() => Effects<ThreatMark>().Count > 0, atMost: 5);
        var mark = Effects<ThreatMark>()[0];
        var wayOut = mark.Radius - Vector3.Distance(mark.Node.WorldPosition, opponent.Position);
        Assert.That(mark.SecondsLeft - wayOut / Pace, Is.GreaterThan(AnswerSeconds));

        Assert.That(Hears(enemy.SkillSound.Audios));
    }
}
