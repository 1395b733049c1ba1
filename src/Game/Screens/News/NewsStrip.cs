namespace Lampway;

/// <summary>
/// Tells the player of new achievements and, on the world map, explains most currencies after the player first gains or spends them. Doesn't
/// interrupt the game.
/// </summary>
public class NewsStrip : RootService<NewsStrip>
{
    const float BreathSeconds = .5f, LeastSeconds = 1.5f, FadeInSeconds = .25f, FadeOutSeconds = .35f;

    /// <summary>How long news is shown at most before it fades: `MedalSeconds` for achievements, `MoneySeconds` for currencies.</summary>
    const float MedalSeconds = 4, MoneySeconds = 8;

    /// <summary>The least time from one explained currency to the next. A victory can bring several, too many to remember at once.</summary>
    const float SecondsBetweenMoney = 40;

    public NewsPlate medal = null!, money = null!;
    public SoundClip reached = null!;

    readonly List<string> _medals = [];
    Routine _telling;
    double _moneyAgainAt;

    /// <summary>True if news would disturb nothing: no title screen, popup or lesson, and nothing that loads. Battles don't matter.</summary>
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

    /// <summary>True if a currency can be explained now. Only on the world map, because elsewhere the player is busy.</summary>
    bool IsTimeForMoney => Known.NextToExplain() != null && World.Clock.RealNow >= _moneyAgainAt && IsAtMap;

    public override void Created()
    {
        base.Created();
        EventManager.OnAchievement += Tell;
        EventManager.OnItemChange += TellOf;
    }

    /// <summary>From now on, pending achievements are forgotten when another player's, or the device's, take their place.</summary>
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

    /// <summary>Notes a currency that the player first gains or spends. Energy only counts once some is spent: it comes back by itself.</summary>
    void TellOf(BaseItem money)
    {
        if (!TutorialData.IsExplained(money.ItemType) || Known.Knows(money.ItemType) || money is { ItemType: ItemType.CampaignEnergy, Quantity: > 0 })
            return;

        Known.NoteFirst(money.ItemType);
        Begin();
    }

    /// <summary>Starts showing news, unless that is already running. Some may be left from the last time that the game was played.</summary>
    public void Begin()
    {
        if (!_telling.IsRunning)
            _telling = Run(TellAll());
    }

    IEnumerable<Wait> TellAll()
    {
        while (_medals.Count > 0 || Known.NextToExplain() != null)
        {
            // Checks twice in a row, because popups that open by themselves appear a moment after their screen.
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
        yield return Patience.Until(() => !fits(), seconds - LeastSeconds);   // ends early if the news would cover something that has just opened
        plate.fading.FadeTo(0, FadeOutSeconds).RealTime();
        yield return Wait.RealSeconds(FadeOutSeconds);
        plate.Node.Active = false;
    }

    /// <summary>Shows the latest achievement and, if several are new, their number. Otherwise a player might see many in a row.</summary>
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

/// <summary>The plate on which news is written.</summary>
public class NewsPlate : Component
{
    public Group fading => field ??= Node.Get<Group>()!;
    public Image sign = null!;
    public Text caption = null!, about = null!;
}
