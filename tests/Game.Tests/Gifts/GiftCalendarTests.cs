namespace Lampway.Tests;

public class GiftCalendarTests : CalendarTest
{
    [Test]
    public void The_calendar_gives_one_gift_a_day_and_begins_anew_after_the_28th()
    {
        Load(("daily_data", "{'r':{'d':27,'0':999}}"));
        var calendar = User.Daily.Rollup;
        NextDay();
        Assert.That(calendar.RuneRandomId, Is.EqualTo(999));
        Assert.That(calendar.Claim(26), Is.False);
        Assert.That(calendar.Claim(28), Is.False);
        Assert.That(calendar.Claim(27));
        Reload();
        Assert.That(calendar.CheckReceived(27));
        Assert.That(calendar.Claim(27), Is.False);
        Assert.That(calendar.Claim(28), Is.False);

        NextDay();
        var kind = calendar.RuneRandomId;
        Reload();

        Assert.That(kind, Is.InRange(0, 998));
        Assert.That(Stored("daily_data"), Does.Contain($"\"r\":{{\"d\":0,\"r\":false,\"0\":{kind}}}"));
    }
}
