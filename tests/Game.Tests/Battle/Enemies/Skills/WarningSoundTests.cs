namespace Lampway.Tests;

/// <summary>Who marks the ground is also heard, so that nobody is struck who only looked elsewhere, and leaves time for an answer.</summary>
public class WarningSoundTests : EnemyTest
{
    /// <summary>For two clicks, and the first steps of whoever was told to leave.</summary>
    const float AnswerSeconds = 1.65f;

    [Test]
    public void A_mark_comes_in_time_and_never_in_silence([Values(Hob, 8, 9, 11, 14, 15, 17, 21, 23, 24, 25, 26, 27)] int id)
    {
        var enemy = Spawn(id);
        if (enemy is BaseRangedEnemy)
        {
            GuardAt(new(.5f, .8f, 0));
            enemy.skills[0].SetReady(true);   // a flyer whom nobody hurts doesn't stay for it
        }
        else
        {
            Block(enemy);
        }

        Player.StepUntil(() => Effects<ThreatMark>().Count > 0, atMost: 60);
        Assert.That(Effects<ThreatMark>()[0].SecondsLeft, Is.GreaterThan(AnswerSeconds));

        List<Heard> heard = [];
        World.Sound.Listen(heard);
        Assert.That(heard.Exists(it => Array.Exists(enemy.SkillSound.Audios, clip => clip.Takes.Contains(it.Take))));
    }
}
