namespace Lampway;

/// <summary>One of the day's videos: its gifts, and whether it has been watched, is next, or must wait for earlier ones.</summary>
public class RewardVideoItemUI : Component
{
    public ListItemViewUI giftsUI = null!;

    /// <summary>`gilt`: the golden background of the next video; `play`: the play sign on it; `received`: the tick of a watched one.</summary>
    public Node gilt = null!, play = null!, received = null!;

    public Button rewardBtn = null!;
    public Button claimFreeBtn = null!;

    /// <param name="isReady">True if the player can start a video now.</param>
    /// <param name="isMember">True if the player gets the gifts without watching.</param>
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
