using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's best result on one map of the campaign.</summary>
public class MapItem : BaseItem
{
    [JsonProperty("s")] public int Star;   // 1 to 3 won on normal, 4 to 6 on nightmare, 7 to 9 on hell

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        if (data is MapItem saved)
            Star = saved.Star;
    }
}
