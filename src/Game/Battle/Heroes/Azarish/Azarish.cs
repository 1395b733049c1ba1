namespace Lampway;

/// <summary>A dragon who looks like a man. For long ways, and for his active skill, he turns back into a dragon.</summary>
public class Azarish : BallHero
{
    /// <summary>The longest straight distance that Azarish walks, in world units. For longer ones, he becomes a dragon and is faster.</summary>
    const float FlightDistance = 3.5f;

    /// <summary>How close to his goal Azarish must be to land, in world units. This is very little, because there may be water beside it.</summary>
    const float There = 0.01f;

    const float TumbleSeconds = 0.35f;

    // The man and the dragon each have a clip TRANFORM_START: the man leaps into a ball of fire, and then the dragon comes out of it.
    const string TRANFORM_START = "Azarish/tranform_start", TRANFORM_END = "Azarish/tranform_end", ANIM_REVIVE = "Azarish/reborn";
    const string FlyClip = "fly", BreathClip = "attack_range_2";

    /// <summary>The offset from his aim to where Azarish hovers when he breathes fire, if he comes from the right.</summary>
    static readonly Vector3 Hover = new(2.05f, 0.86f, 0);

    /// <summary>The dragon's skin for each of Azarish's outfits.</summary>
    public List<string> dragonSkins = [];

    /// <summary>An area where a tap also counts for the dragon, who is wider than the man.</summary>
    public Node dragonBody = null!;

    public Node bar = null!;
    public AzarishSkill3 interest = null!;

    /// <summary>How much higher Azarish's health bar and most effects on him are while he is a dragon, in world units.</summary>
    public float dragonRise;

    public SoundClip soundTranformStart = null!, soundTranformEnd = null!, dragonFalls = null!;

    /// <summary>What Azarish calls out when he sets off to use his active skill, in turn.</summary>
    public SoundClip[] voiceSkillActives = null!;

    Vector3 _barOnFoot, _effectPointOnFoot, _headPointOnFoot;
    int _lastCall;

    public bool IsDragon { get; private set; }

    /// <summary>Where Azarish's shots start: at his hand or, in the clip in which he breathes a flame, at his mouth.</summary>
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

    /// <summary>Lets Azarish come out of a ball of fire at the start of a battle, and out of his embers when he revives.</summary>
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

    /// <summary>Where Azarish hovers to breathe fire at that point, on the side that he comes from, and how far he has to fly there.</summary>
    public override (Vector3 Place, float Length) WayToCast(Vector3 point)
    {
        var place = point + Hover with { X = point.X < Position.X ? Hover.X : -Hover.X };
        return (place, Vector2.Distance(Position.AsVector2(), place.AsVector2()));
    }

    /// <summary>The seconds until Azarish has flown that way and can breathe fire, but at least those that he needs to become a dragon.</summary>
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

    /// <summary>Plays a footstep, or a beat of the dragon's wings.</summary>
    protected override void Tread() => soundModule?.PlaySound(SoundType.MOVE, index: IsDragon ? 1 : 0);

    /// <summary>Does nothing: Azarish has no grave, and stays where he fell until he revives.</summary>
    protected override void SetActiveGrave() { }

    /// <summary>Sends Azarish straight, over all obstacles, to where he then breathes fire at that point.</summary>
    protected override void GoAndCast(Vector3 point)
    {
        canAttack = false;
        Move(WayToCast(point).Place, isAI: false);
    }

    /// <summary>Where Azarish lands after he has used or cancelled his active skill: below him or, if nobody can fight there, near its aim.</summary>
    protected override Vector3 PostFor(Vector3 aim) => HasFooting ? Position : GroundAt(aim);

    /// <summary>Called when Azarish arrives. If he has yet to become a dragon for his active skill, the skill waits for that.</summary>
    protected override void HandleOnMoveComplete(Vector3 point)
    {
        if (IsDragon || !skillModule.skillActiveReady)
            base.HandleOnMoveComplete(point);
    }

    /// <summary>Keeps the dragon from fighting and resting. If idle, he flies to where he stays between fights and becomes a man.</summary>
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

    /// <summary>Moves Azarish to the nearest ground at once. Only his figure takes a moment to get there.</summary>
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

    /// <summary>Makes Azarish a dragon or a man. This changes his skin, and the height of his health bar and of most effects on him.</summary>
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
