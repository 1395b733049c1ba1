namespace Lampway;

/// <summary>Tells the player of achievements as he reaches them, and what money is for as the first of its kind falls into his purse, without stopping him.</summary>
public class NewsStrip : RootService<NewsStrip>
{
    const float BreathSeconds = .5f, LeastSeconds = 1.5f, FadeInSeconds = .25f, FadeOutSeconds = .35f;

    /// <summary>As long as each is shown.</summary>
    const float MedalSeconds = 4, MoneySeconds = 8;

    /// <summary>Several kinds of money come with one victory. Nobody remembers more than one at a time.</summary>
    const float SecondsBetweenMoney = 40;

    public NewsPlate medal = null!, money = null!;
    public SoundClip reached = null!;

    readonly List<string> _medals = [];
    Routine _telling;
    double _moneyAgainAt;

    /// <summary>The player looks at the map or a battle, and at nothing that wants an answer. A result has its own heroes where the strip would be.</summary>
    static bool IsCalm
    {
        get
        {
            var scenes = SceneManager.Instance;
            return !LoadingBar.Instance.isLoading && !scenes.IsBusy && Front is not SceneNameConstants.MAIN_MENU && !scenes.IsShieldActive(0)
                && !TutorialManager.Instance.IsRunning && FindingObjects.WorldMap is not { arrival.IsLessonNear: true };
        }
    }

    static bool IsAtMap => Front == SceneNameConstants.WORLD_MAP;

    static string Front => SceneManager.Instance.GetCurrentScreen();

    static TutorialData Known => BaseUser.Instance.TutorialData;

    /// <summary>Nobody reads about money while he fights, counts his stars, or has something to do in a room.</summary>
    bool IsTimeForMoney => Known.NextToExplain() != null && World.Clock.RealNow >= _moneyAgainAt && IsAtMap;

    public override void Created()
    {
        base.Created();
        EventManager.OnAchievement += Tell;
        EventManager.OnItemChange += TellOf;
    }

    /// <summary>What the one before has reached isn't news to the next.</summary>
    public override void Started() => SocialManager.Instance.Achievements.PlayerChanged += _medals.Clear;

    public override void Destroyed()
    {
        base.Destroyed();
        EventManager.OnAchievement -= Tell;
        EventManager.OnItemChange -= TellOf;
    }

    void Tell(string achievement)
    {
        _medals.Add(achievement);
        Begin();
    }

    /// <summary>Energy comes back by itself, so that is worth a word only once some is missing.</summary>
    void TellOf(BaseItem money)
    {
        if (!TutorialData.IsExplained(money.ItemType) || Known.Knows(money.ItemType) || money is { ItemType: ItemType.CampaignEnergy, Quantity: > 0 })
            return;

        Known.NoteFirst(money.ItemType);
        Begin();
    }

    /// <summary>Something may also wait from the last time that the game was played.</summary>
    public void Begin()
    {
        if (!_telling.IsRunning)
            _telling = Run(TellAll());
    }

    IEnumerable<Wait> TellAll()
    {
        while (_medals.Count > 0 || Known.NextToExplain() != null)
        {
            // Twice in a row, since what opens by itself comes a moment after its screen.
            for (var calm = 0; calm < 2; calm = IsCalm && (_medals.Count > 0 || IsTimeForMoney) ? calm + 1 : 0)
                yield return Wait.RealSeconds(BreathSeconds);

            if (_medals.Count > 0)
                yield return Wait.For(Run(Show(medal, ShowMedals, static () => IsCalm, MedalSeconds)));
            else if (Known.NextToExplain() is { } next)
                yield return Wait.For(Run(Show(money, () => ShowMoney(next), static () => IsCalm && IsAtMap, MoneySeconds)));
        }
    }

    IEnumerable<Wait> Show(NewsPlate plate, Action fill, Func<bool> fits, float seconds)
    {
        fill();
        plate.Node.Active = true;
        plate.fading.FadeTo(1, FadeInSeconds).RealTime();
        SoundManager.Instance.PlaySound(reached);
        yield return Wait.RealSeconds(LeastSeconds);
        yield return Patience.Until(() => !fits(), seconds - LeastSeconds);   // it would lie over what has been opened since
        plate.fading.FadeTo(0, FadeOutSeconds).RealTime();
        yield return Wait.RealSeconds(FadeOutSeconds);
        plate.Node.Active = false;
    }

    /// <summary>What came together is told together: a long career would else bring one after the other.</summary>
    void ShowMedals()
    {
        medal.sign.picture = BaseData.Instance.GetImageFromResources(PathUtils.AchievementIcon(_medals[^1]));
        medal.caption.key = LocalizeKey.ACHIEVEMENT_NAME + _medals[^1];
        medal.about.text = _medals.Count == 1 ? LocalizeUtils.GetText(LocalizeKey.ACHIEVEMENT_NEW) : LocalizeUtils.GetFormattedText(LocalizeKey.ACHIEVEMENTS_NEW, _medals.Count);
        _medals.Clear();
    }

    void ShowMoney(ItemType kind)
    {
        var first = new BaseItem(0, 1, kind);
        money.sign.picture = PathUtils.GetIcon(first, isLarge: true);
        money.caption.text = LocalizeUtils.GetItemName(first, isShowQuantity: false);
        money.about.text = LocalizeUtils.GetItemDescription(first);
        _moneyAgainAt = World.Clock.RealNow + SecondsBetweenMoney;
        Known.Meet(kind);
    }
}

/// <summary>What such a piece of news is written on.</summary>
public class NewsPlate : Component
{
    public Group fading => field ??= Node.Get<Group>()!;
    public Image sign = null!;
    public Text caption = null!, about = null!;
}
