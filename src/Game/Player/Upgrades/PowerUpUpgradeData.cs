namespace Lampway;

/// <summary>A node in the upgrade tree of a power-up. The player opens it with nightmare's stars.</summary>
public abstract class PowerUpUpgradeData : UpgradeEffectData
{
    /// <summary>Adds the node's values to the power-up's record. Load the record from its table first, or they are added twice.</summary>
    public abstract void ApplyUpgrade(PowerUpItemData baseData, int level);
}

/// <summary>A node for the power-up with the record <typeparamref name="TItem"/>. <typeparamref name="TKind"/> names the five nodes in their order.</summary>
public abstract class PowerUpUpgradeData<TKind, TItem>(Row row) : PowerUpUpgradeData where TKind : struct, Enum where TItem : PowerUpItemData
{
    public readonly TKind type = row.Enum<TKind>("type");

    public sealed override void ApplyUpgrade(PowerUpItemData baseData, int level)
    {
        if (level > 0)
            Apply((TItem)baseData, values => values.Node == Convert.ToInt32(type) ? values.At(level) : 0);
    }

    /// <param name="gain">Returns what this node adds for some values; 0 if they belong to another node.</param>
    protected abstract void Apply(TItem item, Func<NodeValues, float> gain);
}
