namespace Lampway;

/// <summary>One of the day's videos: what it brings, and whether it has been watched, can be, or must wait for those before it.</summary>
public class RewardVideoItemUI : Component
{
    public ListItemViewUI giftsUI = null!;

    /// <summary>The golden ground of the next one with a sign to press, and the tick on those that have paid.</summary>
    public Node gilt = null!, play = null!, received = null!;

    public Button rewardBtn = null!;
    public Button claimFreeBtn = null!;

    /// <param name="isReady">There is a video to watch.</param>
    /// <param name="isMember">He needn't watch it.</param>
    public void SetData(IReadOnlyList<BaseItem> gifts, bool isReceived, bool isNext, bool isReady, bool isMember)
    {
        giftsUI.SetData(gifts, callback: null, canShowPopupInfo: true);
        gilt.Active = isNext;
        play.Active = isNext && !isMember;
        received.Active = isReceived;
        rewardBtn.Node.Active = !isReceived && !isMember;
        claimFreeBtn.Node.Active = !isReceived && isMember;
        SceneUtils.SetStateButton(rewardBtn, isNext && isReady);
        SceneUtils.SetStateButton(claimFreeBtn, isNext);
    }
}
