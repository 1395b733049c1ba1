namespace Lampway;

/// <summary>Shows the rewards of a claimed quest as a rising text. Those whose balance is visible also fly there as icons, one by one.</summary>
public class ClaimedGifts : Component
{
    const float RiseSeconds = .15f, FlightSeconds = .3f, Landed = .4f, TextRise = 50;

    public RewardItemUI gift = null!;
    public Group look = null!;

    readonly List<RisingBalanceUI> _balances = [];
    List<BaseItem> _waiting = [];
    Vector2 _place;
    Routine _showing;

    public override void Created() => Node.GetAbove<QuestBoard>()!.Node.GetAll(_balances);

    /// <summary>Removes the flying icon, and forgets those that would follow.</summary>
    public override void Deactivated()
    {
        _showing.Stop();
        _waiting.Clear();
        gift.Node.Active = false;
    }

    public void Send(IReadOnlyList<BaseItem> gifts, Node from)
    {
        HudTextManager.Instance.ShowGiftText(gifts, over: from, TextRise);
        _place = Node.ToLocal(from.Get<Box>()!.WorldArea.Centre);
        _waiting = RewardUtils.CompactGift([.. _waiting, .. gifts.Where(it => BalanceOf(it) != null)]);
        if (!_showing.IsRunning)
            _showing = Run(ShowAll());
    }

    IEnumerable<Wait> ShowAll()
    {
        while (_waiting is [var next, ..])
        {
            _waiting.RemoveAt(0);
            gift.SetData(next);
            gift.Node.Get<Box>()!.offset = _place;
            gift.Node.Scale = new(.5f);
            look.alpha = 1;
            gift.Node.Active = true;
            gift.Node.ScaleTo(1, RiseSeconds).Ease(Ease.OutBack).RealTime();
            yield return Wait.RealSeconds(RiseSeconds);

            gift.Node.MoveTo(Node.ToLocal(BalanceOf(next)!.icon.WorldPosition.AsVector2()), FlightSeconds).Ease(Ease.InQuad).RealTime();
            gift.Node.ScaleTo(Landed, FlightSeconds).Ease(Ease.InQuad).RealTime();
            look.FadeTo(0, FlightSeconds).Ease(Ease.InExpo).RealTime();
            yield return Wait.RealSeconds(FlightSeconds);
            gift.Node.Active = false;
        }
    }

    RisingBalanceUI? BalanceOf(BaseItem item) => _balances.Find(it => it.type == item.ItemType);
}
