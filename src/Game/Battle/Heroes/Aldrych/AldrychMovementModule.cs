namespace Lampway;

/// <summary>Lets Aldrych walk short ways. For long ones, a coffin closes round him here, and he steps out of another one there.</summary>
public class AldrychMovementModule : BaseHeroMovementModule
{
    const string EnterClip = "teleport_start", LeaveClip = "teleport_end", ArrivingCoffin = "hide";

    /// <summary>Tolerance for rounding errors when distances are compared.</summary>
    const float Margin = 0.001f;

    /// <summary>The longest distance that Aldrych walks, in world units and in a straight line.</summary>
    public float limitMoveFast;

    /// <summary>The coffins in which Aldrych travels long ways, one for each of his outfits.</summary>
    public List<BaseEffect> coffins = [];
    public SoundClip? coffinSound;

    (BaseEffect Coffin, int Use) _here, _there;
    float _secondsLeft;
    bool _isEntering;
    double _brokenOffAt = -1;

    /// <summary>True while Aldrych travels by coffin, until he has stepped out of the second one.</summary>
    public bool IsTeleporting { get; private set; }

    /// <summary>How many seconds it takes to travel by coffin, whatever the distance.</summary>
    public float RideSeconds => EnterSeconds + LeaveSeconds;

    /// <summary>How many seconds are left until Aldrych has stepped out of the second coffin; 0 if he isn't travelling by coffin.</summary>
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

    /// <summary>Stops Aldrych at once. If he travels by coffin, he stays at the one where he is; if that is the first, both disappear.</summary>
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

    /// <summary>True if Aldrych would go to that place by coffin: if it is far, or if he is already travelling by coffin when ordered.</summary>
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
