namespace Lampway.Item;

/// <summary>A power-up in the bag, and what it does at the place that the player taps.</summary>
public abstract class BaseItem : Component
{
    /// <summary>Its <see cref="PowerType"/>.</summary>
    public int id;
    public Picture myIcon = null!;

    public string myName { get; private set; } = "";

    /// <summary>Seconds between two uses.</summary>
    public float cooldown { get; private set; }

    /// <summary>World units round the tapped place. Without a reach of its own it only shows where that is.</summary>
    public virtual float Reach => .5f;

    /// <summary>The layer from which those are noticed whom it is meant for.</summary>
    public virtual int Notices => LayerConstants.ENEMY_ONLY;

    /// <summary>The player's upgrades are in its record already.</summary>
    public virtual void SetData(PowerUpItemData? data)
    {
        if (data != null)
        {
            cooldown = data.Cooldown;
            myName = data.MyName;
        }
    }

    /// <summary>It is used at that place of the map.</summary>
    public abstract void Init(Vector3 position);
}

/// <summary>The same with a record of its own.</summary>
public abstract class BaseItem<T> : BaseItem where T : PowerUpItemData
{
    protected T? data { get; private set; }

    public override void SetData(PowerUpItemData? data)
    {
        base.SetData(data);
        this.data = data as T;
    }
}
