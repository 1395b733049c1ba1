namespace Lampway;

/// <summary>Decides which runes the rune bag shows. A new filter lets all of them pass.</summary>
public class RuneSortTypeData
{
    const int Any = -1;

    /// <summary>The stars that a rune needs, counted from 0. Negative if any number passes.</summary>
    public int Star { get; private set; } = Any;

    /// <summary>The level that a rune needs. Negative if any level passes.</summary>
    public int Level { get; private set; } = Any;

    /// <summary>The kind that a rune needs. <see cref="RuneType.None"/> if any kind passes.</summary>
    public RuneType RuneType { get; private set; } = RuneType.None;

    public void Clear()
    {
        Star = Any;
        Level = Any;
        RuneType = RuneType.None;
    }

    /// <summary>Lets only runes with this many stars pass, whatever their kind.</summary>
    public void SetSortByStar(int star)
    {
        Clear();
        Star = star;
    }

    /// <summary>Lets only runes of this kind pass, whatever their stars.</summary>
    public void SetSortByRuneType(RuneType runeType)
    {
        Clear();
        RuneType = runeType;
    }

    /// <summary>True if the rune passes.</summary>
    public bool CheckConditionSort(RuneItem? data) =>
        data != null
        && (RuneType == RuneType.None || RuneType == data.RuneType)
        && (Star < 0 || Star == data.Star)
        && (Level < 0 || Level == data.Level);
}
