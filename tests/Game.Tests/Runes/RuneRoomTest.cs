namespace Lampway.Tests;

/// <summary>Base of tests in the hero room's tab for runes.</summary>
public abstract class RuneRoomTest : ProfileTest
{
    protected static RuneData Bag => User.Accessories.RuneData;

    protected void EnterRuneTab()
    {
        SceneManager.Instance.PopUp(SceneNameConstants.HERO_ROOM);
        Player.Step(1);
        Player.Screen.Tap("runesTab");
        Player.Step(1);
    }

    protected void OpenSheet(RuneCallbackType sheet, RuneItem rune)
    {
        EnterRuneTab();
        Player.Find<RuneComposeController>("runes").SetData(sheet, rune);
        Player.Step(.2f);
    }
}
