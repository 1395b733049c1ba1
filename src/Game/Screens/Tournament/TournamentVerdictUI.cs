namespace Lampway;

/// <summary>The result of a season: the player's place, their old and new league, and the reward.</summary>
public class TournamentVerdictUI : Component
{
    const float ArriveSeconds = .7f;

    public Text placeLb = null!, moveLb = null!;
    public Image beforeImg = null!, nowImg = null!;

    /// <summary>The old league. Hidden if the player stays in it.</summary>
    public Node before = null!;
    public AmountsUI pays = null!;

    /// <summary>A glow behind the new league's emblem, shown if the player moves up.</summary>
    public Node glory = null!;
    public Particles sparks = null!;

    /// <summary>The sounds for a lower league than before, the same one, and a higher one, in this order.</summary>
    public SoundClip[] sounds = null!;

    bool _isTold;

    public override void Activated() => _isTold = false;

    /// <summary>Shows the result: `now` is the player's new league. The old one, in which they fought, comes from the group's board.</summary>
    public void SetData(TournamentBoard group, int now, (int Gems, int Crystals) pay)
    {
        if (group.Player == null)
        {
            // The board isn't loaded yet, or the player hasn't fought.
            this.before.Active = false;
            glory.Active = false;
            nowImg.picture = EmblemOf((int)RankUserData.GetRankTypeById(now));
            return;
        }

        var before = (int)RankUserData.GetRankTypeById(group.Player.row.rank);
        placeLb.text = TournamentStandingUI.PlaceIn(group);
        moveLb.text = TournamentStandingUI.MoveTo(now, from: before);
        this.before.Active = before != now;
        glory.Active = before < now;
        beforeImg.picture = EmblemOf(before);
        nowImg.picture = EmblemOf(now);
        pays.SetData([.. new[] { new BaseItem(0, pay.Gems, ItemType.Ruby), new BaseItem(0, pay.Crystals, ItemType.Topaz) }.Where(item => item.Quantity > 0)]);
        if (_isTold)
            return;

        _isTold = true;
        SoundManager.Instance.PlaySound(sounds[Math.Sign(now - before) + 1]);
        if (now <= before)
            return;

        nowImg.Node.Scale = Vector2.Zero;
        nowImg.Node.ScaleTo(1, ArriveSeconds).Ease(Ease.OutBack);
        sparks.Play();
    }

    static Picture EmblemOf(int league) => BaseData.Instance.GetImageFromResources(PathUtils.TournamentRankIcon(league));
}
