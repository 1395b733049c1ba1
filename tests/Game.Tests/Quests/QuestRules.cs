using static Lampway.QUEST_TYPE;
using static Lampway.TARGET_TYPE;

namespace Lampway.Tests;

/// <summary>Every quest asks for something that the game counts, can be finished, says so, and pays.</summary>
[FindsWrongCell("design/quests/daily", 0, "count", "99")]
[FindsWrongCell("design/quests/daily", 1, "target", "GOLD")]
[FindsWrongCell("design/quests/growth", 0, "victim", "99")]
[FindsWrongCell("design/quests/weekly", 0, "reward", "4_1_CustomItem")]
[FindsWrongCell("design/quests/achievements", 0, "description", "quest/vip_only")]
[MayBeEmpty("design/quests/", "description target type victim")]
public class QuestRules : DesignRules
{
    const string Folder = "design/quests/";
    const int Families = 4, TowerRows = 6, Leagues = 8;

    /// <summary>One thing that the game can count.</summary>
    /// <param name="Text">The key that the game shows for it, after "quest/". Without one it shows the quest's own.</param>
    /// <param name="Victims">How many there are to choose from; 0 if it takes none.</param>
    /// <param name="Most">The highest count that can be reached, or that its text can tell.</param>
    sealed record Counter(QUEST_TYPE Kind, TARGET_TYPE Target, string? Text = null, int Values = 1, int Victims = 0, int Most = int.MaxValue);

    static int Maps => Build.LimitNumberMap;
    static int Heroes => Build.LimitNumberHero - ConfigStatics.LIST_HERO_ID_SKIP.Count;
    static int RuneStars => Build.LimitMaxStarRune + 1;
    static int Nodes => Enum.GetValues<UpgradeType>().Length * ConfigStatics.UPGRADE_MAX_NUMBER;

    static Counter[] Counters =>
    [
        .. QuestKind.All.Select(kind => new Counter(kind.Type, kind.Target, kind.Text, kind.Values, kind.Victims?.Invoke() ?? 0, kind.Most?.Invoke() ?? int.MaxValue)),
        .. Unbuilt,
    ];

    /// <summary>Those that wait for their screens.</summary>
    static Counter[] Unbuilt =>
    [
        new(KILL, ENEMY, "kill_enemy"),
        new(KILL, ENEMY, "kill_enemy_", Values: 2, Victims: Data.GetNumberFromMap(LocalDataType.EnemyNormal)),
        new(KILL_BY, TOWER, "kill_enemy_with_", Values: 2, Victims: Families),
        new(BUILD, TOWER),
        new(BUILD, MAGE_TOWER, "build_mage_tier3", Victims: TowerRows),
        new(CAST, HERO, "case_ulti_hero"),
        new(USE, ITEM, "use_power_item"),
        new(USE, ITEM, "use_power_item_", Values: 2, Victims: Data.GetNumberFromMap(LocalDataType.Item)),
        new(QUEST_TYPE.PLAY, TARGET_TYPE.PLAY, "play_game"),
        new(QUEST_TYPE.PLAY, TOURNAMENT, "play_tournament"),
        new(QUEST_TYPE.PLAY, TRIAL_HERO, "play_trial_hero"),
        new(PLAY_VICTORY, TRIAL_HERO, "play_trial_hero"),
        .. new[] { MAP, MAP_NIGHTMARE, MAP_CHALLENGE }.SelectMany(target => new Counter[] { new(PLAY_VICTORY, target), new(PLAY_VICTORY, target, Victims: Maps) }),
        new(COMPLETE, MAP_CAMPAIGN_ANY, "complete_campaign_any_map"),
        new(COMPLETE, MAP_CAMPAIGN_ANY, "complete_map_normal", Victims: Maps, Most: 1),
        .. new[] { ALL_DAILY_QUEST, ALL_WEEKLY_QUEST, NEW_YEAR_ALL_DAILY_QUEST }.Select(all => new Counter(COMPLETE, all, "complete_all_quest_bellow", Values: 0)),
        new(COMPLETE, COMPLETE_STAR_SILVER, "quest_complete_upgrade_silver_star", Values: 0, Most: 1),
        new(COMPLETE, COMPLETE_STAR_GOLD, "quest_complete_upgrade_gold_star", Values: 0, Most: 1),
        new(COMPLETE, COMPLETE_STAR_PURPLE, "quest_complete_upgrade_purple_star", Values: 0, Most: 1),
        new(COUNT, STARS, Most: (Maps - 1) * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR),
        new(COUNT, ANY_HERO_LEVEL, "have_hero_level", Values: 2, Victims: Build.LimitMaxLevelHero, Most: Heroes),
        new(COUNT, TOURNAMENT_RANK, "quest_achieve_rank", Victims: Leagues, Most: 1),
        new(COUNT, CHECK_IN, "quest_check_in", Values: 0, Most: 1),
        new(BUY, ITEM, "buy_power_item"),
        new(BUY, HERO, "buy_hero", Most: Heroes - 1),
        new(SPENT, GEM, "spent_gem"),
        new(SPENT, CRYSTAL, "spent_crystal"),
        new(SUMMON, ANY_RUNE, "summon_any_rune"),
        new(SUMMON, GOLDEN_RUNE, "summon_golden_rune"),
        new(ENHANCE, ANY_RUNE, "enhance_any_rune_not_level"),
        new(COMPOSE, ANY_RUNE, "compose_any_rune"),
        new(COMPOSE, ANY_RUNE, "compose_any_rune_star", Values: 2, Victims: RuneStars),
        new(EQUIP_RUNE, STARS, "equip_rune_star_any_hero", Values: 2, Victims: RuneStars, Most: ConfigStatics.RUNE_MAX_NUMBER_EQUIP),
        new(EQUIP_RUNE, ANY_STARS, "equip_any_rune_for_hero", Most: ConfigStatics.RUNE_MAX_NUMBER_EQUIP),
        new(UPGRADE, STAR_SILVER, "upgrade_star_silver", Most: Nodes),
        new(UPGRADE, STAR_GOLD, "upgrade_star_gold", Most: Nodes),
        new(UPGRADE, STAR_PURPLE, "upgrade_star_purple", Most: Nodes),
        new(EARN, CRYSTAL_SELL_RUNE, "earn_crystal_sell_rune"),
    ];

