using Newtonsoft.Json;

namespace Lampway;

/// <summary>One rune; its id is its <see cref="RuneType"/>.</summary>
public class RuneItem : BaseItem
{
    [JsonProperty("0")] public int Star;   // from 0: one more is shown
    [JsonProperty("1")] public int Level;

    public RuneItem() => Type = (int)ItemType.Rune;

    public override void ParseData(Row row)
    {
        base.ParseData(row);
        (Star, Level) = (row.Int("star", or: Star), row.Int("level", or: Level));
    }

    public override RuneItem Clone() => (RuneItem)MemberwiseClone();

    public override bool CheckSame(BaseItem item) => base.CheckSame(item) && item is RuneItem rune && rune.Star == Star;

    public override string GetKeyCheckSame() => $"{base.GetKeyCheckSame()}_{Star}_{Level}";
}
