namespace Lampway;

/// <summary>A quest with one or more steps, each with a goal and rewards. The quest's first row says what is counted.</summary>
public class QuestItemData(Row row) : BaseItemData(row.Int("id", or: 0), row.Int("quantity", or: 0), (int)ItemType.Quest)
{
    [Kept] public readonly int ItemId = row.Int("item_id", or: 0);
    public readonly int Order = row.Int("order", or: 0);                       // among quests in the same state, a higher order is shown first
    public readonly string Description = row.Text("description", or: "");      // the beginning of the text's key, used if the QuestKind has no Text; or a platform achievement's id
    public readonly QUEST_TYPE QuestType = row.Enum<QUEST_TYPE>("type");
    public readonly TARGET_TYPE TargetType = row.Enum<TARGET_TYPE>("target");
    public readonly bool IsLoop = row.Int("loop", or: 0) > 0;
    public readonly List<int> Victims = row.Ints("victim", gaps: StringSplitOptions.RemoveEmptyEntries);   // entry 0 is what counts, such as an enemy's id; empty if anything does

    /// <summary>The goal of each step.</summary>
    public readonly List<int> Counts = [];

    readonly List<List<BaseItem>> _rewards = [];

    public override void AddData(Row row)
    {
        if (row.Has("id") && row.Has("reward"))
        {
            var step = row.Place("id");
            while (_rewards.Count <= step)
                _rewards.Add([]);
            _rewards[step].AddRange(row.Items("reward"));
        }
        if (row.Has("count"))
            Counts.Add(row.Int("count"));
    }

    /// <summary>The rewards of each step. This is the original list, so don't change it. Null if the table has more or fewer rewards than goals.</summary>
    public List<List<BaseItem>>? GetRawRewards()
    {
        if (_rewards.Count == Counts.Count)
            return _rewards;

        Log.Error("[Quest] Get Reward null");
        return null;
    }
}
