namespace Lampway;

/// <summary>Tells the battle's camera how large the map is, and how far the player can zoom in.</summary>
public class SetupCameraMap : Component
{
    public MapPlan plan = null!;
    public Sprite painting = null!;

    /// <summary>Half the height of the view when the player has zoomed in fully, in world units.</summary>
    public float minOrtho = 3.6f;

    public override void Created()
    {
        if (!CameraController.IsNull)
            CameraController.Instance.Setup(minOrtho, plan.Field, painting.picture!.Size.X / Screen.UnitsPerWorldUnit);
    }
}
