namespace Lampway;

/// <summary>A node in the upgrade tree of a power-up. Gold stars open it, which are won on nightmare.</summary>
public abstract class PowerUpUpgradeData : UpgradeEffectData
{
    /// <summary>Adds the node's values to the power-up's record. Load the record from its table first, or they are added twice.</summary>
    public abstract void ApplyUpgrade(PowerUpItemData baseData, int level);
}

/// <summary>A node in the upgrade tree of a certain power-up.</summary>
/// <typeparam name="TKind">Names the five nodes of the tree, in their order.</typeparam>
/// <typeparam name="TItem">The power-up's record.</typeparam>
public abstract class PowerUpUpgradeData<TKind, TItem>(Row row) : PowerUpUpgradeData where TKind : struct, Enum where TItem : PowerUpItemData
{
    public readonly TKind type = row.Enum<TKind>("type");

    public sealed override void ApplyUpgrade(PowerUpItemData baseData, int level)
    {
        if (level > 0)
            Apply((TItem)baseData, values => values.Node == Convert.ToInt32(type) ? values.At(level) : 0);
    }

    /// <summary>Adds what the node gives to the power-up's values.</summary>
    /// <param name="gain">Returns what the node gives in a column of its table; 0 if the column belongs to another node.</param>
    protected abstract void Apply(TItem item, Func<NodeValues, float> gain);
}
