namespace Lampway;

/// <summary>Notices when something has gone well for the player. After that he may be asked to rate the game, once he rests on the world map.</summary>
public class RatingService : Singleton<RatingService>
{
    const int RestDays = 3;
    const int LongNight = 6;   // waves

    /// <summary>These victories, as <see cref="ConvertCampaignId"/> counts them: maps 5, 10, 15 and 20 on normal.</summary>
    static readonly ImmutableArray<int> CampaignRating = [500, 1000, 1500, 2000];

    static readonly ImmutableArray<(EventID Event, Predicate<object?> IsGood)> Moments =
    [
        (EventID.FinishCampaign, battle => battle is RewardGamePlayData { IsVictory: true } && IsNewMilestone()),
        (EventID.RewardVideo, video => video is RewardVideoType.WorldMapReward2),   // the last of a day
        (EventID.RuneEnhance, rune => rune is RuneItem enhanced && enhanced.Level >= LockScene.Instance.LimitMaxEnhanceRune),
        (EventID.HeroLevelUp, hero => hero is HeroItem { IsAtHighestLevel: true }),
        (EventID.SummonRune, runes => runes is IEnumerable<RuneItem> summoned && summoned.Any(rune => rune.Star == LockScene.Instance.LimitMaxStarRune)),
        (EventID.TournamentResult, night => night is GamePlayData { wave: >= LongNight }),
        (EventID.HeroUnlock, hero => hero is HeroItem { Id: > (int)HeroType.Daena } && BaseUser.Instance.TutorialData.IsCompletFirstTutorial()),
    ];

    readonly List<int> _milestones = [];   // reached since the map last asked
    bool _isListening, _hasGoneWell;

    static EventData Record => BaseUser.Instance.EventData;

    /// <summary>There is a store, and he hasn't rated the game yet nor been asked in the last days.</summary>
    public static bool CanAsk => SocialUtils.HasStore && Record.IsCanRate;

    /// <summary>The tables are read again with every new language.</summary>
    public void Init()
    {
        if (_isListening)
            return;

        _isListening = true;
        foreach (var (type, isGood) in Moments)
            EventDispatcher.Instance.RegisterListener(type, (_, what) => _hasGoneWell |= CanAsk && isGood(what));
    }

    public bool CheckShowPopup() => _hasGoneWell && CanAsk;

    /// <summary>The map has put the question. However it is answered, it doesn't come again for some days, and only after something new.</summary>
    public void Rest()
    {
        _hasGoneWell = false;
        _milestones.ForEach(Record.SetCampaignShowRating);
        _milestones.Clear();
        Record.SetTimeCanRating(TimeManager.NowInSeconds + RestDays * LockScene.Instance.TimeOfDaySeconds);
    }

    /// <summary>Each counts until the map has asked after it.</summary>
    static bool IsNewMilestone()
    {
        var stage = ConvertCampaignId(StartGameData.selectedMapId, StartGameData.selectedDifficulty);
        if (!CampaignRating.Contains(stage) || !Record.CheckCampaignEnableShowRating(stage))
            return false;

        Instance._milestones.Add(stage);
        return true;
    }

    static int ConvertCampaignId(int map, DifficultyType difficulty) => map * 100 + (int)difficulty * 10;
}
