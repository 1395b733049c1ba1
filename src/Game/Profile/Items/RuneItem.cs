using Newtonsoft.Json;

namespace Lampway;

/// <summary>One rune; its id is its <see cref="RuneType"/>.</summary>
public class RuneItem : BaseItem
{
    [JsonProperty("0")] public int Star;   // from 0: one more is shown
    [JsonProperty("1")] public int Level;
    [JsonProperty("2")] public float EnhanceRatioBonus;   // percent points that failed tries add to the chance of the next
    [JsonProperty("3")] public long UId;                  // given when it enters the bag
    [JsonProperty("4")] public int showNewRune;           // 1 until the player has seen it

    public RuneItem() => Type = (int)ItemType.Rune;

    public RuneItem(RuneType kind, int star, int level = 0) : base((int)kind, 1, ItemType.Rune) => (Star, Level) = (star, level);

    public RuneType RuneType => (RuneType)Id;

    public override void ParseData(Row row)
    {
        base.ParseData(row);
        (Star, Level) = (row.Int("star", or: Star), row.Int("level", or: Level));
    }

    public override RuneItem Clone()
    {
        var copy = (RuneItem)MemberwiseClone();
        copy.showNewRune = 0;
        return copy;
    }

    public override bool CheckSame(BaseItem item) => base.CheckSame(item) && item is RuneItem rune && rune.Star == Star;

    public override string GetKeyCheckSame() => $"{base.GetKeyCheckSame()}_{Star}_{Level}";

    /// <summary>Brings star and level within their limits, and forgets failed tries.</summary>
    public void Reset()
    {
        Star = Math.Clamp(Star, 0, LockScene.Instance.LimitMaxStarRune);
        Level = Math.Clamp(Level, 0, LockScene.Instance.LimitMaxEnhanceRune);
        EnhanceRatioBonus = 0;
    }
}
