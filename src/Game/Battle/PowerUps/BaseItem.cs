namespace Lampway.Item;

/// <summary>A kind of power-up that the player can use in a battle, and what it does at the place that they tap.</summary>
public abstract class BaseItem : Component
{
    /// <summary>The power-up's <see cref="PowerType"/>.</summary>
    public int id;
    public Picture myIcon = null!;

    public string myName { get; private set; } = "";

    /// <summary>The length of the cooldown that each use starts, in seconds.</summary>
    public float cooldown { get; private set; }

    /// <summary>The radius of the circle that is shown while the player aims the power-up, in world units.</summary>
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
