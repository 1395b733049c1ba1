namespace Lampway;

/// <summary>The ground under a roof. No shooter sees who is there, and no enemy shoots from there; blows and blasts reach him as ever. Flyers stay above.</summary>
public class IndoorArea : Component
{
    public override void Touched(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false } unit && !unit.IsType(UnitType.FLY))
            unit.SetLayer(unit is BaseEnemy ? LayerConstants.IGNORE_RAYCAST : LayerConstants.ALLY_INDOORS);
    }

    /// <summary>Who has died or is hidden has left too, and stays unnoticed.</summary>
    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) is { isDead: false, Node.Layer: LayerConstants.IGNORE_RAYCAST or LayerConstants.ALLY_INDOORS } unit)
            unit.SetLayer(unit is BaseEnemy ? LayerConstants.ENEMY : LayerConstants.ALLY);
    }
}
