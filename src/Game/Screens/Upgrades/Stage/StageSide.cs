namespace Lampway;

/// <summary>Half of an upgrade's preview: a unit or power-up at one level of the upgrade, usually against a straw man.</summary>
public class StageSide : Component
{
    const float FlightSeconds = .2f, StrawSeconds = 1, LeastSecondsDown = 1.5f, ShareOfSecondsDown = .15f, RestSeconds = 1.2f;
    const float FirstCrit = 3;   // roughly the number of the first critical hit: low, so that nobody has to wait for it
    const float FirstExtra = 2;   // roughly the number of the first hit with extra damage: low, so that nobody has to wait for it
    const float RiseSeconds = .6f, RiseUnits = 30, CritScale = 1.35f, Push = 9;
    const float WalkerScale = 1.4f, MostHeight = 92, BesideTowerAt = 6, AloneAt = -14, WayOut = 130, ShortReach = .64f;

    /// <summary>How much higher each hit in an upgrade preview is than the last, as a share of the damage range. Wraps round at the top.</summary>
    const float GoldenShare = .618f;

    public TowerModel tower = null!;

    /// <summary>A hero, or one of the soldiers of the tower.</summary>
    public Puppet walker = null!;
    public Puppet straw = null!;
    public Node healthBar = null!;

    /// <summary>The tower's range on the ground. It either includes the straw man or ends before him.</summary>
    public Node reach = null!;
    public Image shot = null!, health = null!, sign = null!;
    public Text caption = null!, hit = null!, total = null!, gain = null!;

    /// <summary>More towers of the same family, for upgrades that depend on their number.</summary>
    public List<TowerModel> comrades = [];

    /// <summary>More heroes, for upgrades that depend on their number.</summary>
    public List<Node> friends = [];

    public List<StageSpell> spells = [];

    /// <summary>The pictures of shots, by tower family.</summary>
    public List<Picture> shots = [];

    readonly List<Puppet> _crew = [];
    Func<IEnumerable<Wait>>? _play;
    Routine _playing;
    Fighter _fighter;
    StageSpell? _spell;
    Vector2 _hitPlace, _shotPlace;
    float _secondsDown, _restSeconds, _blow, _share, _crits, _extras;

    public override void Created()
    {
        _hitPlace = hit.Node.Position.AsVector2();
        _shotPlace = shot.Node.Position.AsVector2();
    }

    public override void Activated() => Begin();

    /// <param name="words">The text above this side.</param>
    /// <param name="more">The text that says how much better this side is than the other one. Empty on the worse side.</param>
    /// <param name="secondsLater">How many seconds longer the power-up's cooldown is than on the other side.</param>
    public void Show(UpgradeTrial trial, UpgradeShow show, string words, string more, float secondsLater = 0)
    {
        caption.text = words;
        gain.text = more;
        _restSeconds = RestSeconds + secondsLater;
        sign.picture = World.Content.Load<Picture>(show.Measure.Sign);
        total.text = show.Measure.Write(show.Worth(trial));
        _fighter = show.Fighter(trial);
        _secondsDown = Math.Max(trial.RespawnTime * ShareOfSecondsDown, LeastSecondsDown);
        _blow = MathUtils.GetDamageThrough(UpgradeShow.StrawDamage, _fighter.Armor);
        reach.Active = show.Act == StageAct.Reach;
        reach.Scale = new(trial.IsBetter ? 1 : ShortReach);
        StepUp(trial, show.HasComrades);
        _play = show.Act switch
        {
            StageAct.Suffer => Suffer,
            StageAct.Run => Walk,
            _ => _crew.Count > 0 ? Strike : Conjure,
        };
        Begin();
    }

    /// <summary>Shows the units that demonstrate the upgrade, and hides all others.</summary>
    void StepUp(UpgradeTrial trial, bool hasComrades)
    {
        _crew.Clear();
        tower.Node.Active = trial.Tower != null;
        if (trial.Tower is { } built)
        {
            _crew.AddRange(tower.Stand(built.myLook!.animator.Node).Where(figure => figure.Clips.Contains(AnimationConstants.ATTACK_RANGE_NAME)));
            shot.picture = shots[built.id];
            if (hasComrades)
                comrades.ForEach(comrade => comrade.Stand(built.myLook.animator.Node));
        }
        comrades.ForEach(comrade => comrade.Node.Active = hasComrades && trial.Tower != null);
        friends.ForEach(friend => friend.Active = hasComrades && trial.Tower == null);

        walker.Node.Active = trial.Walker != null;
        if (trial.Walker is { } unit)
        {
            _crew.Clear();
            _crew.Add(walker);
            walker.skin = unit.Node.GetBelow<Puppet>(inactive: true)!.skin;
            walker.Node.Scale = new(Math.Min(WalkerScale, MostHeight / (walker.Height * Screen.UnitsPerWorldUnit)));
            walker.Node.MoveTo(new(trial.Tower == null ? AloneAt : BesideTowerAt, walker.Node.Position.Y), 0);   // stops a run that may still be going on
        }

        _spell = spells.Find(spell => (int)spell.power == trial.Power?.Id);
        spells.ForEach(spell => spell.Node.Active = spell == _spell);
    }

