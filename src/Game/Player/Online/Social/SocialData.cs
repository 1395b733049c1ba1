using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player has done for the game on its social network.</summary>
public class SocialData() : IData(PlayerPrefsConstants.SOCIAL_DATA)
{
    [JsonProperty] public readonly FacebookData facebook = new();
}

/// <summary>Counts actions on the social network, each of which is rewarded a few times. Callers must save it after a change.</summary>
public abstract class SocialDeeds : IChildrenData
{
    public abstract ref int Times(FBType deed);

    /// <summary>True if the latest action was paid, or came after the last one that is paid.</summary>
    public abstract ref bool IsReceived(FBType deed);

    public bool IsDue(FBType deed, int most) => Times(deed) >= 1 && Times(deed) <= most && !IsReceived(deed);

    [Kept] public void ClearData() => InitData();
}

/// <summary>The actions that are rewarded only a few times in all.</summary>
public class FacebookData : SocialDeeds
{
    [JsonProperty] public int like, join;
    [JsonProperty] public bool received_like, received_join;

    public override ref int Times(FBType deed) => ref deed == FBType.LIKE ? ref like : ref join;
    public override ref bool IsReceived(FBType deed) => ref deed == FBType.LIKE ? ref received_like : ref received_join;
}

/// <summary>The actions that are rewarded again each day.</summary>
public class DailyFacebook : SocialDeeds
{
    [JsonProperty("i")] public int invite;
    [JsonProperty("s")] public int share;
    [JsonProperty("ir")] public bool received_invite;
    [JsonProperty("sr")] public bool received_share;

    public override ref int Times(FBType deed) => ref deed == FBType.INVITE ? ref invite : ref share;
    public override ref bool IsReceived(FBType deed) => ref deed == FBType.INVITE ? ref received_invite : ref received_share;

    public override void RefreshNewDay() => InitData();
}
