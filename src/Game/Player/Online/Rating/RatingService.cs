using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>A moment after which the player may be asked to rate the game.</summary>
public enum RatingType { VICTORY, REWARD_VIDEO, HERO_UP_LEVEL, RUNE_ENHANCE, TOURNAMENT_RESULT, SUMMON_RUNE_6_START, SUMMON_HERO, SETTING }

/// <summary>Notices when something has gone well for the player. The screen where he sees it then asks him to rate the game.</summary>
public class RatingService : Singleton<RatingService>
{
    const int LongNight = 6;   // waves

    /// <summary>These victories, as <see cref="ConvertCampaignId"/> counts them: maps 5, 10, 15 and 20 on normal.</summary>
    static readonly ImmutableArray<int> CampaignRating = [500, 1000, 1500, 2000];

    /// <summary>A milestone of the campaign needs no event: it is seen on the map that was chosen.</summary>
    static readonly ImmutableArray<(RatingType Moment, EventID Event, Predicate<object?> IsGood)> Moments =
    [
        (RatingType.REWARD_VIDEO, EventID.RewardVideo, video => video is RewardVideoType.WorldMapReward2),   // the last of a day
        (RatingType.HERO_UP_LEVEL, EventID.HeroLevelUp, hero => hero is HeroItem { IsAtHighestLevel: true }),
        (RatingType.RUNE_ENHANCE, EventID.RuneEnhance, rune => rune is RuneItem enhanced && enhanced.Level >= LockScene.Instance.LimitMaxEnhanceRune),
        (RatingType.TOURNAMENT_RESULT, EventID.TournamentResult, night => night is GamePlayData { wave: >= LongNight }),
        (RatingType.SUMMON_RUNE_6_START, EventID.SummonRune, runes => runes is IEnumerable<RuneItem> summoned && summoned.Any(rune => rune.Star == LockScene.Instance.LimitMaxStarRune)),
        (RatingType.SUMMON_HERO, EventID.HeroUnlock, hero => hero is HeroItem { Id: > (int)HeroType.Daena } && User.TutorialData.IsCompletFirstTutorial()),
    ];

    readonly HashSet<RatingType> _haveGoneWell = [];   // since the game was started
    bool _isListening;

    static BaseUser User => BaseUser.Instance;

    /// <summary>There is a store, and he hasn't rated the game yet nor been asked in the last days.</summary>
    public static bool CanAsk => SocialUtils.HasStore && User.EventData.IsCanRate;

    static int Stage => ConvertCampaignId(StartGameData.selectedMapId, StartGameData.selectedDifficulty);

    /// <summary>Each is asked after once. The map that opens the tournament has its lesson first.</summary>
    static bool IsAtMilestone => CampaignRating.Contains(Stage) && User.EventData.CheckCampaignEnableShowRating(Stage)
        && User.InfoData.CheckUnlockMap(StartGameData.selectedMapId)
        && (StartGameData.selectedMapId != ConfigStatics.STAGE_UNLOCK_TOURNAMENT || User.TutorialData.CheckCompleteGroupTutorial(GROUP_3));

    /// <summary>The tables are read again with every new language.</summary>
    public void Init()
    {
        if (_isListening || !CanAsk)
            return;

        _isListening = true;
        foreach (var (moment, type, isGood) in Moments)
            EventDispatcher.Instance.RegisterListener(type, (_, what) =>
            {
                if (isGood(what))
                    _haveGoneWell.Add(moment);
            });
    }

    public bool CheckShowPopup(RatingType moment) => CanAsk && moment switch
    {
        RatingType.VICTORY => IsAtMilestone,
        RatingType.SETTING => true,
        _ => _haveGoneWell.Contains(moment),
    };

    /// <summary>Puts the question, if this is a moment for it.</summary>
    public void Ask(RatingType moment)
    {
        if (!CheckShowPopup(moment))
            return;

        if (moment == RatingType.VICTORY)
            User.EventData.SetCampaignShowRating(Stage);
        SceneManager.Instance.PopUpOnce(SceneNameConstants.RATING_SCENE, moment);
    }

    /// <summary>A routine of the screen where he sees what has gone well: if he leaves it sooner, he isn't asked.</summary>
    public static IEnumerable<Wait> AskAfter(float realSeconds, RatingType moment)
    {
        yield return Wait.RealSeconds(realSeconds);
        Instance.Ask(moment);
    }

    /// <summary>The next question waits until it has gone well again.</summary>
    public void ResetEvent(RatingType moment) => _haveGoneWell.Remove(moment);

    static int ConvertCampaignId(int map, DifficultyType difficulty) => map * 100 + (int)difficulty * 10;
}
