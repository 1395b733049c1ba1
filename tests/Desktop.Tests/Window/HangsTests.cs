namespace Lampway.Desktop.Tests;

public sealed class HangsTests
{
    [Test]
    public void A_slow_machine_tells_it_now_and_then_and_a_real_hang_at_once()
    {
        var hangs = new Hangs();
        var told = new List<int>();
        for (var second = 0; second < 30; second++)
        {
            if (hangs.IsNews(second == 14 ? .8 : .15, second))
                told.Add(second);
        }

        Assert.That(told, Is.EqualTo(new[] { 0, 10, 14, 24 }));
        Assert.That(hangs.IsNews(.02, 100), Is.False);
    }
}
