namespace Lampway;

/// <summary>The special rules of a map on its hardest difficulty. Each rule that the player breaks costs a star of their victory.</summary>
public class ChallengeData(Row row) : BaseItemData(row)
{
    public readonly int MapId = row.Int("map_id", or: 0);
    public readonly List<ChallengeCondition> Conditions = [new(row)];

    /// <summary>The rules of the running battle; null if it has none.</summary>
    public static ChallengeData? OfBattle => StartGameData.selectedMode == GameMode.CHALLENGE ? Of(StartGameData.selectedMapId) : null;

    public static ChallengeData? Of(int mapId) => BaseData.Instance.RowsOf<ChallengeData>(LocalDataType.ChallengeMode).FirstOrDefault(it => it.MapId == mapId);

    public override void AddData(Row row) => Conditions.Add(new ChallengeCondition(row));

    public List<ChallengeCondition> BrokenBy(MapDataUse used) => Conditions.FindAll(rule => !rule.IsPass(used));
}

/// <summary>A special rule, and the check whether a battle has followed it.</summary>
public class ChallengeCondition(Row row)
{
    public readonly ChallengeConditionType ConditionType = row.Enum<ChallengeConditionType>("condition_type");
    public readonly int ConditionValue = row.Int("condition_value", or: 0);

    /// <summary>The rule as the player reads it.</summary>
    public string Details => ConditionType is ChallengeConditionType.POWER_UP or ChallengeConditionType.HERO_USE
        ? LocalizeUtils.GetFormattedText(Key, ConditionValue)
        : LocalizeUtils.GetText(Key);

    string Key => LocalizeKey.CHALLENGE_CONDITION + (int)ConditionType;

    public bool IsPass(MapDataUse used) => ConditionType switch
    {
        ChallengeConditionType.BARRACK => used.Barrack <= ConditionValue,
        ChallengeConditionType.ARCHER => used.Archer <= ConditionValue,
        ChallengeConditionType.GOLEM => used.Golem <= ConditionValue,
        ChallengeConditionType.MAGE => used.Mage <= ConditionValue,
        ChallengeConditionType.POWER_UP => used.PowerUp <= ConditionValue,
        ChallengeConditionType.HERO_USE => used.HeroUse <= ConditionValue,
        ChallengeConditionType.HEART => used.Heart >= ConditionValue,
        ChallengeConditionType.ONLY_BARRACK => used is { Archer: <= 0, Golem: <= 0, Mage: <= 0 },
        ChallengeConditionType.ONLY_ARCHER => used is { Barrack: <= 0, Golem: <= 0, Mage: <= 0 },
        ChallengeConditionType.ONLY_GOLEM => used is { Barrack: <= 0, Archer: <= 0, Mage: <= 0 },
        ChallengeConditionType.ONLY_MAGE => used is { Barrack: <= 0, Archer: <= 0, Golem: <= 0 },
        _ => true,
    };
}

public enum ChallengeConditionType { BARRACK, ARCHER, GOLEM, MAGE, POWER_UP, HERO_USE, HEART, ONLY_BARRACK, ONLY_ARCHER, ONLY_GOLEM, ONLY_MAGE, NONE }

/// <summary>What the player has used so far in a battle: towers of each family (plus one for each upgrade), power-ups, and living heroes.</summary>
/// <param name="Heart">1 if the battle counts as won, otherwise 0.</param>
public record MapDataUse(int Barrack, int Archer, int Golem, int Mage, int PowerUp, int HeroUse, int Heart);
