namespace Lampway;

/// <summary>Rewards the first visit to the game's page and to its group and, a few times a day, sharing the game and inviting friends.</summary>
public class FacebookScene : SceneController
{
    const float SecondsToArrive = .2f, CardWidth = 274, Margins = 84, LeastWidth = 620;
    const string Source = "facebook_receive";

    [Authored] public List<FBItemUI> Items = [];
    public Box panel = null!;

    /// <summary>Says that there is nothing to do on this screen, because this build has no web address for it.</summary>
    public Node nowhere = null!;

    static FacebookService Network => SocialManager.Instance.Facebooks;

    public override void Activated() => EventManager.OnNewDay += LoadUI;

    public override void Deactivated()
    {
        EventManager.OnNewDay -= LoadUI;
        InvokeProxy.Iinvoke.CancelInvoke(this);
    }

    public override void OnSet(object? data)
    {
        Network.InitFB();
        LoadUI();
    }

    public override void OnShow() => CheckReceive();

    public override void Suspended(bool suspended)
    {
        if (suspended)
            return;

        Network.InitFB();
        InvokeProxy.Iinvoke.Invoke(this, CheckReceive, SecondsToArrive);
    }

    public void OnClickLikeButton() => Do(FBType.LIKE, Network.LikeFB);

    public void OnClickJoinGroupButton() => Do(FBType.JOIN, Network.JoinGroupFB);

    public void OnClickShareButton() => TimeManager.ExecuteIfSyncedTime(() => Do(FBType.SHARE, Network.ShareFB));

    /// <summary>Invites friends. If they are more than the day's limit still allows, neither they nor later ones that day are rewarded.</summary>
    public void OnClickInviteButton() => TimeManager.ExecuteIfSyncedTime(() => Do(FBType.INVITE, Network.InviteFB));

    void LoadUI()
    {
        Items.ForEach(item => item.SetData());
        var shown = Items.Count(item => item.Node.Active);
        panel.size = panel.size with { X = Math.Max(shown * CardWidth + Margins, LeastWidth) };
        nowhere.Active = shown == 0;
    }

    void Do(FBType deed, Action<Action<FBType, FacebookResultCode>> go)
    {
        SocialManager.Instance.analytics.FacebookClick(deed);
        go(Answered);
    }

    void Answered(FBType type, FacebookResultCode result)
    {
        var times = type == FBType.INVITE ? Network.GetNumberInvite() : 1;
        if (result == FacebookResultCode.Error)
            PopUpUtils.ShowNotifyError();
        if (result != FacebookResultCode.Success || times < 1)
            return;

        var deed = new SocialDeed(type);
        deed.Count(times);
        if (!deed.IsVisit && deed.IsDue)
            UpdateReward([deed.Take(times)]);
        LoadUI();
    }

    /// <summary>Gives all rewards that are earned but not paid yet, even from an earlier run of the game.</summary>
    void CheckReceive() => UpdateReward([.. SocialDeed.All.Where(deed => deed.IsDue).Select(deed => deed.Take())]);

    void UpdateReward(List<BaseItem> gifts)
    {
        gifts.RemoveAll(gift => gift.Quantity == 0);
        if (gifts.Count == 0)
            return;

        RewardUtils.AddData(gifts, isSaveData: true, Source);
        PopUpUtils.ShowGiftPopup(gifts);
        LoadUI();
    }
}
