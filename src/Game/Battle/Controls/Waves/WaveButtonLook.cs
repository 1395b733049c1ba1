namespace Lampway;

/// <summary>How a call-wave button comes, beats, points at its gate and goes.</summary>
public class WaveButtonLook : Component
{
    /// <summary>World units inside the field's edge at which it stands, and from the middle of its road: above that are the heads of those who arrive.</summary>
    const float Inset = .95f, Beside = 1.55f, Above = 2.2f, Below = 1.75f;

    /// <summary>Screen units from its middle to what it pays, and to the sign of fast enemies.</summary>
    const float BonusAway = 36, SignAway = 27;

    /// <summary>In the tournament the score stands at the top, too.</summary>
    const float RoomOfScore = 150;

    const float BeatsPerSecond = 1.1f, GrowSeconds = .35f, FadeSeconds = .2f;

    public Box box = null!;
    public Group group = null!;
    public Node beat = null!, pointer = null!, opened = null!, fast = null!;
    public Image nextWaveTimer = null!, myIcon = null!;
    public Text bonus = null!;

    /// <summary>By <see cref="EnemyIconType"/>.</summary>
    public List<Picture> sprites = [];

    /// <summary>Screen units that its middle keeps from the left, bottom, right and top: there lie counters and portraits.</summary>
    public Rect margins;

    /// <summary>At the top only the corners are taken. So far from the left and the right, its middle keeps less from the edge.</summary>
    public Rect openTop;

    /// <summary>It shows what the call pays. That is paid once, however many gates the wave has.</summary>
    public bool TellsBonus { get; set; }

    Vector3 _gate;
    int _gold;

    /// <summary>On the map, also while its gate isn't used.</summary>
    public Vector3 Place { get; private set; }

    public void StandBeside(Vector3 gate) => (_gate, Place) = (gate, PlaceBeside(gate));

    public void Appear(EnemyIconType icon)
    {
        World.Tweens.Stop(group);
        World.Tweens.Stop(nextWaveTimer);
        (myIcon.picture, nextWaveTimer.fill) = (sprites[(int)icon], 0);
        (Node.Active, opened.Active, group.alpha, group.takesTaps, Node.Scale) = (true, false, 1, true, Vector2.Zero);
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
        Follow();
    }

    public override void Step()
    {
        Follow();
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

    /// <summary>While it fades, the last offer stays.</summary>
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

    /// <summary>It must not hide who enters: of the road's two sides it takes the one with more room, once the controls have had theirs.</summary>
    Vector3 PlaceBeside(Vector3 gate)
    {
        var field = CameraController.Instance.Field;
        var mouth = Vector2.Clamp(gate.AsVector2(), field.Min + new Vector2(Inset), field.Max - new Vector2(Inset));
        var isAtSide = gate.Y > field.Min.Y && gate.Y < field.Max.Y;
        var one = OnField(mouth + (isAtSide ? new Vector2(0, Above) : new Vector2(Beside, 0)));
        var other = OnField(mouth - (isAtSide ? new Vector2(0, Below) : new Vector2(Beside, 0)));
        return new(MapController.Instance.RoomAt(one) >= MapController.Instance.RoomAt(other) ? one : other, 0);

        Vector2 OnField(Vector2 place) =>
            field.Min + ClearOfControls((place - field.Min) * Screen.UnitsPerWorldUnit, field.Size * Screen.UnitsPerWorldUnit) / Screen.UnitsPerWorldUnit;
    }

    Vector2 ClearOfControls(Vector2 place, Vector2 size)
    {
        var isAtOpenTop = place.X >= openTop.Min.X + (StartGameData.selectedMode == GameMode.TOURNAMENT ? RoomOfScore : 0) && place.X <= size.X - openTop.Max.X;
        return Vector2.Clamp(place, margins.Min, size - margins.Max with { Y = isAtOpenTop ? openTop.Max.Y : margins.Max.Y });
    }

    /// <summary>It stands by its road while that is in view, and else at the nearest edge of the screen.</summary>
    void Follow()
    {
        var view = CameraController.Instance;
        box.offset = ClearOfControls(view.myCamera.ToScreen(Place), World.Screen.Size);
        var way = view.myCamera.ToScreen(_gate) - box.offset;
        pointer.Angle = MathUtils.AngleOf(way);

        // Never on the pointer.
        bonus.Node.Position = new(0, way.Y < 0 ? BonusAway : -BonusAway, 0);
        fast.Position = new(way.X < 0 ? SignAway : -SignAway, 0, 0);
    }
}
