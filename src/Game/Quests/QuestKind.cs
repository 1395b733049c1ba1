using static Lampway.QUEST_TYPE;
using static Lampway.TARGET_TYPE;

namespace Lampway;

/// <summary>A kind of quest: what it asks for, and how events bring it forward.</summary>
/// <param name="Text">The key of what lists say of it, after "quest/". Without one they say what its row says.</param>
/// <param name="Values">How many values that text takes.</param>
public sealed record QuestKind(QUEST_TYPE Type, TARGET_TYPE Target, string? Text = null, int Values = 1)
{
    /// <summary>The order from which each tower counts as it is built or sold.</summary>
    public const int CountsAtOnceFrom = 100;

    public static readonly ImmutableArray<QuestKind> All =
    [
        Victory(MAP, "complete_map", DifficultyType.NORMAL),
        Victory(MAP_NIGHTMARE, "complete_map_nirghtmare", DifficultyType.NIGHTMARE),
        Victory(MAP_CHALLENGE, "complete_map_challenge", DifficultyType.HELL),
        new(COUNT, HERO, "owner_hero")
        {
            Hears = [QuestEvent.HeroJoins],
            Known = _ => User.InfoData.GetNumberUnlockedHero(),
            Most = () => Build.LimitNumberHero - ConfigStatics.LIST_HERO_ID_SKIP.Count,
        },
        new(COUNT, WAVE) { Hears = [QuestEvent.WaveComes, QuestEvent.BattleEnds], Counts = CountEarlyWaves, Most = () => 1 },
        new(SELL, TOWER) { Hears = [QuestEvent.BattleBegins, QuestEvent.TowerSold], Counts = CountSales },
        new(SURVIVAL, HERO) { Hears = [QuestEvent.HeroFalls, QuestEvent.BattleEnds], Counts = CountSafeReturns },
        new(ENHANCE, ANY_RUNE, "enhance_any_rune")
        {
            Hears = [QuestEvent.RuneEnhanced],
            Known = quest => User.Accessories.RuneData.Runes.Any(rune => rune.Level >= quest.Victim) ? 1 : 0,
            Victims = () => Build.LimitMaxEnhanceRune + 1,
            Most = () => 1,
        },
        new(UPGRADE, CRYSTAL_MINE, "upgrade_crystal_mine")
        {
            Hears = [QuestEvent.MineRaised],
            Known = _ => User.CrystalMine.level,
            Most = () => BaseData.Instance.GetNumberFromMap(LocalDataType.CrystalMine),
        },
    ];

    /// <summary>The events that can change the count.</summary>
    public required ImmutableArray<QuestEvent> Hears { get; init; }

    /// <summary>What the profile says of it, whenever it was done; null if it can't tell.</summary>
    public Func<BaseQuest, int>? Known { get; init; }

    /// <summary>The count after an event, with the number that this carries. Left out, it is what the profile says.</summary>
    public Func<BaseQuest, QuestEvent, int, int>? Counts { get; init; }

    /// <summary>How many maps or levels there are to choose from; null if it takes none.</summary>
    public Func<int>? Victims { get; init; }

    /// <summary>The highest count that can be reached; null if there is none.</summary>
    public Func<int>? Most { get; init; }

    static LockScene Build => LockScene.Instance;
    static BaseUser User => BaseUser.Instance;

    /// <summary>Null if the game doesn't count that yet.</summary>
    public static QuestKind? Of(QuestItemData quest) =>
        All.FirstOrDefault(it => it.Type == quest.QuestType && it.Target == quest.TargetType && it.Victims != null == quest.Victims.Count > 0);

    /// <summary>One star is enough.</summary>
    static QuestKind Victory(TARGET_TYPE target, string text, DifficultyType difficulty) => new(COMPLETE, target, text, Values: 2)
    {
        Hears = [QuestEvent.MapWon],
        Known = quest => User.InfoData.GetMap(quest.Victim)?.StarsOf(difficulty) > 0 ? 1 : 0,
        Victims = () => Build.LimitNumberMap,
        Most = () => 1,
    };

    /// <summary>The first wave waits for the player, so only the others can be called early.</summary>
    static int CountEarlyWaves(BaseQuest quest, QuestEvent what, int secondsEarly)
    {
        if (what == QuestEvent.WaveComes && secondsEarly > 0)
            quest.inBattle++;
        return what == QuestEvent.BattleEnds && quest.inBattle > 0 && quest.inBattle == GameData.Instance.TotalWave - 1 ? 1 : 0;
    }

    /// <summary>Each battle counts for itself.</summary>
    static int CountSales(BaseQuest quest, QuestEvent what, int _)
    {
        if (what == QuestEvent.TowerSold && quest.order >= CountsAtOnceFrom)
            quest.inBattle++;
        return quest.inBattle;
    }

    /// <summary>A fallen hero ends the row of battles at once; leaving that battle doesn't save it.</summary>
    static int CountSafeReturns(BaseQuest quest, QuestEvent what, int _)
    {
        if (what == QuestEvent.HeroFalls)
            quest.inBattle++;
        return quest.inBattle > 0 || StartGameData.selectedHeroes.Count == 0 ? 0 : quest.currentCount + 1;
    }
}
