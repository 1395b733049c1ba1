namespace Lampway;

/// <summary>Tells the battle's camera how far its map reaches, and how near the player may come.</summary>
public class SetupCameraMap : Component
{
    public MapPlan plan = null!;
    public Sprite painting = null!;

    /// <summary>Half the view's height in world units, when it is nearest.</summary>
    public float minOrtho = 3.6f;

    public override void Created()
    {
        if (!CameraController.IsNull)
            CameraController.Instance.Setup(minOrtho, plan.Field, painting.picture!.Size.X / Screen.UnitsPerWorldUnit);
    }
}
