using static Lampway.QUEST_TYPE;
using static Lampway.TARGET_TYPE;

namespace Lampway.Tests;

/// <summary>Checks that every quest asks for something that the game counts, can be finished, has a matching text, and gives a reward.</summary>
[FindsWrongCell("design/quests/daily", 0, "count", "99")]
[FindsWrongCell("design/quests/daily", 1, "target", "GOLD")]
[FindsWrongCell("design/quests/growth", 0, "victim", "99")]
[FindsWrongCell("design/quests/weekly", 0, "reward", "4_1_CustomItem")]
[FindsWrongCell("design/quests/achievements", 0, "description", "quest/vip_only")]
[MayBeEmpty("design/quests/", "description target type victim")]
public class QuestRules : DesignRules
{
    const string Folder = "design/quests/";
    const int RoomForRewards = 2;

    public override void Check()
    {
        Shown("achievements");
        Shown("newyear_achievements");
        Recurring("daily", ALL_DAILY_QUEST);
        Recurring("weekly", ALL_WEEKLY_QUEST);
        Recurring("newyear_daily", NEW_YEAR_ALL_DAILY_QUEST);
        Growth();
        Badges();
    }

    /// <summary>Checks the quests of a table that are shown to the player. Returns the rows of each quest.</summary>
    List<List<Row>> Shown(string name)
    {
        var quests = Groups(Table(Folder + name));
        foreach (var steps in quests)
        {
            if (KindOf(steps) is not { } kind)
                continue;

            var first = steps[0];
            var quest = new QuestItemData(steps[0]);
            steps.ForEach(quest.AddData);
            Need(kind.Text == null || quest.Description == $"quest/{kind.Text}", first, "description", $"a quest of this kind needs the text 'quest/{kind.Text}'");
            foreach (var (place, step) in steps.Index())
            {
                var shown = new BaseQuest(quest, new QuestItem(quest.Id) { Level = place });
                HasText(first, "description", kind.KeyFor(shown), kind.Values(shown).Length);
                Rewards(step, "reward");
                Need(step.Items("reward").Count <= RoomForRewards, step, "reward", "a quest has no room for so many");
                Need(step.Items("reward").All(GiftRules.IsShowable), step, "reward", GiftRules.NotShowable);
            }
        }
        return quests;
    }

    void Recurring(string name, TARGET_TYPE all)
    {
        var quests = Shown(name);
        var finishers = quests.FindAll(steps => steps[0].Enum<TARGET_TYPE>("target") == all);
        Need(finishers.Count == 1, Table(Folder + name), $"one quest should count {all}");
        OneStepEach(finishers);   // its text speaks of all other quests at once
        var claims = quests.Sum(steps => steps.Count) - 1;
        foreach (var row in finishers.Select(steps => steps[0]))
        {
            Need(row.Int("count") == claims, row, "count", $"the other quests can be claimed {claims} times");
            Need(quests.All(steps => steps[0] == row || steps[0].Int("order") < row.Int("order")), row, "order", "it speaks of the quests below it");
        }
    }

    // Checks the growth plan. Its screen lists the quests by row, so that must be the order of their maps. Only a quest's first step is paid.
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
        foreach (var steps in badges.Where(steps => KindOf(steps) != null))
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

    /// <summary>Returns what the quest asks for, and checks that its steps can be reached. Null if the game doesn't count that.</summary>
    QuestKind? KindOf(List<Row> steps)
    {
        var first = steps[0];
        var quest = new QuestItemData(first);
        var kind = QuestKind.Of(quest);
        Need(kind != null, first, "target", $"the game doesn't count {quest.QuestType} {quest.TargetType} with{(quest.Victims.Count > 0 ? "" : "out")} a victim");
        if (kind == null)
            return null;

        Need(!quest.IsLoop || kind.Known == null, first, "loop", "it would pay without end for what the player has");
        var victims = kind.Victims?.Invoke() ?? 0;
        Need(quest.Victims.Count <= 1, first, "victim", "only the first one counts");
        Need(quest.Victims.All(id => id >= 0 && id < victims), first, "victim", $"it should be from 0 to {victims - 1}");
        Need(quest.QuestType != SELL || quest.Order >= QuestKind.CountsAtOnceFrom, first, "order", $"towers that are sold count from order {QuestKind.CountsAtOnceFrom} on");
        Numbered(steps, "id");
        Rises(steps, "count");
        foreach (var step in steps)
            Range(step, "count", 1, kind.Most?.Invoke() ?? int.MaxValue);
        return kind;
    }
}
