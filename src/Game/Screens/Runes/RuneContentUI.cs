namespace Lampway;

/// <summary>What the player has done in the hero room's rune tab, or which of its sheets they want to open.</summary>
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

/// <summary>A sheet of the hero room's rune tab, in front of the hero's picture. Offers something to do with one rune, or with many.</summary>
public abstract class RuneContentUI : Component
{
    protected RuneItem? Data { get; private set; }
    protected int HeroId { get; private set; }

    /// <summary>Tells the rune tab what the player has done or wants to do.</summary>
    protected Action<RuneCallbackType, RuneItem?> Callback { get; private set; } = (_, _) => { };

    /// <summary>Shows this rune in the sheet, or updates it. Null if the player starts to sell runes and hasn't chosen any.</summary>
    public virtual void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        Data = data;
        Callback = callback;
        HeroId = heroId;
    }

    /// <summary>Called by the sheet's back button. From fusing or enhancing, leads to the rune's main sheet. Otherwise closes the sheet.</summary>
    public void OnClickExit() => Callback(RuneCallbackType.Exit, Data);
}
