namespace Lampway;

/// <summary>Three runes alike become one with a star more.</summary>
public class RuneComposeContent : RuneContentUI
{
    public Text title = null!;

    public void OnClickExit() => Callback(RuneCallbackType.Exit, Data);
}
