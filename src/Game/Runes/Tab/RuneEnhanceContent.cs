namespace Lampway;

/// <summary>Tries to raise a rune by a level.</summary>
public class RuneEnhanceContent : RuneContentUI
{
    public Text title = null!;

    public void OnClickExit() => Callback(RuneCallbackType.Exit, Data);
}
