namespace Lampway;

/// <summary>The place of a call-wave button, and its animations.</summary>
public class WaveButtonLook : Component
{
    /// <summary>How high a button at this edge stands, at least and at most, on a screen of 1280 x 720 units.</summary>
    static readonly Vector2 RANGE_LEFT = new(160, 585), RANGE_RIGHT = new(168, 606.5f);

    /// <summary>How far from the left a button at this edge stands, at least and at most, on a screen of 1280 x 720 units.</summary>
    static readonly Vector2 RANGE_TOP = new(295, 1099), RANGE_BOTTOM = new(342, 792);

    /// <summary>How far the gold for an early call is shown above or below the button's middle, in screen units.</summary>
    const float BonusAway = 36;

    /// <summary>How far the sign for fast enemies is to the side of the button's middle, in screen units.</summary>
    const float SignAway = 27;

    const float BeatsPerSecond = 1.1f, GrowSeconds = .35f, FadeSeconds = .2f;

    public Box box = null!;
    public Group group = null!;
    public Node beat = null!, pointer = null!, opened = null!, fast = null!;
    public Image nextWaveTimer = null!, myIcon = null!;
    public Text bonus = null!;

    /// <summary>The icons, by <see cref="EnemyIconType"/>.</summary>
    public List<Picture> sprites = [];

    /// <summary>True if the button shows the gold for an early call. Only one button does, because the gold is paid only once for all gates.</summary>
    public bool TellsBonus { get; set; }

    Vector3 _gate;
    int _gold;

    /// <summary>Puts the button at the screen's edge nearest to its gate, as seen with the whole field visible. It doesn't move with the view.</summary>
    public void PinFor(Vector3 gate)
    {
        _gate = gate;
        var view = CameraController.Instance;
        var screen = World.Screen.Size;
        var scale = screen / new Vector2(Screen.LeastWidth, Screen.Height);
        var seen = (screen / 2 + (gate.AsVector2() - view.Field.Centre) * Screen.Height / 2 / view.OrthographicSize) / scale;
        var isBesideField = gate.Y > view.Field.Min.Y && gate.Y < view.Field.Max.Y;
        box.offset = scale * (isBesideField
            ? gate.X > 0 ? new(1220, Within(RANGE_RIGHT, seen.Y)) : new(60, Within(RANGE_LEFT, seen.Y))
            : gate.Y > 0 ? new(Within(RANGE_TOP, seen.X), 660) : new Vector2(Within(RANGE_BOTTOM, seen.X), 60));
    }

    public void Appear(EnemyIconType icon)
    {
        World.Tweens.Stop(group);
        World.Tweens.Stop(nextWaveTimer);
        myIcon.picture = sprites[(int)icon];
        nextWaveTimer.fill = 0;
        Node.Active = true;
        opened.Active = false;
        group.alpha = 1;
        group.takesTaps = true;
        Node.Scale = Vector2.Zero;
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
        PointAtGate();
    }

    public override void Step()
    {
        PointAtGate();
        ShowBonus();
        var swing = (float)Math.Sin(World.Clock.RealNow * BeatsPerSecond * Math.Tau);
        beat.Scale = new Vector2(opened.Active ? 1.1f : 1 + .06f * swing);
        pointer.Scale = new Vector2(1 + .06f * swing);
    }

    public void ShowOpen(bool isOpen) => opened.Active = isOpen;

    public void Vanish()
    {
        World.Tweens.Stop(nextWaveTimer);
        group.takesTaps = false;
        Node.ScaleTo(1.25f, FadeSeconds).RealTime();
        group.FadeTo(0, FadeSeconds).RealTime().OnDone(() => Node.Active = false);
    }

    /// <summary>Shows the gold for an early call. While the button fades, the last amount stays.</summary>
    void ShowBonus()
    {
        if (GameController.IsNull || !group.takesTaps)
            return;

        var gold = TellsBonus ? GameController.Instance.EarlyCallGold : 0;
        if (_gold == gold)
            return;

        _gold = gold;
        bonus.Node.Active = _gold > 0;
        bonus.Write($"+{_gold}");
    }

    void PointAtGate()
    {
        var way = CameraController.Instance.myCamera.ToScreen(_gate) - box.offset;
        pointer.Angle = MathUtils.AngleOf(way);

        // Above the button, where the heroes' portraits can't cover it, unless the arrow is there.
        bonus.Node.Position = new(0, way.Y < Math.Abs(way.X) ? BonusAway : -BonusAway, 0);
        fast.Position = new(way.X < 0 ? SignAway : -SignAway, 0, 0);
    }

    static float Within(Vector2 range, float place) => Math.Clamp(place, range.X, range.Y);
}
