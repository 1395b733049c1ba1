namespace Lampway;

/// <summary>One picture of the ending: what the camera shows, what happens there, and the line of text below, if there is one.</summary>
public class RoadPicture : Component
{
    /// <summary>The point in the world at the middle of the camera's view, when the camera starts to move and when it stops.</summary>
    public Vector2 from, to;

    /// <summary>Half the height of the camera's view, in world units, when the camera starts to move and when it stops.</summary>
    public float fromHeight, toHeight;

    public float seconds;

    /// <summary>The text key of the line below the picture. Empty if there is none.</summary>
    public string text = "";

    /// <summary>How many seconds the picture is shown before the line below it appears.</summary>
    public float textAfter;

    public Cutscene? deeds;

    public void Show(Camera view)
    {
        Node.Active = true;
        deeds?.Play();
        World.Tweens.Stop(view);
        World.Tweens.Run(view, seconds, part =>
        {
            view.Node.WorldPosition = new(Vector2.Lerp(from, to, part), view.Node.WorldPosition.Z);
            view.halfHeight = float.Lerp(fromHeight, toHeight, part);
        }).Ease(Ease.InOutSine);
    }
}
