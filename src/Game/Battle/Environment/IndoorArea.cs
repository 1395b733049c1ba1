namespace Lampway;

/// <summary>The ground under a roof. Units there can't be shot at, and enemies there can't shoot. Melee and area attacks work as usual.</summary>
public class IndoorArea : Component
{
    /// <summary>The tint of units under the roof, which shows the player who is safe from shots.</summary>
    static readonly Color Shade = new(.78f, .66f, .75f);

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        unit.SetLayer(unit is BaseEnemy ? LayerConstants.IGNORE_RAYCAST : LayerConstants.ALLY_INDOORS);
        unit.Light = Shade;
    }

    /// <summary>Moves a unit that leaves back to its usual layer. One that is dead or hidden stays unnoticed.</summary>
    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        unit.Light = Color.White;
        if (unit.Node.Layer is LayerConstants.IGNORE_RAYCAST or LayerConstants.ALLY_INDOORS)
            unit.SetLayer(unit is BaseEnemy ? LayerConstants.ENEMY : LayerConstants.ALLY);
    }
}
