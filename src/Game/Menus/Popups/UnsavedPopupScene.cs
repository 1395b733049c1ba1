namespace Lampway;

/// <summary>Asks before quitting if the latest progress couldn't be saved. Closing it returns to the game.</summary>
public class UnsavedPopupScene : SceneController
{
    public Text messageLb = null!;

    public override void OnSet(object? data) => messageLb.key = LocalizeKey.SAVE_UNSAVED;

    public void OnClickSave()
    {
        if (World.Settings.Save())
            World.Host.Device.Quit();
        else
            messageLb.key = LocalizeKey.SAVE_STILL_FAILING;
    }

    public void OnClickQuit() => SavedGameWatch.Instance.QuitUnsaved();
}
