namespace Lampway;

/// <summary>The glow behind a rune, which becomes stronger with every fifth level.</summary>
public class RuneGlow : Component
{
    public const int LevelsOfLook = 5;

    public Sprite glow = null!;

    public List<Picture> looks = [];

    public void SetData(RuneItem rune)
    {
        var look = Math.Min(rune.Level / LevelsOfLook, looks.Count);
        glow.Node.Active = look > 0;
        if (look > 0)
            glow.picture = looks[look - 1];
    }
}
