namespace Lampway.Tests;

public class LizardTests : EnemyTest
{
    [Test]
    public void Its_skill_wounds_whom_it_fights_and_he_bleeds_on()
    {
        var lizard = Spawn(3);
        Teach<LizardmanWarriorSkill0>(lizard, "cooldown,value,value_per_time,time", "60,30,5,3");
        (lizard.minDamage, lizard.maxDamage) = (0, 0);
        var guard = Block(lizard);

        Player.StepUntil(() => Lost(guard) > 0, atMost: 2);
        Assert.That((Lost(guard), guard.HasEffect<BleedEffect>()), Is.EqualTo((30f, true)).Or.EqualTo((35f, true)));
        Player.Step(4);
        Assert.That(Lost(guard), Is.EqualTo(45));
    }
}
