namespace Lampway;

/// <summary>One picture of the ending: a landscape, its figures and what they do. The camera moves through it.</summary>
public class RoadPicture : Component
{
    /// <summary>The middle of the camera's view at the start and at the end, and half the view's height.</summary>
    public Vector2 from, to;
    public float fromHeight, toHeight;

    public float seconds;

    /// <summary>The text key of the line below the picture, and the seconds before that appears.</summary>
    public string text = "";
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
