namespace Lampway;

/// <summary>Chimes and sparks as the stars of a victory light up. The panel's animation says when.</summary>
public class SoundStarVictory : Component
{
    const int StarBurst = 0, VictoryBurst = 1;

    public EffectPlayer effects = null!;

    /// <summary>The stars; only those that were earned are active.</summary>
    public List<Node> listStart = [];

    /// <summary>Where the victory bursts come.</summary>
    public List<Node> listEfxVictory = [];

    /// <summary>For the second star and those after it, each higher. A star that has none chimes like the first.</summary>
    public List<SoundClip> risingChimes = [];

    [Kept] public Action? ShowEffecGemCallback { get; set; }

    public void PlaySoundStar(int i)
    {
        if (listStart.ElementAtOrDefault(i) is not { ActiveInTree: true } star)
            return;

        if (risingChimes.ElementAtOrDefault(i - 1) is { } chime)
            SoundManager.Instance.PlaySound(chime);
        else
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.STAR);
        effects.Show(StarBurst, star.WorldPosition);
    }

    /// <summary>A routine that shows one burst a frame.</summary>
    public IEnumerable<Wait> IShowEffectVictory()
    {
        foreach (var place in listEfxVictory)
        {
            effects.Show(VictoryBurst, place.WorldPosition);
            yield return Wait.EndOfTick;
        }
    }

    [Kept] public void ShowEffectGem() => ShowEffecGemCallback?.Invoke();
}
