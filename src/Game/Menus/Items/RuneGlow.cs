namespace Lampway;

/// <summary>The light behind a rune, which grows with every step that was enhanced.</summary>
public class RuneGlow : Component
{
    public Sprite glow = null!;

    /// <summary>By the steps that were made.</summary>
    public List<Picture> looks = [];

    public void SetData(RuneItem rune)
    {
        var step = Math.Min(rune.Level / ConfigStatics.RUNE_LEVELS_OF_STEP, looks.Count);
        glow.Node.Active = step > 0;
        if (step > 0)
            glow.picture = looks[step - 1];
    }
}
