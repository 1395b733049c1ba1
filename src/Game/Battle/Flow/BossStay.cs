namespace Lampway;

/// <summary>What one boss brings along for as long as he is on the map: his hour, his weather, his tune, and his people once he is hurt.</summary>
public class BossStay : Component
{
    const float SecondsToFirst = 1, SecondsApart = .8f;

    /// <summary>In world units: where his people will come from, the road has a sign so far from the map's edge, and with so much room above it for the counters.</summary>
    const float FromEdge = 2, RoomForCounters = 1.4f;

    /// <summary>After his stay, for the last flake to fall.</summary>
    const float SecondsToClear = 8;

    /// <summary>From the middle of the screen's lower edge: there no boss comes in, no gate lamp stands, and nothing else is announced.</summary>
    static readonly Vector2 NoticePlace = new(292, 92);

    /// <summary>Multiplies the colours of the land.</summary>
    public Color light = Color.White;
    public SoundClip? tune, entrance, roar;

    /// <summary>Multiplies the size of all that his coming, his call and his fall stir up: the later he comes in the campaign, the greater.</summary>
    public float might = 1;

    /// <summary>The share of his health at which he calls: early enough for them to find him there.</summary>
    public float callsAt = .65f;

    /// <summary>Kinds of enemies, in the order in which they come through his gate.</summary>
    public List<int> people = [];

    /// <summary>As many come through each of the other gates.</summary>
    public bool everyRoad;

    public Particles weather = null!;

    UnitRef _boss;
    int[] _gates = [];
    bool _isSeen, _hasCalled;
    int _sent;

    public BaseEnemy? Boss => _boss.Unit as BaseEnemy;

    Action SendNext => field ??= SendNextNow;
    Action Clear => field ??= Node.Destroy;

    public void Begin(BaseEnemy boss) => _boss = new(boss);

    /// <summary>First the land turns his. His name is told when there is somebody to see.</summary>
    public override void Step()
    {
        if (Boss is not { HealthPercent: > 0 } boss)
            return;

        if (!_isSeen && IsOnMap(boss.Position))
            Enter(boss);
        if (!_hasCalled && boss.HealthPercent <= callsAt)
            Call(boss);
    }

    /// <summary>Whoever hasn't come by then stays at home.</summary>
    public void End()
    {
        (_isSeen, _hasCalled) = (true, true);
        weather.Stop();
        InvokeProxy.Iinvoke.CancelInvoke(this, SendNext);
        InvokeProxy.Iinvoke.Invoke(this, Clear, SecondsToClear);
    }

    public void Show(int effectId, Vector3 place) => EffectSpawner.Show(effectId, place, might);

    static bool IsOnMap(Vector3 place) => CameraController.Instance.Field.Contains(place.AsVector2());

    void Enter(BaseEnemy boss)
    {
        _isSeen = true;
        Show(EffectIdConstants.BOSS_ENTERS, boss.Position);
        SoundManager.Instance.PlaySound(entrance);
        CameraController.Shake();

        var camera = CameraController.Instance.myCamera;
        var notice = EffectSpawner.Take<BossNotice>(EffectIdConstants.BOSS_NOTICE);
        notice.SetPosition(camera.ToWorld(new Vector2(World.Screen.Size.X / 2, 0) + NoticePlace));
        notice.SetSize(2 * camera.halfHeight * Screen.UnitsPerWorldUnit / Screen.Height);
        notice.Init(boss.id);
    }

    void Call(BaseEnemy boss)
    {
        _hasCalled = true;
        _gates = people is [] ? [] : everyRoad ? [.. Enumerable.Range(0, MapController.Instance.GetPaths().Count)] : [boss.gate];
        Show(EffectIdConstants.BOSS_CALL, boss.Position);
        foreach (var gate in _gates)
            EffectSpawner.Show(EffectIdConstants.BOSS_CALL_HEARD, PlaceOfArrival(gate));
        SoundManager.Instance.PlaySound(roar);
        CameraController.Shake();
        InvokeProxy.Iinvoke.InvokeRepeating(this, SendNext, SecondsToFirst, SecondsApart);
    }

    static Vector3 PlaceOfArrival(int gate)
    {
        var road = MapController.Instance.GetWayPoint(gate, (int)WayPoint.LANE.MID);
        var way = 0f;
        while (way < road.length && !IsOnMap(road.PositionAt(way) + Vector3.UnitY * RoomForCounters))
            way += .2f;
        return road.PositionAt(way + FromEdge);
    }

    void SendNextNow()
    {
        if (_sent == people.Count || GameController.isEndGame || Boss is not { } boss)
        {
            InvokeProxy.Iinvoke.CancelInvoke(this, SendNext);
            return;
        }

        foreach (var gate in _gates)
            GameController.Instance.waveController.SendAfter(boss, people[_sent], gate, MapController.Instance.GetWayPoint(gate, _sent % Road.Lanes));
        _sent++;
    }
}
