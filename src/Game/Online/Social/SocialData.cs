using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player has done for the game on its social network.</summary>
public class SocialData() : IData(PlayerPrefsConstants.SOCIAL_DATA)
{
    [JsonProperty] public readonly FacebookData facebook = new();
}

/// <summary>Counts deeds on the social network, each of which pays a few times. Whoever counts or pays one has it saved.</summary>
public abstract class SocialDeeds : IChildrenData
{
    public void ClearData() => InitData();

    protected static bool IsDue(int times, int most, bool isReceived) => times >= 1 && times <= most && !isReceived;
}

/// <summary>The deeds that are counted for good.</summary>
public class FacebookData : SocialDeeds
{
    [JsonProperty] public int like, join;
    [JsonProperty] public bool received_like, received_join;

    public bool CheckCanReceiveLike(int maxLike) => IsDue(like, maxLike, received_like);
    public bool CheckCanReceiveJoin(int maxJoin) => IsDue(join, maxJoin, received_join);
}

/// <summary>Those that pay anew each day.</summary>
public class DailyFacebook : SocialDeeds
{
    [JsonProperty("i")] public int invite;
    [JsonProperty("s")] public int share;
    [JsonProperty("ir")] public bool received_invite;
    [JsonProperty("sr")] public bool received_share;

    public override void RefreshNewDay() => InitData();

    public bool CheckCanReceiveInvite(int maxInvite) => IsDue(invite, maxInvite, received_invite);
    public bool CheckCanReceiveShare(int maxShare) => IsDue(share, maxShare, received_share);
}
