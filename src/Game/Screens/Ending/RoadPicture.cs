namespace Lampway;

/// <summary>One picture of the ending: a country, those who are there, and what they do. The view moves through it from one place to another.</summary>
public class RoadPicture : Component
{
    /// <summary>The middle of the view at the beginning and at the end, and how far it reaches up from there.</summary>
    public Vector2 from, to;
    public float fromHeight, toHeight;

    public float seconds;

    /// <summary>The key of the line under it, and after how many seconds that comes.</summary>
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
