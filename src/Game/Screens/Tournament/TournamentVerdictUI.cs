namespace Lampway;

/// <summary>What a season has brought the player: his place, the league that he leaves and the one he comes to, and his pay.</summary>
public class TournamentVerdictUI : Component
{
    const float ArriveSeconds = .7f;

    public Text placeLb = null!, moveLb = null!;
    public Image beforeImg = null!, nowImg = null!;

    /// <summary>The league that he leaves is only shown if he does.</summary>
    public Node before = null!;
    public AmountsUI pays = null!;

    /// <summary>For whoever goes up.</summary>
    public Node glory = null!;
    public Particles sparks = null!;

    /// <summary>Of one who goes down, one who stays, and one who goes up.</summary>
    public SoundClip[] sounds = null!;

    bool _isTold;

    public override void Activated() => _isTold = false;

    /// <summary>The league that he leaves is that in which he fought.</summary>
    public void SetData(TournamentBoard group, int now, (int Gems, int Crystals) pay)
    {
        if (group.Player == null)
        {
            // The board is on its way, or he hasn't fought.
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
