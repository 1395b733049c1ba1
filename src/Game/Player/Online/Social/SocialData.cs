using Newtonsoft.Json;

namespace Lampway;

/// <summary>Whether the player has opened the page and the group of the game on its social network, and got the reward.</summary>
public class SocialData() : IData(PlayerPrefsConstants.SOCIAL_DATA)
{
    [JsonProperty] public readonly FacebookData facebook = new();
}

/// <summary>Counts actions on the social network, whose rewards are limited in number. Callers must save the record after a change.</summary>
public abstract class SocialDeeds : IChildrenData
{
    public abstract ref int Times(FBType deed);

    /// <summary>True if the latest action's reward was paid, or if no reward was left for it. False before the first action.</summary>
    public abstract ref bool IsReceived(FBType deed);

    public bool IsDue(FBType deed, int most) => Times(deed) >= 1 && Times(deed) <= most && !IsReceived(deed);

    [Kept] public void ClearData() => InitData();
}

/// <summary>The actions that are rewarded a limited number of times ever: LIKE and JOIN.</summary>
public class FacebookData : SocialDeeds
{
    [JsonProperty] public int like, join;
    [JsonProperty] public bool received_like, received_join;

    public override ref int Times(FBType deed) => ref deed == FBType.LIKE ? ref like : ref join;
    public override ref bool IsReceived(FBType deed) => ref deed == FBType.LIKE ? ref received_like : ref received_join;
}

/// <summary>Counts the actions that are rewarded again each day: INVITE and SHARE.</summary>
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
