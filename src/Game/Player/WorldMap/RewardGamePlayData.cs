namespace Lampway;

/// <summary>The result of a battle: for the profile, for the result popup, and for the world map.</summary>
public class RewardGamePlayData
{
    public bool IsVictory;

    /// <summary>True if this is the first victory on the map. Only set in the campaign, and only valid after a victory.</summary>
    public bool IsMapUnlocked;

    /// <summary>True if this is the first victory on the map on nightmare. Only set in the campaign, and only valid after a victory.</summary>
    public bool IsFisrtNightmareWin;

    /// <summary>True if this is the first victory on the map on hell. Only set in the campaign, and only valid after a victory.</summary>
    public bool IsFisrtHellWin;

    /// <summary>The stars: 1 to 3 on normal, 4 to 6 on nightmare, 7 to 9 on hell. Valid only after a victory.</summary>
    public int Star;

    /// <summary>Why a victory lacks stars, in the player's language: broken special rules, or too few lives left. Empty if it has all.</summary>
    public List<string> BrokenRules = [];

    /// <summary>True if the player has all flames (lives) left.</summary>
    public bool IsFlawless;

    /// <summary>The id of a boss of the battle, even if no wave brings that boss. Null if there is none.</summary>
    public int? Boss;

    public int MapId;

    /// <summary>Not part of a result: passed to the screen where heroes are chosen, which says with it whether to start the battle.</summary>
    public Action<PopupCallbackType>? callback;

    /// <summary>The gems that enemies dropped, plus the bonus for a victory.</summary>
    public int Gem;

    /// <summary>The heroes who fought, with the experience and levels that they have reached.</summary>
    public List<HeroItem> ListHero = [];

    /// <summary>The text key of the advice that the player gets after a defeat. Means nothing after a victory.</summary>
    public string Advice = LocalizeKey.DEFEAT_ADVICE;

    /// <summary>How many waves began, or were skipped by a tester.</summary>
    public int LastWave;

    public int LifePoint, RemainingGold, PowerUpUsed;
    public int StageDuration;   // seconds of game time, from when the battle began to load until it ended

    /// <summary>The difficulty that the number of stars belongs to.</summary>
    public DifficultyType Band => (DifficultyType)(Math.Max(Star - 1, 0) / ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR);

    /// <summary>The fixed reward for a victory in the Topaz Mine or at a feast; null in other modes.</summary>
    public static BaseItem? FixedGift(GameMode mode, DifficultyType difficulty) => mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => BaseData.Instance.GamePlayData.GetDailyDungeonTopazReward(difficulty),
        _ => FeastKind.Of(mode)?.Data.CampaignRewards[(int)difficulty],
    };

    /// <summary>The reward of the battle, multiplied by a factor.</summary>
    public BaseItem CreateGift(int multiplier) => new(Gift.Id, Gift.Quantity * multiplier, Gift.Type);

    /// <summary>
    /// The battle's reward: in the Topaz Mine and at feasts a fixed one, for victories only; elsewhere the gems. Calculated once, because the feast
    /// may end before the reward is shown.
    /// </summary>
    BaseItem Gift => field ??= FixedGift(StartGameData.selectedMode, StartGameData.selectedDifficulty) is not { } gift ? new(0, Gem, ItemType.Ruby)
        : IsVictory ? FeastKind.WorthNow(gift)
        : new(gift.Id, 0, gift.Type);
}

/// <summary>How a popup was answered, or what must happen once it has closed. `Error` if something went wrong.</summary>
public enum PopupCallbackType { Exit, Quit, Replay, Continue, Animation, Play, Error, Feedback, GoToMainMenu, ReloadWorldMap, RewardTrialHero, None }
