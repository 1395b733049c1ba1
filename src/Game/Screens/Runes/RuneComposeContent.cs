namespace Lampway;

/// <summary>The sheet that fuses three runes of the same kind and stars into one with a star more.</summary>
public class RuneComposeContent : RuneContentUI
{
    const float FlightSeconds = .35f, AdmireSeconds = .45f;

    public Text title = null!, details = null!;

    /// <summary>The places of the three runes to fuse. The chosen rune is in the first one.</summary>
    public List<RuneComposeItemUI> items = [];

    public Node place = null!;
    public RuneItemUI result = null!;
    public RuneStatChange stat = null!;
    public PriceButton button = null!;
    public Node light = null!;
    public SoundClip fused = null!;

    bool _isFusing;

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;

    public override void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        base.SetData(data, callback, heroId);
        if (data != null)
            Refresh(data);
    }

    /// <summary>Ends the animation. The runes were already fused before it began.</summary>
    public override void Deactivated() => EndFusion();

    /// <summary>Fuses the runes. The result stays visible. To fuse it again, the player has to reopen the sheet, and so sees the new price.</summary>
    public void OnClickComposeBtn()
    {
        if (Data is not { } rune || !Runes.ComposeRune(rune))
            return;

        button.SetState(false);
        Callback(RuneCallbackType.ComposeComplete, rune);
        SceneManager.Instance.ShowLoading(alpha: 0, isShowImage: false);
        _isFusing = true;
        Run(Fuse());
    }

    void Refresh(RuneItem rune)
    {
        var alike = Runes.GetListCompose(rune);
        var after = RuneData.GetComposeResult(rune);
        var missing = items.Count - alike.Count;
        title.text = LocalizeUtils.GetRuneName(rune.Id);
        foreach (var (index, item) in items.Index())
            item.SetData(alike.ElementAtOrDefault(index), like: rune);
        result.SetData(after ?? rune);
        place.Get<Group>()!.alpha = missing > 0 ? RuneComposeItemUI.MissingAlpha : 1;
        stat.SetData(rune, after);
        details.text = LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_COMPOSE_DETAILS, items.Count);
        button.SetState(missing == 0);
        if (RuneData.GetComposePrice(rune) is { } price)
            button.Show(price);
    }

    IEnumerable<Wait> Fuse()
    {
        SoundManager.Instance.PlaySound(fused);
        foreach (var item in items)
            item.FlyTo(place, FlightSeconds);
        yield return Wait.RealSeconds(FlightSeconds);

        light.Active = true;
        place.Punch(.3f, AdmireSeconds).RealTime();
        yield return Wait.RealSeconds(AdmireSeconds);

        EndFusion();
    }

    void EndFusion()
    {
        if (!_isFusing || SceneManager.IsNull)   // it is null when the game closes
            return;

        _isFusing = false;
        SceneManager.Instance.HideLoading();
        light.Active = false;
        items.ForEach(item => item.Return());
    }
}

/// <summary>A place for one of the runes to fuse.</summary>
public class RuneComposeItemUI : Component
{
    public const float MissingAlpha = .45f;

    /// <summary>The rune, which moves away when it is fused.</summary>
    public Node body = null!;
    public RuneItemUI rune = null!;

    /// <param name="item">The rune that will be fused. If null, a grey rune shows what is missing.</param>
    /// <param name="like">The chosen rune. A missing one needs the same kind and stars.</param>
    public void SetData(RuneItem? item, RuneItem like)
    {
        rune.SetData(item ?? new RuneItem(like.RuneType, like.Star));
        rune.img.look = rune.imgType.look = item == null ? Look.Grey : Look.Normal;
        body.Get<Group>()!.alpha = item == null ? MissingAlpha : 1;
    }

    public void FlyTo(Node place, float seconds)
    {
        body.MoveTo(Node.ToLocal(place.WorldPosition.AsVector2()), seconds).Ease(Ease.InBack).RealTime();
        body.ScaleTo(.5f, seconds).Ease(Ease.InCubic).RealTime();
        body.Get<Group>()!.FadeTo(0, seconds).Ease(Ease.InExpo).RealTime();
    }

    public void Return()
    {
        World.Tweens.Stop(body);
        World.Tweens.Stop(body.Get<Group>()!);
        body.Get<Box>()!.offset = Vector2.Zero;
        body.Scale = Vector2.One;
    }
}
