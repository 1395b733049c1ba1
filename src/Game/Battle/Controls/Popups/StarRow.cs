namespace Lampway;

/// <summary>The stars of a victory, which fall into their sockets one after another.</summary>
public class StarRow : Component
{
    const float FallSeconds = .22f, RestSeconds = .16f, FallsFromScale = 2.6f;

    /// <summary>Its chime would drown in the fanfare.</summary>
    const float FirstSeconds = 2 - FallSeconds;

    public SoundStarVictory chimes = null!;

    /// <summary>A star of each difficulty.</summary>
    public List<Picture> looks = [];

    public void Clear() => chimes.listStart.ForEach(star => star.Active = false);

    public void ShowStar(int count, DifficultyType difficulty) => Run(Fall(count, looks[(int)difficulty]));

    IEnumerable<Wait> Fall(int count, Picture look)
    {
        yield return Wait.RealSeconds(FirstSeconds);
        foreach (var (place, star) in chimes.listStart.Take(count).Index())
        {
            var image = star.Get<Image>()!;
            (image.picture, star.Active) = (look, true);
            World.Tweens.Run(star, FallSeconds, done => Show(image, done * done)).RealTime();
            Show(image, 0);
            yield return Wait.RealSeconds(FallSeconds);
            chimes.PlaySoundStar(place);
            yield return Wait.RealSeconds(RestSeconds);
        }
        Run(chimes.IShowEffectVictory());
    }

    static void Show(Image star, float fallen) =>
        (star.Node.Scale, star.color) = (new Vector2(float.Lerp(FallsFromScale, 1, fallen)), Color.White with { A = Math.Min(4 * fallen, 1) });
}
