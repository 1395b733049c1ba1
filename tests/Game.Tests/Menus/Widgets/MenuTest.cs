namespace Lampway.Tests;

/// <summary>Base of tests that write a screen of their own, named "desk".</summary>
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
