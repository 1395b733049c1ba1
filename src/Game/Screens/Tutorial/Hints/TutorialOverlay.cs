using static Lampway.TutorialComponent;

namespace Lampway;

/// <summary>A hint with an arrow that points at something. Usually closes when the player clicks it or its target, or if that disappears.</summary>
public class TutorialOverlay : Component
{
    /// <summary>How far the arrow's tip reaches into the target, in screen units.</summary>
    const float Inset = 6;

    /// <summary>How far the text is from the arrow's tip, in screen units, if there is room.</summary>
    const float Distance = 66;

    /// <summary>How far the text stays from the edges of the area that it must stay in, in screen units.</summary>
    const float Margin = 8;

    /// <summary>The longest line of the text, in screen units.</summary>
    const float LongestLine = 230;

    public Text guideText = null!;

    /// <summary>The arrow. Turned in the direction in which it points.</summary>
    public Box pointerAnim = null!;
    public Box plate = null!;

    /// <summary>The area that the text must stay in. Null for the whole window.</summary>
    public Box? room;

    /// <summary>Called when the player clicks the hint or its target, or when TurnOff is called. Not called if the hint only disappears.</summary>
    public event Action? onClose;

    Func<Node?>? _target;
    Button? _button;

    public bool IsShown => Node.Active;

    /// <param name="target">Called in every tick to find the target. If it returns null, the hint ends.</param>
    public void TurnOn(Func<Node?> target, string message, DIRECTION direction)
    {
        TurnOn(message, direction);
        _target = target;
        _button = target()?.Get<Button>();
        _button?.onClick += TurnOff;
        Step();
    }

    /// <summary>Shows the hint with this text (not a key), but without a target. The caller then places it with <see cref="PointAt"/>.</summary>
    public void TurnOn(string message, DIRECTION direction)
    {
        Hide();
        guideText.text = message;
        plate.size = FocusUi.PlateFor(guideText, LongestLine);
        pointerAnim.Node.Angle = AngleOf(direction);
        Node.Active = true;
    }

    public void TurnOff()
    {
        Hide();
        World.Guard(this, onClose);
    }

    public void Hide()
    {
        _button?.onClick -= TurnOff;
        _target = null;
        _button = null;
        Node.Active = false;
    }

    /// <summary>Points the arrow at this area of the screen, given in screen units.</summary>
    public void PointAt(Rect area)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(pointerAnim.Node.Angle));
        var back = new Vector2(-sin, cos);
        var side = new Vector2(Side(back.X), Side(back.Y));
        var tip = area.Centre + side * Vector2.Max(area.Size / 2 - new Vector2(Inset), Vector2.Zero);

        var half = plate.size / 2;
        var nearest = half + new Vector2(Margin);
        var free = room?.WorldArea ?? new Rect(Vector2.Zero, World.Screen.Size);
        pointerAnim.offset = tip;
        plate.offset = Vector2.Clamp(tip + back * Distance + side * half, free.Min + nearest, free.Max - nearest);
    }

    public override void Step()
    {
        if (_target == null)
            return;

        if (!TutorialManager.Instance.IsRunning && FindingObjects.AreaOf(_target()) is { } area)
            PointAt(area);
        else
            Hide();
    }

    /// <summary>Closes the hint, so that it isn't still there when the player returns to the screen.</summary>
    public override void Deactivated() => Hide();

    static float AngleOf(DIRECTION direction) => direction switch
    {
        DIRECTION.LEFT => -90,
        DIRECTION.RIGHT => 90,
        DIRECTION.DOWN_LEFT => -45,
        DIRECTION.DOWN_RIGHT => 45,
        _ => 0,
    };

    static float Side(float along) => MathF.Abs(along) < .1f ? 0 : MathF.Sign(along);
}
