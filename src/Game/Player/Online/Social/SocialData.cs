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
    public abstract ref int Times(FBType deed);

    /// <summary>Whether the last time has been paid, or came too late to be.</summary>
    public abstract ref bool IsReceived(FBType deed);

    public bool IsDue(FBType deed, int most) => Times(deed) >= 1 && Times(deed) <= most && !IsReceived(deed);

    [Kept] public void ClearData() => InitData();
}

/// <summary>The deeds that are counted for good.</summary>
public class FacebookData : SocialDeeds
{
    [JsonProperty] public int like, join;
    [JsonProperty] public bool received_like, received_join;

    public override ref int Times(FBType deed) => ref deed == FBType.LIKE ? ref like : ref join;
    public override ref bool IsReceived(FBType deed) => ref deed == FBType.LIKE ? ref received_like : ref received_join;
}

/// <summary>Those that pay anew each day.</summary>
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
