namespace Lampway;

/// <summary>What the rune tab should do next. Sent by the part that the player has clicked.</summary>
public enum RuneCallbackType
{
    Menu = 0,
    Compose = 1,
    Enhance = 2,
    Sell = 3,
    Equip = 4,
    UnEquip = 5,
    Exit = 6,
    ComposeComplete = 7,
    EnhanceComplete = 8,
    SellComplete = 9,
    UnEquipOtherSet = 10,
}

/// <summary>A sheet of the rune tab, which covers the hero. Offers something to do with one rune, or with many.</summary>
public abstract class RuneContentUI : Component
{
    protected RuneItem? Data { get; private set; }
    protected int HeroId { get; private set; }

    /// <summary>Tells the rune tab what to do next, and with which rune.</summary>
    protected Action<RuneCallbackType, RuneItem?> Callback { get; private set; } = (_, _) => { };

    /// <summary>Shows this rune, or updates it.</summary>
    public virtual void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        Data = data;
        Callback = callback;
        HeroId = heroId;
    }

    /// <summary>Called by the back button of the sheet.</summary>
    public void OnClickExit() => Callback(RuneCallbackType.Exit, Data);
}
