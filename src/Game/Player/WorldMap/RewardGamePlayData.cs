namespace Lampway;

/// <summary>The result of a battle. It is saved in the profile, shown by the result popup, and passed to the world map.</summary>
public class RewardGamePlayData
{
    public bool IsVictory;

    /// <summary>True if the player hadn't won the map before: at all, on nightmare, on hell. Valid only with <see cref="IsVictory"/>.</summary>
    public bool IsMapUnlocked, IsFisrtNightmareWin, IsFisrtHellWin;

    /// <summary>The stars: 1 to 3 on normal, 4 to 6 on nightmare, 7 to 9 on hell. Valid only after a victory.</summary>
    public int Star;

    /// <summary>The rules that the player has broken, each of which cost a star, as the player reads them.</summary>
    public List<string> BrokenRules = [];

    /// <summary>True if the player lost no flame.</summary>
    public bool IsFlawless;

    /// <summary>The kind of boss in this battle; null if there was none. A victory means that it died, because a boss that gets through wins.</summary>
    public int? Boss;

    public int MapId;

    /// <summary>Called by the screen where heroes are chosen. Says whether to start the battle.</summary>
    public Action<PopupCallbackType>? callback;

    /// <summary>The gems that enemies dropped, and the bonus for a victory.</summary>
    public int Gem;

    /// <summary>The player's heroes, with their new experience and levels.</summary>
    public List<HeroItem> ListHero = [];

    /// <summary>The text key of the advice after a defeat.</summary>
    public string Advice = LocalizeKey.DEFEAT_ADVICE;

    /// <summary>How many waves came. After a defeat, the last one wasn't held.</summary>
    public int LastWave;

    public int LifePoint, RemainingGold, PowerUpUsed;
    public int StageDuration;   // seconds that the battle lasted

    /// <summary>The difficulty that the number of stars belongs to.</summary>
    public DifficultyType Band => (DifficultyType)(Math.Max(Star - 1, 0) / ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR);

    /// <summary>The reward that every victory in the topaz depths or at a feast gives; null in other modes.</summary>
    public static BaseItem? FixedGift(GameMode mode, DifficultyType difficulty) => mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => BaseData.Instance.GamePlayData.GetDailyDungeonTopazReward(difficulty),
        _ => FeastKind.Of(mode)?.Data.CampaignRewards[(int)difficulty],
    };

    /// <summary>The reward of the battle, multiplied by a factor.</summary>
    public BaseItem CreateGift(int multiplier) => new(Gift.Id, Gift.Quantity * multiplier, Gift.Type);

    /// <summary>
    /// After a defeat, the player keeps only dropped gems, because the topaz depths and feasts reward victories only. Calculated once, because the
    /// feast may end before the reward is shown.
    /// </summary>
    BaseItem Gift => field ??= FixedGift(StartGameData.selectedMode, StartGameData.selectedDifficulty) is not { } gift ? new(0, Gem, ItemType.Ruby)
        : IsVictory ? FeastKind.WorthNow(gift)
        : new(gift.Id, 0, gift.Type);
}

/// <summary>What the player chose in a popup.</summary>
public enum PopupCallbackType { Exit, Quit, Replay, Continue, Animation, Play, Error, Feedback, GoToMainMenu, ReloadWorldMap, RewardTrialHero, None }
