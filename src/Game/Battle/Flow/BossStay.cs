namespace Lampway;

/// <summary>What one boss brings along for as long as he is on the map: his hour, his weather, his tune, and his people once half his health is gone.</summary>
public class BossStay : Component
{
    /// <summary>The share of his health at which he calls.</summary>
    const float CallsAt = .5f;

    const float SecondsToFirst = 1, SecondsApart = .8f;

    /// <summary>After his stay, for the last flake to fall.</summary>
    const float SecondsToClear = 8;

    /// <summary>From the middle of the screen's lower edge: there no boss comes in, no gate lamp stands, and nothing else is announced.</summary>
    static readonly Vector2 NoticePlace = new(292, 92);

    /// <summary>Multiplies the colours of the land.</summary>
    public Color light = Color.White;
    public SoundClip? tune, roar;

    /// <summary>Kinds of enemies, in the order in which they come through his gate.</summary>
    public List<int> people = [];

    public Particles weather = null!;

    UnitRef _boss;
    bool _hasCalled;
    int _sent;

    public BaseEnemy? Boss => _boss.Unit as BaseEnemy;

    Action SendNext => field ??= SendNextNow;

    Action Clear => field ??= Node.Destroy;

    public void Begin(BaseEnemy boss)
    {
        _boss = new(boss);
        var camera = CameraController.Instance.myCamera;
        var notice = EffectSpawner.Take<BossNotice>(EffectIdConstants.BOSS_NOTICE);
        notice.SetPosition(camera.ToWorld(new Vector2(World.Screen.Size.X / 2, 0) + NoticePlace));
        notice.SetSize(2 * camera.halfHeight * Screen.UnitsPerWorldUnit / Screen.Height);
        notice.Init(boss.id);
    }

    public override void Step()
    {
        if (!_hasCalled && Boss is { HealthPercent: > 0 and <= CallsAt } boss)
            Call(boss);
    }

    /// <summary>Whoever hasn't come by then stays at home.</summary>
    public void End()
    {
        _hasCalled = true;
        weather.Stop();
        InvokeProxy.Iinvoke.CancelInvoke(this, SendNext);
        InvokeProxy.Iinvoke.Invoke(this, Clear, SecondsToClear);
    }

    void Call(BaseEnemy boss)
    {
        _hasCalled = true;
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.BOSS_CALL).Init(boss.Position);
        SoundManager.Instance.PlaySound(roar);
        CameraController.Shake();
        InvokeProxy.Iinvoke.InvokeRepeating(this, SendNext, SecondsToFirst, SecondsApart);
    }

    /// <summary>Each as much stronger than its kind as he is.</summary>
    void SendNextNow()
    {
        if (_sent == people.Count || GameController.isEndGame || Boss is not { } boss)
        {
            InvokeProxy.Iinvoke.CancelInvoke(this, SendNext);
            return;
        }

        GameController.Instance.waveController.Send(new(time: 0, people[_sent], boss.gate, _sent % Road.Lanes)
        {
            HealthIncrease = boss.HealthIncrease,
            DamageIncrease = boss.DamageIncrease,
            ArmorIncrease = boss.ArmorIncrease,
            ResistanceIncrease = boss.ResistanceIncrease,
            MoveSpeedIncrease = boss.MoveSpeedIncrease,
        });
        _sent++;
    }
}
