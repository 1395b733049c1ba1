/*
 * Shows that disposing of the world first runs the thousand jobs in the queue, and that a later
 * one fails when waited for and is not run.
 */
namespace Runtime.Tests;

public class DiskQueueTests : WorldTest
{
    [Test]
    public void All_is_written_before_the_world_has_ended_and_nothing_afterwards()
    {
        var written = 0;
        for (var i = 0; i < 1000; i++)
            World.Disk.Do(() => written++, "");

        World.Dispose();

        Assert.That(written, Is.EqualTo(1000));
        Assert.That(() => World.Disk.Do(() => written++, "").Wait(), Throws.Exception);
        Assert.That(written, Is.EqualTo(1000));
    }
}
