namespace Lampway;

/// <summary>Embral's son goes among people as one of them. Long ways he flies as a dragon, and as one he breathes his fire.</summary>
public class Azarish : BallHero
{
    /// <summary>World units from which on he doesn't walk, and flies fast.</summary>
    const float FlightDistance = 3.5f;

    /// <summary>He lands exactly where he belongs: next to it may be water.</summary>
    const float There = 0.01f;

    const float TumbleSeconds = 0.35f;

    // Both shapes have the first: the man leaps into a ball of fire, and the dragon unfolds out of it.
    const string TRANFORM_START = "Azarish/tranform_start", TRANFORM_END = "Azarish/tranform_end", ANIM_REVIVE = "Azarish/reborn";
    const string FlyClip = "fly", BreathClip = "attack_range_2";

    /// <summary>So far beside and above its aim he breathes his fire.</summary>
    static readonly Vector3 Hover = new(2.05f, 0.86f, 0);

    /// <summary>One for each outfit.</summary>
    public List<string> dragonSkins = [];

    /// <summary>Where a tap finds the dragon, who is broader than the man.</summary>
    public Node dragonBody = null!;

    public Node bar = null!;
    public AzarishSkill3 interest = null!;

    /// <summary>So much higher on the dragon are his bar and his effects.</summary>
    public float dragonRise;

    public SoundClip soundTranformStart = null!, soundTranformEnd = null!, dragonFalls = null!;

    /// <summary>What he calls out, in turn, as he sets off to cast.</summary>
    public SoundClip[] voiceSkillActives = null!;

    Vector3 _barOnFoot, _effectPointOnFoot, _headPointOnFoot;
    int _lastCall;

    public bool IsDragon { get; private set; }

    /// <summary>His hand, or his mouth.</summary>
    public override Vector3 FirePoint => myAnimSkeleton!.PlaceOf(IsSkeletonName(BreathClip) ? "muzzle2" : "muzzle");

    bool IsOnLand => MapController.IsNull || MapController.Instance.IsTerrain(Position);
    bool HasFooting => MapController.IsNull || MapController.Instance.HasFooting(Position);

    Action OnLeapt => field ??= Unfold;

    public override string GetAnimationName(AnimationType type) => IsDragon && type == AnimationType.MOVE ? FlyClip : base.GetAnimationName(type);

    public override void Created()
    {
        base.Created();
        _barOnFoot = bar.Position;
        _effectPointOnFoot = effectPoint;
        _headPointOnFoot = effectHeadPoint;
    }

    /// <summary>He drops out of his fire into the battle, and springs up from where he fell.</summary>
    public override void InitHero(bool isFirst)
    {
        base.InitHero(isFirst);
        animationModule.PlayOnce(isFirst ? TRANFORM_END : ANIM_REVIVE);
        if (isFirst)
            SoundManager.Play(soundTranformEnd);
    }

    public override void Init()
    {
        TakeShape(isDragon: false);
        myAnimSkeleton!.Node.Position = Vector3.Zero;
        base.Init();
    }

    public override void Move(Vector3 point, bool isAI)
    {
        if (isDead || isStun)
            return;

        var isFar = IsFar(point);
        base.Move(point, isAI);
        if (isFar)
            MakeHaste();
        else if (!skillModule.skillActiveReady)
            return;

        if (skillModule.skillActiveReady)
            SoundManager.Play(voiceSkillActives[_lastCall = (_lastCall + 1) % voiceSkillActives.Length]);
        if (IsDragon)
            return;

        animationModule.PlayAndHold(TRANFORM_START, OnLeapt);
        SoundManager.Play(soundTranformStart);
    }

    /// <summary>He flies to beside the point, on the side that he comes from.</summary>
    public override (Vector3 Place, float Length) WayToCast(Vector3 point)
    {
        var place = point + Hover with { X = point.X < Position.X ? Hover.X : -Hover.X };
        return (place, Vector2.Distance(Position.AsVector2(), place.AsVector2()));
    }

