namespace Lampway;

/// <summary>Tells the player of achievements as he reaches them, without stopping him.</summary>
public class AchievementNotice : RootService<AchievementNotice>
{
    const float BreathSeconds = .5f, Seconds = 4, LeastSeconds = 1.5f, FadeInSeconds = .25f, FadeOutSeconds = .35f;

    public Group plate = null!;
    public Image medal = null!;
    public Text caption = null!, about = null!;
    public SoundClip reached = null!;

    readonly List<string> _news = [];
    Routine _telling;

    /// <summary>The player looks at the map, the battle or its result, and at nothing that wants an answer.</summary>
    static bool IsCalm
    {
        get
        {
            var scenes = SceneManager.Instance;
            var front = scenes.GetCurrentScreen();
            return !LoadingBar.Instance.isLoading && !scenes.IsBusy && front is not SceneNameConstants.MAIN_MENU
                && (front is SceneNameConstants.REWARD_POPUP or SceneNameConstants.TOURNAMENT_RESULT || !scenes.IsShieldActive(0));
        }
    }

    /// <summary>What the one before has reached isn't news to the next.</summary>
    public override void Started() => SocialManager.Instance.Achievements.PlayerChanged += _news.Clear;

    public void Tell(string id)
    {
        _news.Add(id);
        if (!_telling.IsRunning)
            _telling = Run(TellAll());
    }

    IEnumerable<Wait> TellAll()
    {
        while (_news.Count > 0)
        {
            // Twice in a row, since what opens by itself comes a moment after its screen.
            for (var calm = 0; calm < 2; calm = IsCalm ? calm + 1 : 0)
                yield return Wait.RealSeconds(BreathSeconds);
            if (_news.Count == 0)
                yield break;

            Show();
            yield return Wait.RealSeconds(LeastSeconds);
            yield return Patience.Until(() => !IsCalm, Seconds - LeastSeconds);   // it would lie over what has been opened since
            plate.FadeTo(0, FadeOutSeconds).RealTime();
            yield return Wait.RealSeconds(FadeOutSeconds);
            plate.Node.Active = false;
        }
    }

    /// <summary>What came together is told together: a long career would else bring one after the other.</summary>
    void Show()
    {
        medal.picture = BaseData.Instance.GetImageFromResources(PathUtils.AchievementIcon(_news[^1]));
        caption.key = LocalizeKey.ACHIEVEMENT_NAME + _news[^1];
        about.text = _news.Count == 1 ? LocalizeUtils.GetText(LocalizeKey.ACHIEVEMENT_NEW) : LocalizeUtils.GetFormattedText(LocalizeKey.ACHIEVEMENTS_NEW, _news.Count);
        _news.Clear();
        plate.Node.Active = true;
        plate.FadeTo(1, FadeInSeconds).RealTime();
        SoundManager.Instance.PlaySound(reached);
    }
}
