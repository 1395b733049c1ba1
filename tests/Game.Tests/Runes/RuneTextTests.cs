using static Lampway.StatValueType;

namespace Lampway.Tests;

public class RuneTextTests : GameTest
{
    [SetUp]
    public void Begin() => StartServices();

    [TestCase(ATTACK_DAMAGE, .15f, true, "", "Attack +15.00%")]
    [TestCase(ATTACK_DAMAGE, .15f, true, "red", "Attack<color=red> +15.00%</color>")]
    [TestCase(ATTACK_DAMAGE, .0384f, true, "", "Attack +3.84%")]
    [TestCase(RESPAWN_TIME, 2, false, "", "Return time −2.00 s")]
    [TestCase(SKILL_COOLDOWN, .05f, true, "", "Cooldown −5.00%")]
    public void A_rune_says_what_it_adds(StatValueType stat, float value, bool isRatio, string color, string line) =>
        Assert.That(RuneUtils.GetDetails(new(value, isRatio, stat), color), Is.EqualTo(line));

    [TestCase(HP, .1f, true, "+10% base Health")]
    [TestCase(CRIT_RATE, .05f, true, "+5% Crit chance")]
    [TestCase(RESPAWN_TIME, 3, false, "−3 s Return time")]
    public void A_whole_set_says_what_it_adds(StatValueType stat, float value, bool isRatio, string line) =>
        Assert.That(RuneUtils.GetDetailsSet(new(value, isRatio, stat)), Is.EqualTo(line));
}