    /// <summary>He must have become a dragon by then.</summary>
    public override float SecondsToCast((Vector3 Place, float Length) way) =>
        Math.Max(way.Length / (IsFar(way.Place) ? moveSpeedFast : moveSpeed), animationModule.SecondsFor(TRANFORM_START));

    public override void Dead()
    {
        if (!IsOnLand)
            TumbleAshore();
        base.Dead();
    }

    protected override void Fall()
    {
        base.Fall();
        if (IsDragon)
            SoundManager.Play(dragonFalls);
    }

    /// <summary>The dragon's wings beat.</summary>
    protected override void Tread() => soundModule?.PlaySound(SoundType.MOVE, index: IsDragon ? 1 : 0);

    /// <summary>He has none: he stays where he lies, until his embers catch again.</summary>
    protected override void SetActiveGrave() { }

    /// <summary>Over whatever is in the way.</summary>
    protected override void GoAndCast(Vector3 point)
    {
        canAttack = false;
        Move(WayToCast(point).Place, isAI: false);
    }

    /// <summary>Below him, or if nobody can stand there, by his fire.</summary>
    protected override Vector3 PostFor(Vector3 aim) => HasFooting ? Position : GroundAt(aim);

    /// <summary>Even if he has nowhere to go, he must have become a dragon before he casts.</summary>
    protected override void HandleOnMoveComplete(Vector3 point)
    {
        if (IsDragon || !skillModule.skillActiveReady)
            base.HandleOnMoveComplete(point);
    }

    /// <summary>The dragon fights nobody. As soon as he has nothing else to do, he goes where he belongs and is a man again.</summary>
    protected override bool UpdateCombat()
    {
        if (!IsDragon)
            return base.UpdateCombat();

        if (!movementModule.IsMove && !skillModule.skillActiveReady && !animationModule.IsBusy)
            Land();
        return true;
    }

    protected override void Shoot(BaseUnit enemy, float damage)
    {
        if (!interest.TryShoot(enemy))
            Loose(enemy, damage, damageRangeType);
    }

    bool IsFar(Vector3 point) => !MathUtils.IsInCircleRange(Position, point, FlightDistance);

    void MakeHaste() => movementModule.Pace = moveSpeedFast / maxMoveSpeed;

    /// <summary>He is there at once; only his figure takes a moment.</summary>
    void TumbleAshore()
    {
        var from = Position;
        var figure = myAnimSkeleton!.Node;
        Node.WorldPosition = GroundAt(from);
        figure.Position = (from - Position) with { Z = 0 };
        figure.MoveTo(Vector2.Zero, TumbleSeconds);
    }

    static Vector3 GroundAt(Vector3 place) => MapController.OnMap(MapController.Instance.ground.Nearest(place.AsVector2()));

    void Unfold()
    {
        TakeShape(isDragon: true);
        myAnimSkeleton!.Play(TRANFORM_START);
        myAnimSkeleton.Queue(FlyClip, loop: true);
        if (!movementModule.IsMove)
            HandleOnMoveComplete(Position);
    }

    void Land()
    {
        if (!MathUtils.IsInCircleRange(Position, movementModule.RallyPoint, There))
        {
            Move(movementModule.RallyPoint, isAI: false);
            MakeHaste();
            return;
        }
        TakeShape(isDragon: false);
        animationModule.PlayOnce(TRANFORM_END);
        SoundManager.Play(soundTranformEnd);
    }

    /// <summary>All that hangs on him changes with him.</summary>
    void TakeShape(bool isDragon)
    {
        var figure = myAnimSkeleton!;
        var rise = new Vector3(0, isDragon ? dragonRise : 0, 0);
        IsDragon = isDragon;
        dragonBody.Active = isDragon;
        bar.Position = _barOnFoot + rise;
        effectPoint = _effectPointOnFoot + rise;
        effectHeadPoint = _headPointOnFoot + rise;
        foreach (var effect in myEffects)
            effect.SetEffectPoint();

        figure.Clear(MixTrack);
        figure.skin = isDragon ? ForSkin(dragonSkins) : heroSkinComponent!.skins[SkinId];
        if (!isDragon)
            figure.Play(mixClip!, loop: true, MixTrack);
    }
}