    public override void Check()
    {
        Shown("achievements");
        Shown("new_year_achievements");
        Recurring("daily", ALL_DAILY_QUEST);
        Recurring("weekly", ALL_WEEKLY_QUEST);
        Recurring("new_year_daily", NEW_YEAR_ALL_DAILY_QUEST);
        Growth();
        Badges();
    }

    /// <summary>The quests of a list that the player reads and is paid for, each as its rows.</summary>
    List<List<Row>> Shown(string name)
    {
        var quests = Groups(Table(Folder + name));
        foreach (var steps in quests)
        {
            if (CounterOf(steps) is not { } counter)
                continue;

            var (first, key) = (steps[0], steps[0].Text("description"));
            Need(counter.Text == null || key == $"quest/{counter.Text}", first, "description", $"the game shows 'quest/{counter.Text}' for this");
            HasText(first, "description", key, counter.Values);
            Need(counter is not { Kind: COMPLETE, Target: MAP or MAP_NIGHTMARE or MAP_CHALLENGE }, first, "target", "no list shows this quest");
            foreach (var step in steps)
            {
                Rewards(step, "reward");
                Need(step.Items("reward").Count <= Constants.MAX_NUMBER_REWARD_QUEST, step, "reward", "a quest has no room for so many");
                Need(step.Items("reward").All(GiftRules.IsShowable), step, "reward", GiftRules.NotShowable);
            }
        }
        return quests;
    }

    // Claimed quests of these lists don't move on to a second step while the game runs.
    void Recurring(string name, TARGET_TYPE all)
    {
        var quests = Shown(name);
        OneStepEach(quests);
        var finishers = quests.ConvertAll(steps => steps[0]).FindAll(row => row.Enum<TARGET_TYPE>("target") == all);
        Need(finishers.Count == 1, Table(Folder + name), $"one quest should count {all}");
        foreach (var row in finishers)
        {
            Need(row.Int("count") == quests.Count - 1, row, "count", $"there are {quests.Count - 1} other quests");
            Need(quests.All(steps => steps[0] == row || steps[0].Int("order") < row.Int("order")), row, "order", "it speaks of the quests below it");
        }
    }

    // The plan's screen calls them map 1, 2, 3, whatever they count.
    void Growth()
    {
        var quests = Shown("growth");
        OneStepEach(quests);
        Numbered(quests.Select(steps => steps[0]), "victim", first: 1);
    }

    void Badges()
    {
        var table = Table(Folder + "platform_achievements");
        var badges = Groups(table);
        OneStepEach(badges);
        Unique(table, "description");
        foreach (var steps in badges.Where(steps => CounterOf(steps) != null))
        {
            var row = steps[0];
            HasText(row, "description", $"achievement/name_{row.Text("description")}");
            HasText(row, "description", $"achievement/details_{row.Text("description")}", values: 1);
            Need(row.Items("reward") is [{ ItemType: ItemType.None }], row, "reward", "a badge is never claimed: write 0_0_None");
        }
    }

    void OneStepEach(List<List<Row>> quests)
    {
        foreach (var step in quests.SelectMany(steps => steps.Skip(1)))
            Need(false, step, "id", "these quests have one step");
    }

    /// <summary>What the quest counts, once it is checked that its steps can be reached; nothing if the game doesn't count that.</summary>
    Counter? CounterOf(List<Row> steps)
    {
        var first = steps[0];
        var quest = new QuestItemData(first);
        var counter = Array.Find(Counters, it => it.Kind == quest.QuestType && it.Target == quest.TargetType && it.Victims > 0 == quest.Victims.Count > 0);
        Need(counter != null, first, "target", $"the game doesn't count {quest.QuestType} {quest.TargetType} with{(quest.Victims.Count > 0 ? "" : "out")} a victim");
        if (counter == null)
            return null;

        Need(quest.Victims.Count <= 1, first, "victim", "only the first one counts");
        Need(quest.Victims.All(id => id >= 0 && id < counter.Victims), first, "victim", $"it should be from 0 to {counter.Victims - 1}");
        Need(quest.QuestType != SELL || quest.Order >= QuestKind.CountsAtOnceFrom, first, "order", $"sales count from an order of {QuestKind.CountsAtOnceFrom} on");
        Need(quest.TargetType != MAGE_TOWER || quest.Order < QuestKind.CountsAtOnceFrom, first, "order", "with this order every tower would count");
        Numbered(steps, "id");
        Rises(steps, "count");
        foreach (var step in steps)
            Range(step, "count", 1, counter.Most);
        return counter;
    }
}
