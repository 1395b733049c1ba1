using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's membership, while it runs.</summary>
public class MemebershipData : IChildrenData
{
    [JsonProperty("0")] public int currentDay;   // from 1; 0 without a membership

    public override void InitData() => currentDay = 0;

    public override void InsertData(IChildrenData? data)
    {
        if (data is MemebershipData saved)
            currentDay = saved.currentDay;
    }

    public bool CheckMembershipOpen() => currentDay > 0;
}
