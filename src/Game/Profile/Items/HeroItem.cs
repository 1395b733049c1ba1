using Newtonsoft.Json;

namespace Lampway;

/// <summary>A hero as the player has him; the id is his <see cref="HeroType"/>.</summary>
public class HeroItem : BaseItem
{
    [JsonProperty("un")] public float Unlock;

    public HeroItem() => Type = (int)ItemType.Hero;

    public bool IsUnlock => Unlock > 0;

    public override void InsertData(BaseItem? data)
    {
        base.InsertData(data);
        if (data is HeroItem saved)
            Unlock = saved.Unlock;
    }
}
