namespace Lampway.Item;

/// <summary>A power-up in the bag, and what it does at the place that the player taps.</summary>
public abstract class BaseItem : Component
{
    /// <summary>The power-up's <see cref="PowerType"/>.</summary>
    public int id;
    public Picture myIcon = null!;

    public string myName { get; private set; } = "";

    /// <summary>The seconds between two uses.</summary>
    public float cooldown { get; private set; }

    /// <summary>How far round the tapped place the power-up works, in world units. The default only marks that place.</summary>
    public virtual float Reach => .5f;

    /// <summary>The sensor layer that notices the units for which the power-up is meant.</summary>
    public virtual int Notices => LayerConstants.ENEMY_ONLY;

    /// <summary>Takes the numbers from the power-up's record, which already includes the player's upgrades.</summary>
    public virtual void SetData(PowerUpItemData? data)
    {
        if (data != null)
        {
            cooldown = data.Cooldown;
            myName = data.MyName;
        }
    }

    /// <summary>Uses the power-up at that place of the map.</summary>
    public abstract void Init(Vector3 position);
}

/// <summary>A power-up with a type of record of its own.</summary>
public abstract class BaseItem<T> : BaseItem where T : PowerUpItemData
{
    protected T? data { get; private set; }

    public override void SetData(PowerUpItemData? data)
    {
        base.SetData(data);
        this.data = data as T;
    }
}