    void Begin()
    {
        _playing.Stop();
        if (_play == null || !Node.ActiveInTree)
            return;

        hit.text = "";
        shot.Node.Active = false;
        healthBar.Active = _play == Suffer;
        straw.Node.Active = _play != Walk;
        health.fill = 1;
        _share = 0;
        _crits = 1 - FirstCrit * _fighter.CritChance;
        _extras = 1 - FirstExtra * _fighter.ExtraChance;
        _playing = Run(_play());
    }

    IEnumerable<Wait> Strike()
    {
        for (var turn = 0; _fighter.Interval > 0; turn++)
        {
            var figure = _crew[turn % _crew.Count];
            var next = World.Clock.RealNow + _fighter.Interval;
            var clip = figure == walker ? AnimationConstants.ATTACK_MELEE_NAME : AnimationConstants.ATTACK_RANGE_NAME;
            yield return Wait.RealSeconds(Perform(figure, clip, within: _fighter.Interval));

            if (figure != walker)
            {
                shot.Node.Active = true;
                shot.Node.Position = new(_shotPlace, 0);
                shot.Node.MoveTo(_hitPlace, FlightSeconds).RealTime();
                yield return Wait.RealSeconds(FlightSeconds);
                shot.Node.Active = false;
            }
            HitStraw();
            yield return Wait.RealSeconds((float)(next - World.Clock.RealNow));
        }
    }

    /// <summary>Uses the power-up again and again.</summary>
    IEnumerable<Wait> Conjure()
    {
        while (_spell is { } spell)
        {
            spell.Begin();
            yield return Wait.RealSeconds(spell.secondsToHit);
            for (var i = 0; i < spell.hits; i++)
            {
                spell.Hit();
                HitStraw();
                yield return Wait.RealSeconds(spell.secondsBetweenHits);
            }
            yield return Wait.RealSeconds(_restSeconds);
        }
    }

    /// <summary>Lets the straw man in an upgrade's preview hit the unit until it falls. Soon afterwards it gets up again.</summary>
    IEnumerable<Wait> Suffer()
    {
        while (true)
        {
            walker.Play(AnimationConstants.IDLE_NAME, loop: true);
            for (var left = _fighter.Health; left > 0;)
            {
                var secondsToHit = Perform(straw, AnimationConstants.ATTACK_MELEE_NAME, within: StrawSeconds);
                yield return Wait.RealSeconds(secondsToHit);

                left -= _blow;
                health.fill = left / _fighter.Health;
                walker.Shove(new(-Push, 0));
                yield return Wait.RealSeconds(StrawSeconds - secondsToHit);
            }
            walker.Play(AnimationConstants.DIE_NAME);
            yield return Wait.RealSeconds(_secondsDown);
            health.fill = 1;
        }
    }

    /// <summary>Lets the unit run across the preview again and again, as fast as on a map.</summary>
    IEnumerable<Wait> Walk()
    {
        var seconds = 2 * WayOut / (_fighter.MoveSpeed * Screen.UnitsPerWorldUnit);
        walker.speed = 1;
        walker.Play(AnimationConstants.RUN_NAME, loop: true);
        while (true)
        {
            walker.Node.Position = walker.Node.Position with { X = -WayOut };
            walker.Node.MoveTo(new(WayOut, walker.Node.Position.Y), seconds).RealTime();
            yield return Wait.RealSeconds(seconds);
        }
    }

    /// <summary>Plays a clip and returns the seconds until its hit. Speeds the clip up if it lasts longer than `within`, in seconds.</summary>
    static float Perform(Puppet figure, string clip, float within)
    {
        figure.speed = Math.Max(figure.LengthOf(clip) / within, 1);
        figure.Play(clip);
        figure.Queue(AnimationConstants.IDLE_NAME, loop: true);
        return figure.EventsOf(clip) is [var blow, ..] ? blow.Time / figure.speed : 0;
    }

    void HitStraw()
    {
        var damage = float.Lerp(_fighter.Least, _fighter.Most, _share = (_share + GoldenShare) % 1);
        var isCrit = Comes(ref _crits, _fighter.CritChance);
        var isMore = Comes(ref _extras, _fighter.ExtraChance);
        damage += (isCrit ? damage * _fighter.CritDamage : 0) + (isMore ? _fighter.ExtraDamage : 0);
        if (damage <= 0)
            return;

        straw.Shove(new(Push, 0));
        hit.text = $"{damage:0}{(isCrit || isMore ? "!" : "")}";
        hit.color = hit.color with { A = 1 };
        hit.Node.Position = new(_hitPlace, 0);
        hit.Node.Scale = new(isCrit || isMore ? CritScale : 1);
        hit.Node.MoveTo(_hitPlace + new Vector2(0, RiseUnits), RiseSeconds).Ease(Ease.OutCubic).RealTime();
        hit.FadeTo(0, RiseSeconds).Ease(Ease.InCubic).RealTime();
    }

    /// <summary>True as often as the chance says, but evenly: with a chance of a tenth, at every tenth call.</summary>
    static bool Comes(ref float sum, float chance)
    {
        sum += chance;
        var isDue = chance > 0 && sum >= 1;
        sum -= isDue ? 1 : 0;
        return isDue;
    }
}
