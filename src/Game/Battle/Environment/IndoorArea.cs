namespace Lampway;

/// <summary>The ground under a roof. Most shooters don't notice units there, and enemies there don't look for targets to shoot at.</summary>
public class IndoorArea : Component
{
    /// <summary>The tint of units while they are under the roof.</summary>
    static readonly Color Shade = new(.78f, .66f, .75f);

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        unit.SetLayer(unit is BaseEnemy ? LayerConstants.IGNORE_RAYCAST : LayerConstants.ALLY_INDOORS);
        unit.Light = Shade;
    }

    /// <summary>Lets shooters notice a unit again when it leaves, unless it is dead or hidden.</summary>
    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        unit.Light = Color.White;
        if (unit.Node.Layer is LayerConstants.IGNORE_RAYCAST or LayerConstants.ALLY_INDOORS)
            unit.SetLayer(unit is BaseEnemy ? LayerConstants.ENEMY : LayerConstants.ALLY);
    }
}
