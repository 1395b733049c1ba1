/*
 * Checks that asking for EventDispatcher makes one, while asking for an absent MapController
 * throws and leaves none behind.
 */
namespace Lampway.Tests;

public class SingletonTests : GameTest
{
    [Test]
    public void Only_what_needs_no_file_is_made_when_it_is_first_asked_for()
    {
        Assert.That(EventDispatcher.Instance.Exists());
        Assert.That(() => MapController.Instance, Throws.InvalidOperationException.With.Message.StartsWith("There is no MapController"));
        Assert.That(World.First<MapController>(), Is.Null);
    }
}
