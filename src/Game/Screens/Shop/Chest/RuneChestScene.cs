namespace Lampway;

/// <summary>
/// Opens a rune chest. Cards fly out, one click turns them all over, the best last, and a later click outside them takes the runes. If
/// the scene closes in any other way, the player gets them, too.
/// </summary>
public class RuneChestScene : SceneController
{
    const float WakeSeconds = 1.25f, StirSeconds = .5f, FlightSeconds = .45f, SecondsBetweenFlights = .07f;
    const float SecondsBetweenTurns = .06f, HushSeconds = .15f, TrembleSeconds = .4f, SecondsBetweenBest = .1f, SecondsToTurn = .3f, LeaveSeconds = .25f;

    /// <summary>For how many seconds the player can look at the runes before a click can take them, or exchange them for others.</summary>
    const float LookSeconds = 1;

    /// <summary>For how many seconds after a click to take or exchange the runes another does nothing. A hasty one could hit a new button.</summary>
    const float RestSeconds = .3f;

    const int MostInRow = 6;
    const float SingleScale = 1.7f, Scale = 1.2f;

    static readonly Vector2 Middle = new(0, 62), Mouth = new(0, -110), Apart = new(178, 230);

    public RuneCardUI card = null!;
    public Node cards = null!, lights = null!, hint = null!, answers = null!;
    public Group all = null!, chest = null!;
    public StateAnimator box = null!;
    public Text details = null!;

    public SoundClip rattle = null!, omen = null!, opens = null!;

    /// <summary>The sounds of a card that is turned over, for one to six stars.</summary>
    public List<SoundClip> turns = [];

    readonly List<RuneCardUI> _cards = [];
    RuneDraw _draw = null!;
    Routine _show;
    bool _isSeen;
    double _seenAt, _pressedAt;

    /// <summary>Prepares the showroom's example: runes with two to six stars, some better than the one that a hero wears.</summary>
    public override object Sample
    {
        get
        {
            var bag = BaseUser.Instance.Accessories.RuneData;
            var worn = new RuneItem(RuneType.Damage, star: 0);
            bag.AddRune(worn);
            bag.EquipRune(worn, (int)HeroType.Lucius, 0);
            return new RuneDraw([.. Enumerable.Range(0, 11).Select(number => new RuneItem((RuneType)(number % (int)RuneType.None), star: Math.Max(1, number / 2)))], Source: "");
        }
    }

    public IEnumerable<RuneCardUI> Shown => _cards.Take(_draw.Runes.Count);

    /// <summary>True once all cards are turned over and a click on one describes its rune. A single rune is described without a click.</summary>
    bool IsTelling => _isSeen && _draw.Runes.Count > 1;

    public override void OnSet(object? data)
    {
        World.Tweens.Stop(all);
        all.alpha = 1;
        Begin((RuneDraw)data!);
    }

    public override void OnHide()
    {
        _show.Stop();
        BaseUser.Instance.ShopData.ClaimOpenRuneChestReward();
        RatingService.Instance.Ask(RatingType.SUMMON_RUNE_6_START);
        all.FadeTo(0, LeaveSeconds).Ease(Ease.InQuad).RealTime();
        foreach (var it in Shown)
            it.Leave(Mouth, LeaveSeconds);
    }

    public void OnClickStage()
    {
        if (IsMeant() && _isSeen)
            Take();
        hint.Active = false;   // the cards wait for this
    }

    /// <summary>Called for a click close to a card or button. Ignored while clicks on cards describe runes: the player has probably missed.</summary>
    public void OnClickTable()
    {
        if (!IsTelling)
            OnClickStage();
    }

    public void OnClickCard(RuneItem rune)
    {
        if (IsTelling)
            Describe(rune);
        else
            OnClickStage();
    }

    public void OnClickAgain()
    {
        if (IsMeant())
            AdsManager.Instance.ShowRewardAds(_draw.Runes.Count == 1 ? AdsPlacementType.RETRY_RUNE_SUMMON_1 : AdsPlacementType.RETRY_RUNE_SUMMON_10, isWatched =>
            {
                if (isWatched && RuneChest.Exchange(_draw) is { } draw)
                    Begin(draw);
            });
    }

