namespace Lampway;

/// <summary>
/// What quests have paid is held up where it was claimed, one thing after the other, and flies to the balance that it has grown.
/// What has none on this board is only shown.
/// </summary>
public class ClaimedGifts : Component
{
    const float RiseSeconds = .15f, LookSeconds = .4f, FlightSeconds = .3f, Landed = .4f;

    /// <summary>For what no balance tells of afterwards.</summary>
    const float LongLookSeconds = .9f;

    public RewardItemUI gift = null!;
    public Group look = null!;

    readonly List<RisingBalanceUI> _balances = [];
    List<BaseItem> _waiting = [];
    Vector2 _place;
    Routine _showing;

    public override void Created() => Node.GetAbove<QuestBoard>()!.Node.GetAll(_balances);

    /// <summary>Who closes the board has seen enough.</summary>
    public override void Deactivated()
    {
        _showing.Stop();
        _waiting.Clear();
        gift.Node.Active = false;
    }

    public void Send(IReadOnlyList<BaseItem> gifts, Node from)
    {
        _place = Node.ToLocal(from.Get<Box>()!.WorldArea.Centre);
        _waiting = RewardUtils.CompactGift([.. _waiting, .. gifts]);
        if (!_showing.IsRunning)
            _showing = Run(ShowAll(SceneManager.Instance.GetCurrentScreen()));
    }

    /// <summary>For the last quest of a list a popup may open, which shows what that one brought.</summary>
    IEnumerable<Wait> ShowAll(string here)
    {
        var scenes = SceneManager.Instance;
        while (_waiting.Count > 0)
        {
            yield return Wait.Until(() => !scenes.IsBusy && scenes.GetCurrentScreen() == here);
            if (_waiting is not [var next, ..])
                break;

            _waiting.RemoveAt(0);
            gift.SetData(next);
            (gift.Node.Get<Box>()!.offset, gift.Node.Scale, look.alpha) = (_place, new(.5f), 1);
            gift.Node.Active = true;
            gift.Node.ScaleTo(1, RiseSeconds).Ease(Ease.OutBack).RealTime();
            var balance = _balances.Find(it => it.type == next.ItemType);
            yield return Wait.RealSeconds(RiseSeconds + (balance == null ? LongLookSeconds : LookSeconds));

            if (balance != null)
                gift.Node.MoveTo(Node.ToLocal(balance.icon.WorldPosition.AsVector2()), FlightSeconds).Ease(Ease.InQuad).RealTime();
            gift.Node.ScaleTo(Landed, FlightSeconds).Ease(Ease.InQuad).RealTime();
            look.FadeTo(0, FlightSeconds).Ease(Ease.InExpo).RealTime();
            yield return Wait.RealSeconds(FlightSeconds);
            gift.Node.Active = false;
        }
    }
}
