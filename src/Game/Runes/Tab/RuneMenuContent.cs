namespace Lampway;

/// <summary>What one rune gives, and what can be done with it.</summary>
public class RuneMenuContent : RuneContentUI
{
    public Text title = null!;

    public void OnClickExit() => Callback(RuneCallbackType.Exit, Data);
}