    /// <summary>True if the player has had time to look at the runes, and isn't clicking hastily.</summary>
    bool IsMeant()
    {
        var now = World.Clock.RealNow;
        var hasRested = now - _pressedAt > RestSeconds;
        _pressedAt = now;
        return hasRested && now - _seenAt > LookSeconds;
    }

    void Take()
    {
        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.GEM_PICK);
        RuneChest.Claim(_draw);
        Close();
    }

    void Begin(RuneDraw draw)
    {
        _draw = draw;
        GameObjectUtils.Fill(_cards, draw.Runes, card, cards, (it, rune) => it.SetData(rune, lights, isAlone: draw.Runes.Count == 1));
        cards.Active = hint.Active = answers.Active = details.Node.Active = _isSeen = false;
        _show.Stop();
        _show = Run(Show());
    }

    IEnumerable<Wait> Show()
    {
        World.Tweens.Stop(chest);
        chest.alpha = 1;
        box.Fire("wake");
        SoundManager.Instance.PlaySound(rattle);
        yield return Wait.RealSeconds(WakeSeconds);

        if (Shown.Any(it => it.IsGreat))
        {
            box.Fire("stir");
            SoundManager.Instance.PlaySound(omen);
            yield return Wait.RealSeconds(StirSeconds);
        }

        box.Fire("open");
        SoundManager.Instance.PlaySound(opens);
        cards.Active = true;
        foreach (var (index, it) in Shown.Index())
            it.Fly(Mouth, PlaceOf(index), _draw.Runes.Count == 1 ? SingleScale : Scale, FlightSeconds, SecondsBetweenFlights * index);
        yield return Wait.RealSeconds(FlightSeconds + SecondsBetweenFlights * (_draw.Runes.Count - 1));

        chest.FadeTo(0, .3f).RealTime();
        hint.Active = true;
        yield return Wait.Until(() => !hint.Active);

        foreach (var it in Shown.Where(it => !it.IsGreat))
        {
            Turn(it);
            yield return Wait.RealSeconds(SecondsBetweenTurns);
        }
        if (Shown.Any(it => it.IsGreat))
        {
            yield return Wait.RealSeconds(HushSeconds);
            foreach (var it in Shown.Where(it => it.IsGreat))
                it.Tremble(TrembleSeconds);
            yield return Wait.RealSeconds(TrembleSeconds);
        }
        foreach (var it in Shown.Where(it => it.IsGreat))
        {
            Turn(it);
            yield return Wait.RealSeconds(SecondsBetweenBest);
        }
        yield return Wait.RealSeconds(SecondsToTurn);

        ShowAnswers();
    }

    void Turn(RuneCardUI it)
    {
        it.Turn();
        SoundManager.Instance.PlaySound(turns[it.Data.Star]);
    }

    void ShowAnswers()
    {
        _isSeen = true;
        _seenAt = World.Clock.RealNow;
        answers.Active = true;
        if (_draw.Runes is [var single])
            Describe(single);
    }

    void Describe(RuneItem rune)
    {
        details.Node.Active = true;
        details.text = LocalizeUtils.Pair(LocalizeUtils.GetRuneName(rune.Id), RuneUtils.GetDetails(rune.Kind!.GetBonus(rune.Star, rune.Level)));
    }

    /// <summary>The place of a card. A row has at most six cards, and is centred.</summary>
    Vector2 PlaceOf(int index)
    {
        var count = _draw.Runes.Count;
        var rows = (count + MostInRow - 1) / MostInRow;
        var columns = (count + rows - 1) / rows;
        var (row, column) = Math.DivRem(index, columns);
        var inRow = Math.Min(columns, count - row * columns);
        return Middle + Apart * new Vector2(column - (inRow - 1) / 2f, (rows - 1) / 2f - row);
    }
}
