namespace Lampway;

/// <summary>
/// Shows an advertisement, never the same twice in a row. The opener's callback learns whether it was watched to its end; one without a parameter
/// makes it an interstitial, which has no reward.
/// </summary>
public class SponsorScene : SceneController
{
    const float SecondsOfRest = 1.2f;   // how long an advert's last picture stays, unless the player clicks
    const float MusicDecibels = -14;    // the level of the game's music during the film, which has its own tune; 0 is the usual level

    public List<Advert> films = [];
    public Node stage = null!;
    public Image progress = null!;

    /// <summary>`watching`: what is shown over the film until the reward is earned; `earned`: what is shown after that.</summary>
    public Node watching = null!, earned = null!;

    /// <summary>The part of <see cref="watching"/> that tells of a reward.</summary>
    public Node promise = null!;

    Action<ShowAdsResult>? _ended;
    Node? _film;
    Routine _closing;

    public override void OnSet(object? data)
    {
        SceneManager.Instance.HideLoading();
        World.Sound.IsPopupOpen = false;   // otherwise the film's sounds would be turned down like those of a covered battle
        SoundManager.Instance.SetMusicLevel(MusicDecibels);

        var closed = data as Action;
        _ended = closed == null ? data as Action<ShowAdsResult> : _ => closed();
        promise.Active = closed == null;
        _film = NextFilm().Node.Copy(stage);
        ShowEarned(false);
        progress.fill = 0;
        progress.FillTo(1, _film.Get<Advert>()!.Seconds).RealTime().OnDone(End);
    }

    public override void OnHide()
    {
        SoundManager.Instance.SetMusicLevel(SoundManager.MAX_VOLUME);
        World.Tweens.Stop(progress);
        _closing.Stop();
        Interlocked.Exchange(ref _ended, null)?.Invoke(earned.Active ? ShowAdsResult.FINISHED : ShowAdsResult.SKIPPED);
    }

    public override void Deactivated()
    {
        _film?.Destroy();
        _film = null;
    }

    void End()
    {
        ShowEarned(promise.Active);
        _closing = Run(CloseAfterRest());
    }

    void ShowEarned(bool isEarned)
    {
        watching.Active = !isEarned;
        earned.Active = isEarned;
    }

    IEnumerable<Wait> CloseAfterRest()
    {
        yield return Wait.RealSeconds(SecondsOfRest);
        Close();
    }

    /// <summary>Chooses at random one of the films that haven't been shown yet. Once all have been, begins again with any but the last.</summary>
    Advert NextFilm()
    {
        var seen = World.Settings.Get(PlayerPrefsConstants.ADVERTS_SEEN, "").Split(' ').ToList();
        if (films.TrueForAll(film => seen.Contains(film.Node.Name)))
            seen = seen.TakeLast(1).ToList();

        var others = films.FindAll(film => !seen.Contains(film.Node.Name));
        var next = others[World.Looks.Next(others.Count)];
        World.Settings.Set(PlayerPrefsConstants.ADVERTS_SEEN, string.Join(' ', seen.Append(next.Node.Name)));
        return next;
    }
}
