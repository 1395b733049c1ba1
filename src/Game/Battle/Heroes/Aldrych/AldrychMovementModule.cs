namespace Lampway;

/// <summary>Short ways he walks. For long ones a coffin shuts on him here, and another opens there.</summary>
public class AldrychMovementModule : BaseHeroMovementModule
{
    const string EnterClip = "teleport_start", LeaveClip = "teleport_end", ArrivingCoffin = "hide";

    /// <summary>Rounding makes no place farther.</summary>
    const float Margin = 0.001f;

    /// <summary>World units, as the crow flies, to the farthest place to which he walks.</summary>
    public float limitMoveFast;

    /// <summary>One for each outfit.</summary>
    public List<BaseEffect> coffins = [];
    public SoundClip? coffinSound;

    (BaseEffect Coffin, int Use) _here, _there;
    float _secondsLeft;
    bool _isEntering;
    double _brokenOffAt = -1;

    /// <summary>From the order until he stands before the second coffin.</summary>
    public bool IsTeleporting { get; private set; }

    /// <summary>However long the way is.</summary>
    public float RideSeconds => EnterSeconds + LeaveSeconds;

    /// <summary>Of the ride that he is on, if any.</summary>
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

    /// <summary>Whatever stops him before the first coffin has shut, there he stays.</summary>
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

    /// <summary>Sent elsewhere on a ride, he takes another one however near that is. He has been told to stop only in this very moment.</summary>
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
