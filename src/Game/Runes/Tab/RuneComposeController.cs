using static Lampway.RuneCallbackType;

namespace Lampway;

/// <summary>Opens one sheet of the rune tab at a time, and reacts to what the player does there.</summary>
public class RuneComposeController : Component
{
    public RuneMenuContent menu = null!;
    public RuneComposeContent compose = null!;
    public RuneEnhanceContent enhance = null!;
    public RuneSellRunesContent sell = null!;
    public RuneListItem runeContent = null!;

    int _heroId;

    public bool IsSelling => sell.Node.Active;

    IEnumerable<RuneContentUI> Sheets => [menu, compose, enhance, sell];

    /// <summary>Another hero, or the same anew: the sheets close, and he is seen again.</summary>
    public void SetData(int heroId)
    {
        _heroId = heroId;
        Open(null, null);
    }

    public void SetData(RuneCallbackType action, RuneItem? rune) => Open(action switch
    {
        Menu => menu,
        RuneCallbackType.Compose => compose,
        Enhance or EnhanceComplete => enhance,
        Sell => sell,
        _ => null,
    }, rune);

    void Open(RuneContentUI? sheet, RuneItem? rune)
    {
        foreach (var it in Sheets)
            it.Node.Active = it == sheet;
        sheet?.SetData(rune, SetData, _heroId);
    }
}
