namespace Lampway;

/// <summary>How a battle ended: what is written to the profile and shown by the result popup, and what the world map is opened with.</summary>
public class RewardGamePlayData
{
    public bool IsVictory;

    /// <summary>The map had not been won before: at all, on nightmare, on hell. A defeat sets them too, so ask <see cref="IsVictory"/>.</summary>
    public bool IsMapUnlocked, IsFisrtNightmareWin, IsFisrtHellWin;

    /// <summary>1 to 3 on normal, 4 to 6 on nightmare, 7 to 9 on hell. They count only in a victory.</summary>
    public int Star;

    /// <summary>What took stars from a victory, as the player reads it.</summary>
    public List<string> BrokenRules = [];

    /// <summary>The lamp kept every flame.</summary>
    public bool IsFlawless;

    /// <summary>The kind of the boss who came, if one did. A victory means that he fell: no lamp survives his passing.</summary>
    public int? Boss;

    public int MapId;

    /// <summary>Whoever opened the choice of heroes hears whether to begin the battle.</summary>
    public Action<PopupCallbackType>? callback;

    /// <summary>Those that enemies dropped, and the bonus of a victory.</summary>
    public int Gem;

    /// <summary>With the experience and level that they reached.</summary>
    public List<HeroItem> ListHero = [];

    /// <summary>After a defeat: the key of what would have helped.</summary>
    public string Advice = LocalizeKey.DEFEAT_ADVICE;

    /// <summary>The waves that came. The last of them is held only in a victory.</summary>
    public int LastWave;

    public int LifePoint, RemainingGold, PowerUpUsed;
    public int StageDuration;   // seconds

    /// <summary>The difficulty among whose three stars <see cref="Star"/> lies.</summary>
    public DifficultyType Band => (DifficultyType)(Math.Max(Star - 1, 0) / ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR);

    /// <summary>What every victory pays in the mine and at the feasts; null elsewhere.</summary>
    public static BaseItem? FixedGift(GameMode mode, DifficultyType difficulty) => mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => BaseData.Instance.GamePlayData.GetDailyDungeonTopazReward(difficulty),
        _ => FeastKind.Of(mode)?.Data.CampaignRewards[(int)difficulty],
    };

    /// <summary>What the battle has paid, so many times over.</summary>
    public BaseItem CreateGift(int multiplier) => new(Gift.Id, Gift.Quantity * multiplier, Gift.Type);

    /// <summary>After a defeat the player keeps what gems fell; the mine and the feasts pay only for a victory. It is settled when it is paid: a feast may end before it is shown.</summary>
    BaseItem Gift => field ??= FixedGift(StartGameData.selectedMode, StartGameData.selectedDifficulty) is not { } gift ? new(0, Gem, ItemType.Ruby)
        : IsVictory ? FeastKind.WorthNow(gift)
        : new(gift.Id, 0, gift.Type);
}

/// <summary>What the player chose on a popup.</summary>
public enum PopupCallbackType { Exit, Quit, Replay, Continue, Animation, Play, Error, Feedback, GoToMainMenu, ReloadWorldMap, RewardTrialHero, None }
