namespace Lampway;

/// <summary>The ground under a roof. No shooter sees who is there, and no enemy shoots from there; blows and blasts reach him as ever.</summary>
public class IndoorArea : Component
{
    /// <summary>Who is safe from shots is seen at a glance.</summary>
    static readonly Color Shade = new(.78f, .66f, .75f);

    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        unit.SetLayer(unit is BaseEnemy ? LayerConstants.IGNORE_RAYCAST : LayerConstants.ALLY_INDOORS);
        unit.Light = Shade;
    }

    /// <summary>Who has died or is hidden has left too, and stays unnoticed.</summary>
    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is not { isDead: false } unit)
            return;

        unit.Light = Color.White;
        if (unit.Node.Layer is LayerConstants.IGNORE_RAYCAST or LayerConstants.ALLY_INDOORS)
            unit.SetLayer(unit is BaseEnemy ? LayerConstants.ENEMY : LayerConstants.ALLY);
    }
}
