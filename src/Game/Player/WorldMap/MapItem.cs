using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's best result on a map of the campaign.</summary>
public class MapItem : BaseItem
{
    const int StarsOfDifficulty = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;

    [JsonProperty("s")] public int Star;   // 1 to 3 for stars on normal, 4 to 6 on nightmare, 7 to 9 on hell; 0 if the map was never won

    /// <summary>The id of the map before this one; -1 for the first map.</summary>
    [JsonProperty("r")] public int RequireMapId => Id - 1;

    [Kept] public int MapId => Id;

    public bool IsPassMap => StarsOf(DifficultyType.NORMAL) > 0;
    public bool IsPassMapNightmare => StarsOf(DifficultyType.NIGHTMARE) > 0;
    public bool IsPassMapChallenge => StarsOf(DifficultyType.HELL) > 0;

    public bool IsCompleteMapNormalFullStar => HasAllStars(DifficultyType.NORMAL);
    public bool IsCompleteMapNightmareFullStar => HasAllStars(DifficultyType.NIGHTMARE);
    [Kept] public bool IsCompleteMapChallengeFullStar => HasAllStars(DifficultyType.HELL);

    /// <summary>How many stars of that difficulty a map's result includes. 7 includes 3 on normal, 3 on nightmare and 1 on hell.</summary>
    public static int StarsOf(int star, DifficultyType difficulty) => Math.Clamp(Amounts.Add(star, -(int)difficulty * StarsOfDifficulty), 0, StarsOfDifficulty);

    public int StarsOf(DifficultyType difficulty) => StarsOf(Star, difficulty);

    public int StarsOfAll => StarsOf(DifficultyType.NORMAL) + StarsOf(DifficultyType.NIGHTMARE) + StarsOf(DifficultyType.HELL);

    public bool HasAllStars(DifficultyType difficulty) => StarsOf(difficulty) == StarsOfDifficulty;

    /// <summary>The hardest difficulty that is unlocked. All stars on one difficulty unlock the next.</summary>
    public MapPlayData CalculateNextDifficulty() =>
        new(Id, IsCompleteMapNightmareFullStar ? DifficultyType.HELL : IsCompleteMapNormalFullStar ? DifficultyType.NIGHTMARE : DifficultyType.NORMAL);

    public bool CheckUnlockDifficulty(DifficultyType difficulty) => CalculateNextDifficulty().DifficultyType >= difficulty;

    /// <summary>How many stars the player has on the hardest difficulty that is unlocked.</summary>
    [Kept] public int CalculateStar() => StarsOf(CalculateNextDifficulty().DifficultyType);
}

/// <summary>A battle of the campaign. On hell, it has a game mode of its own.</summary>
public record MapPlayData(int MapId, DifficultyType DifficultyType)
{
    public GameMode GameMode => DifficultyType == DifficultyType.HELL ? GameMode.CHALLENGE : GameMode.CAMPAIGN;
}
