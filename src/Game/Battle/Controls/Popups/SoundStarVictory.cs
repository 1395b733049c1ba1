namespace Lampway;

/// <summary>Plays a sound and sparks for each star of a victory, when <see cref="StarRow"/> lets it land.</summary>
public class SoundStarVictory : Component
{
    const int StarBurst = 0, VictoryBurst = 1;

    public EffectPlayer effects = null!;

    /// <summary>The stars, from the first to the last. One that wasn't earned stays inactive.</summary>
    public List<Node> listStart = [];

    /// <summary>The places where particles burst when all stars of a victory have landed.</summary>
    public List<Node> listEfxVictory = [];

    /// <summary>The sounds of the second star and the following ones, each higher than the last. A star without its own sounds like the first.</summary>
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

    /// <summary>A routine that shows the bursts of particles after a victory. Players see them all at once.</summary>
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
