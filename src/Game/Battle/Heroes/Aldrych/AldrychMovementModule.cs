namespace Lampway;

/// <summary>Lets Aldrych walk short ways. For long ones, a coffin closes round him here, and he steps out of another one there.</summary>
public class AldrychMovementModule : BaseHeroMovementModule
{
    const string EnterClip = "teleport_start", LeaveClip = "teleport_end", ArrivingCoffin = "hide";

    /// <summary>Tolerance for rounding errors when distances are compared.</summary>
    const float Margin = 0.001f;

    /// <summary>The longest distance that Aldrych walks, in world units and in a straight line.</summary>
    public float limitMoveFast;

    /// <summary>A coffin for each of Aldrych's outfits.</summary>
    public List<BaseEffect> coffins = [];
    public SoundClip? coffinSound;

    (BaseEffect Coffin, int Use) _here, _there;
    float _secondsLeft;
    bool _isEntering;
    double _brokenOffAt = -1;

    /// <summary>True from the order to travel by coffin until Aldrych stands before the second one.</summary>
    public bool IsTeleporting { get; private set; }

    /// <summary>How many seconds it takes to travel by coffin, whatever the distance.</summary>
    public float RideSeconds => EnterSeconds + LeaveSeconds;

    /// <summary>How many seconds are left until Aldrych steps out of the coffin; 0 if he isn't in one.</summary>
    public float RideSecondsLeft => !IsTeleporting ? 0 : _isEntering ? _secondsLeft + LeaveSeconds : _secondsLeft;

    float EnterSeconds => myHero.GetDurationAnim(EnterClip);
    float LeaveSeconds => myHero.GetDurationAnim(LeaveClip);

    public override void Move(Vector3 point, bool isAI, Action<Vector3>? onArrival)
    {
        if (!RidesTo(point))
        {
            base.Move(point, isAI, onArrival);
            return;
        }
        base.Move(point, isAI: false, onArrival);
        IsTeleporting = true;
        _isEntering = true;
        _secondsLeft = EnterSeconds;
        _here = PutCoffin(myHero.Position);
        _there = PutCoffin(NextPoint);
        _there.Coffin.myAnim?.Fire(ArrivingCoffin);
        myHero.animationModule.PlayAndHold(EnterClip);
        SoundManager.Play(coffinSound);
    }

    public override void Update(float seconds)
    {
        if (!IsTeleporting)
        {
            base.Update(seconds);
            return;
        }
        if ((_secondsLeft -= seconds) > 0)
            return;

        if (_isEntering)
        {
            ChangePlaces();
            return;
        }
        IsTeleporting = false;
        Arrive();
    }

    /// <summary>Stops Aldrych. If the first coffin hasn't closed yet, he stays beside it and both disappear.</summary>
    public override void Stop()
    {
        if (IsTeleporting && _isEntering)
        {
            TakeAway(_here);
            TakeAway(_there);
        }
        if (IsTeleporting)
            _brokenOffAt = World.Clock.Now;
        IsTeleporting = false;
        base.Stop();
    }

    /// <summary>True if Aldrych travels there by coffin. A new order on the way, for which he has stopped in this same tick, means another coffin.</summary>
    public bool RidesTo(Vector3 place) => IsTeleporting || _brokenOffAt == World.Clock.Now
        || !MathUtils.IsInCircleRange(myHero.Position, place, limitMoveFast + Margin);

    void ChangePlaces()
    {
        _isEntering = false;
        _secondsLeft = LeaveSeconds;
        StandAt(NextPoint);
        myHero.animationModule.PlayOnce(LeaveClip);
    }

    (BaseEffect Coffin, int Use) PutCoffin(Vector3 place)
    {
        var coffin = EffectSpawner.Take<BaseEffect>(myHero.ForSkin(coffins).id);
        coffin.Init(place);
        return (coffin, coffin.Uses);
    }

    static void TakeAway((BaseEffect Coffin, int Use) it)
    {
        if (it.Coffin.Exists() && it.Coffin.Uses == it.Use)
            it.Coffin.PushEffect();
    }
}
