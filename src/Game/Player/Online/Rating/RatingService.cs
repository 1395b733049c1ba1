using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>Why the player is asked to rate the game: something has gone well, or (SETTING) they have opened the question themselves.</summary>
public enum RatingType { VICTORY, REWARD_VIDEO, HERO_UP_LEVEL, RUNE_ENHANCE, TOURNAMENT_RESULT, SUMMON_RUNE_6_START, SUMMON_HERO, SETTING }

/// <summary>Asks the player to rate the game after something has gone well. Called by the screen that shows the success.</summary>
public class RatingService : Singleton<RatingService>
{
    const int LongNight = 6;   // how many waves must begin in a tournament battle before it counts as a success

    /// <summary>Maps 5, 10, 15 and 20 on normal, as <see cref="ConvertCampaignId"/> gives them. A win there may lead to a request to rate.</summary>
    static readonly ImmutableArray<int> CampaignRating = [500, 1000, 1500, 2000];

    /// <summary>The events that show that something has gone well. Victories need none: the selected map is enough to recognise them.</summary>
    static readonly ImmutableArray<(RatingType Moment, EventID Event, Predicate<object?> IsGood)> Moments =
    [
        (RatingType.REWARD_VIDEO, EventID.RewardVideo, video => video is RewardVideoType.WorldMapReward2),   // the last one of a day
        (RatingType.HERO_UP_LEVEL, EventID.HeroLevelUp, hero => hero is HeroItem { IsAtHighestLevel: true }),
        (RatingType.RUNE_ENHANCE, EventID.RuneEnhance, rune => rune is RuneItem enhanced && enhanced.Level >= LockScene.Instance.LimitMaxEnhanceRune),
        (RatingType.TOURNAMENT_RESULT, EventID.TournamentResult, night => night is GamePlayData { wave: >= LongNight }),
        (RatingType.SUMMON_RUNE_6_START, EventID.SummonRune, runes => runes is IEnumerable<RuneItem> summoned && summoned.Any(rune => rune.Star == LockScene.Instance.LimitMaxStarRune)),
        (RatingType.SUMMON_HERO, EventID.HeroUnlock, hero => hero is HeroItem { Id: > (int)HeroType.Daena } && User.TutorialData.IsCompletFirstTutorial()),
    ];

    readonly HashSet<RatingType> _haveGoneWell = [];   // since the game was started
    bool _isListening;

    static BaseUser User => BaseUser.Instance;

    /// <summary>True if the game is in a store and the player has neither rated it nor been asked in the last days.</summary>
    public static bool CanAsk => SocialUtils.HasStore && User.EventData.IsCanRate;

    static int Stage => ConvertCampaignId(StartGameData.selectedMapId, StartGameData.selectedDifficulty);

    /// <summary>True if the selected map is in CampaignRating and was won, until the player is asked. After map 5, a tutorial comes first.</summary>
    static bool IsAtMilestone => CampaignRating.Contains(Stage) && User.EventData.CheckCampaignEnableShowRating(Stage)
        && User.InfoData.CheckUnlockMap(StartGameData.selectedMapId)
        && (StartGameData.selectedMapId != ConfigStatics.STAGE_UNLOCK_TOURNAMENT || User.TutorialData.CheckCompleteGroupTutorial(GROUP_3));

    /// <summary>Starts listening to events, if the player may be asked. Can be called again: it listens only once.</summary>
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

    /// <summary>Asks the player to rate the game, if they may be asked and that success has happened.</summary>
    public void Ask(RatingType moment)
    {
        if (!CheckShowPopup(moment))
            return;

        if (moment == RatingType.VICTORY)
            User.EventData.SetCampaignShowRating(Stage);
        SceneManager.Instance.PopUpOnce(SceneNameConstants.RATING_SCENE, moment);
    }

    /// <summary>Waits, then asks. Run it on the screen that shows the success: if the player leaves it earlier, they aren't asked.</summary>
    public static IEnumerable<Wait> AskAfter(float realSeconds, RatingType moment)
    {
        yield return Wait.RealSeconds(realSeconds);
        Instance.Ask(moment);
    }

    /// <summary>Forgets a success, so that the player is only asked again after the next one.</summary>
    public void ResetEvent(RatingType moment) => _haveGoneWell.Remove(moment);

    static int ConvertCampaignId(int map, DifficultyType difficulty) => map * 100 + (int)difficulty * 10;
}
