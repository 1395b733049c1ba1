namespace Lampway;

/// <summary>Runes are chosen in the bag, and sold together.</summary>
public class RuneSellRunesContent : RuneContentUI
{
    public Text title = null!;

    public void OnClickExit() => Callback(RuneCallbackType.Exit, Data);
}
