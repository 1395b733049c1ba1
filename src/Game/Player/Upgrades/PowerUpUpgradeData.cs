namespace Lampway;

/// <summary>One node of the tree that nightmare stars open for a power-up.</summary>
public abstract class PowerUpUpgradeData : UpgradeEffectData
{
    /// <summary>Writes the node into the record of its own power-up. It adds up, so the record must be fresh from its table.</summary>
    public abstract void ApplyUpgrade(PowerUpItemData baseData, int level);
}

/// <summary>A node of the power-up whose record is <typeparamref name="TItem"/>; <typeparamref name="TKind"/> names its five nodes in order.</summary>
public abstract class PowerUpUpgradeData<TKind, TItem>(Row row) : PowerUpUpgradeData where TKind : struct, Enum where TItem : PowerUpItemData
{
    public readonly TKind type = row.Enum<TKind>("type");

    public sealed override void ApplyUpgrade(PowerUpItemData baseData, int level)
    {
        if (level > 0)
            Apply((TItem)baseData, values => values.Node == Convert.ToInt32(type) ? values.At(level) : 0);
    }

    /// <param name="gain">What this node gives of those values: nothing, if they are another node's.</param>
    protected abstract void Apply(TItem item, Func<NodeValues, float> gain);
}
