namespace Lampway;

/// <summary>A quest, and the list that contains it.</summary>
public sealed record ListedQuest(QuestList List, BaseQuest Quest);

/// <summary>One quest in a list: the player's progress, and the reward.</summary>
public class QuestItemUI : BaseDataUI
{
    public Text detailsLb = null!, processLb = null!;
    public Image processImg = null!;
    public AmountsUI giftsUI = null!;
    public StateReceiveButtonUI claimBtn = null!;

    /// <summary>`completeGo`: a golden background, shown if the reward can be claimed. `receivedGo`: a tick, shown if it was claimed.</summary>
    public Node completeGo = null!, receivedGo = null!;

    /// <summary>How long the reward can still be claimed. Only shown if little time is left.</summary>
    public Text timeLb = null!;

    /// <summary>Played when the reward is claimed.</summary>
    public Particles sparks = null!;

    ListedQuest _shown = null!;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        _shown = (ListedQuest)data;
        var quest = _shown.Quest;
        var state = quest.data;
        var count = Math.Clamp(quest.currentCount, 0, quest.Count);
        detailsLb.text = quest.Description;
        processLb.text = $"{count}/{quest.Count}";
        processImg.fill = quest.Count == 0 ? 0 : (float)count / quest.Count;
        giftsUI.SetData(quest.Gifts);
        claimBtn.SetData(state.CanReceive, state.IsReceived);
        completeGo.Active = state.CanReceive;
        claimBtn.Node.Active = !state.IsReceived;
        receivedGo.Active = state.IsReceived;
        timeLb.text = state.CanReceive && _shown.List.Record.GetTimeRemainReset() is >= 0 and var seconds && seconds < _shown.List.Kind.WarningSeconds
            ? LocalizeUtils.GetFormattedText(LocalizeKey.QUEST_CLAIM_WITHIN, TimeManager.FormatByAutoDetect(seconds).Text) : "";
    }

    public void ClaimClick()
    {
        var board = Node.GetAbove<QuestBoard>()!;
        _shown.List.Claim(_shown.Quest, (gifts, isDoubled) =>
        {
            board.LoadUI();
            sparks.Play();
            if (isDoubled)
                PopUpUtils.ShowGiftPopup(gifts);
            else
                board.claimed.Send(gifts, giftsUI.Node);
        });
    }
}

/// <summary>Sorts quests: those to claim, unfinished, claimed ones. In each group, the highest `order` comes first, then the lowest id.</summary>
public sealed class QuestSortOrder : IComparer<BaseQuest>
{
    public int Compare(BaseQuest? x, BaseQuest? y) => GetScore(y!).CompareTo(GetScore(x!));

    public static int GetScore(BaseQuest quest) =>
        (quest.data.CanReceive ? 200000 + 100 * quest.order : 0) + (quest.data.IsReceived ? 0 : 100000) + 100 * quest.order - quest.id;
}
