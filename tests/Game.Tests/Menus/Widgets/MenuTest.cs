namespace Lampway.Tests;

/// <summary>A screen of the test's own, called desk.</summary>
public abstract class MenuTest : GameTest
{
    protected abstract string Desk { get; }

    protected override ContentFiles Files => Startup.Files.With(("screens/desk.xml", Desk));

    [SetUp]
    public void OpenDesk()
    {
        StartServices();
        SceneManager.Instance.Screen("desk");
        Settle();
    }
}
