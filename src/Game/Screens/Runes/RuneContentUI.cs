namespace Lampway;

/// <summary>What the player wants next of the rune tab, told by whichever part of it he has pressed.</summary>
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

/// <summary>A sheet of the rune tab, which covers the hero: what can be done with one rune, or with many.</summary>
public abstract class RuneContentUI : Component
{
    protected RuneItem? Data { get; private set; }
    protected int HeroId { get; private set; }

    /// <summary>Tells the tab what comes next, and with which rune.</summary>
    protected Action<RuneCallbackType, RuneItem?> Callback { get; private set; } = (_, _) => { };

    /// <summary>Shows that rune anew.</summary>
    public virtual void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        Data = data;
        Callback = callback;
        HeroId = heroId;
    }

    /// <summary>The way back, which every sheet has.</summary>
    public void OnClickExit() => Callback(RuneCallbackType.Exit, Data);
}
