namespace Lampway;

/// <summary>Three runes alike become one with a star more.</summary>
public class RuneComposeContent : RuneContentUI
{
    const float FlightSeconds = .35f, AdmireSeconds = .45f;

    /// <summary>The player is asked before he loses so much work: from here on a rune glows gold.</summary>
    const int DearLevel = 10;

    public Text title = null!, details = null!;

    /// <summary>The chosen rune, then its partners.</summary>
    public List<RuneComposeItemUI> items = [];

    public Node place = null!;
    public RuneItemUI result = null!;
    public RuneStatChange stat = null!;
    public PriceButton button = null!;

    /// <summary>Covers all but the bag while three become one: a press there skips that.</summary>
    public Node moment = null!;

    public Node light = null!;
    public SoundClip fused = null!;

    Routine _fusion;

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;

    public override void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        base.SetData(data, callback, heroId);
        EndMoment();
        if (data != null)
            Refresh(data);
    }

    /// <summary>The runes are long fused; only the sight of it is missed.</summary>
    public override void Deactivated() => EndMoment();

    public void OnClickComposeBtn()
    {
        if (moment.Active || Data is not { } rune)
            return;

        if (Runes.GetListCompose(rune).Exists(it => it.Level >= DearLevel))
            PopUpUtils.ShowRequirePopup(LocalizeUtils.GetText(LocalizeKey.RUNE_COMPOSE_LOSES_LEVELS), isSure => Compose(rune, isSure));
        else
            Compose(rune, isSure: true);
    }

    public void OnClickSkip()
    {
        EndMoment();
        Callback(RuneCallbackType.Menu, Data);
    }

    void Compose(RuneItem rune, bool isSure)
    {
        if (!isSure || !Runes.ComposeRune(rune))
            return;

        Callback(RuneCallbackType.ComposeComplete, rune);
        moment.Active = true;
        _fusion = Run(Fuse(rune));
    }

    void Refresh(RuneItem rune)
    {
        var (alike, after) = (Runes.GetListCompose(rune), RuneData.GetComposeResult(rune));
        var missing = items.Count - alike.Count;
        title.text = LocalizeUtils.GetRuneName(rune.Id);
        foreach (var (index, item) in items.Index())
            item.SetData(alike.ElementAtOrDefault(index), like: rune);
        result.SetData(after ?? rune);
        place.Get<Group>()!.alpha = missing > 0 ? RuneComposeItemUI.MissingAlpha : 1;
        stat.SetData(rune, after);

        details.text = after == null ? LocalizeUtils.GetText(LocalizeKey.RUNE_COMPOSE_BEST)
            : missing > 0 ? LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_COMPOSE_MISSING, missing)
            : LocalizeUtils.GetText(LocalizeKey.RUNE_COMPOSE_READY);
        button.Node.Active = after != null;
        button.SetState(missing == 0);
        if (RuneData.GetComposePrice(rune) is { } price)
            button.Show(price);
    }

    IEnumerable<Wait> Fuse(RuneItem rune)
    {
        SoundManager.Instance.PlaySound(fused);
        foreach (var item in items)
            item.FlyTo(place, FlightSeconds);
        yield return Wait.RealSeconds(FlightSeconds);

        result.SetData(rune);
        place.Get<Group>()!.alpha = 1;
        light.Active = true;
        place.Punch(.3f, AdmireSeconds).RealTime();
        yield return Wait.RealSeconds(AdmireSeconds);

        OnClickSkip();
    }

    void EndMoment()
    {
        _fusion.Stop();
        moment.Active = light.Active = false;
        items.ForEach(item => item.Return());
    }
}

/// <summary>A place for one of the runes that are fused.</summary>
public class RuneComposeItemUI : Component
{
    public const float MissingAlpha = .45f;

    /// <summary>The rune, which leaves its place when it is fused.</summary>
    public Node body = null!;
    public RuneItemUI rune = null!;

    /// <param name="like">What the place is for. As long as it is empty, that is seen greyed.</param>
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
        (body.Get<Box>()!.offset, body.Scale) = (Vector2.Zero, Vector2.One);
    }
}
