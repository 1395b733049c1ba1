namespace Lampway;

/// <summary>What one boss brings along for as long as he is on the map: his hour, his weather and his tune.</summary>
public class BossStay : Component
{
    /// <summary>After his stay, for the last flake to fall.</summary>
    const float SecondsToClear = 8;

    /// <summary>From the middle of the screen's lower edge, between the notices and the portraits. No boss comes in there.</summary>
    static readonly Vector2 NoticePlace = new(-76, 92);

    /// <summary>Multiplies the colours of the land.</summary>
    public Color light = Color.White;
    public SoundClip? tune, entrance;

    /// <summary>Multiplies the size of all that his coming and his fall stir up: the later he comes in the campaign, the greater.</summary>
    public float might = 1;

    public Particles weather = null!;

    UnitRef _boss;
    bool _isSeen;

    public BaseEnemy? Boss => _boss.Unit as BaseEnemy;

    Action Clear => field ??= Node.Destroy;

    public void Begin(BaseEnemy boss) => _boss = new(boss);

    /// <summary>First the land turns his. His name is told when there is somebody to see.</summary>
    public override void Step()
    {
        if (!_isSeen && Boss is { HealthPercent: > 0 } boss && IsOnMap(boss.Position))
            Enter(boss);
    }

    public void End()
    {
        _isSeen = true;
        weather.Stop();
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
}
