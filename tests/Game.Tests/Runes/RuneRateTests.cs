namespace Lampway.Tests;

public class RuneRateTests : DesignTest
{
    const int Draws = 10_000;

    [TestCase("20,80", 0.2, 0.8, 2)]
    [TestCase("20,30", 0.25, 0.35, 10)]   // the missing half is shared among all ten kinds
    public void Kinds_are_drawn_as_often_as_their_columns_say(string chances, double armor, double cooldown, int kinds)
    {
        var rates = new RuneRateTypeItemData(Rows("rune_type_1,rune_type_9", chances)[0]);

        var shares = Enumerable.Range(0, Draws).CountBy(_ => rates.GetRandomRuneType()).ToDictionary(it => it.Key, it => (double)it.Value / Draws);

        Assert.That(new[] { shares[RuneType.Armor], shares[RuneType.Cooldown] }, Is.EqualTo([armor, cooldown]).Within(0.02));
        Assert.That(shares.Keys, Has.Count.EqualTo(kinds).And.All.InRange(RuneType.Damage, RuneType.Cooldown));
    }
}
