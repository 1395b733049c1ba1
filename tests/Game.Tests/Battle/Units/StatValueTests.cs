namespace Lampway.Tests;

public class StatValueTests : DesignTest
{
    [TestCase("1", 0.15f, true)]
    [TestCase("0", 15f, false)]
    public void Only_a_row_that_says_so_is_in_percent(string isPercent, float expected, bool isRatio)
    {
        var bonus = new StatItemLocalData(Rows("type,value,is_percent", $"ARMOR,15,{isPercent}")[0]).GetValue();

        Assert.That((bonus.type, bonus.value, bonus.isRatio), Is.EqualTo((StatValueType.DEFENSE, expected, isRatio)));
    }

    [Test]
    public void What_once_fell_below_zero_stays_a_loss()
    {
        var health = Health(3);

        health.Sub(Health(3));
        Assert.That(health.isNegative, Is.False);

        health.Sub(Health(2));
        health.AddStatsValue(Health(7));
        health.Sub(Health(1));
        Assert.That((health.value, health.isNegative), Is.EqualTo((4f, true)));
    }

    [Test]
    public void A_loss_and_a_multiple_are_new_values()
    {
        var health = Health(3);

        var loss = health.Minus();
        var twice = health.Multiply(2);

        Assert.That((loss.value, loss.ratio), Is.EqualTo((-3f, -3f)));
        Assert.That(loss.isNegative);
        Assert.That(loss.Minus().isNegative);
        Assert.That((twice.value, twice.ratio), Is.EqualTo((6f, 3f)));
        Assert.That(health.value, Is.EqualTo(3));
    }

    static StatValueItem Health(float points) => new(points, isRatio: false, StatValueType.HP);
}
