namespace Lampway;

/// <summary>The light behind a rune, which grows with every fifth level.</summary>
public class RuneGlow : Component
{
    const int LevelsApart = 5;

    public Sprite glow = null!;

    /// <summary>By how many times the levels were reached.</summary>
    public List<Picture> looks = [];

    public void SetData(RuneItem rune)
    {
        var step = Math.Min(rune.Level / LevelsApart, looks.Count);
        glow.Node.Active = step > 0;
        if (step > 0)
            glow.picture = looks[step - 1];
    }

    /// <summary>It has just grown.</summary>
    public static bool IsReachedBy(RuneItem rune) => rune.Level > 0 && rune.Level % LevelsApart == 0;
}
