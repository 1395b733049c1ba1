using static Lampway.TutorialComponent;

namespace Lampway;

/// <summary>
/// A small hint with an arrow that taps at what it is about. A press on either takes it away. So does all else by which
/// that goes out of sight, or its words become untrue; then nothing follows.
/// </summary>
public class TutorialOverlay : Component
{
    /// <summary>How far the arrow's tip reaches into what it points at, how far its plate keeps from there, and from the window's edge.</summary>
    const float Inset = 6, Distance = 66, Margin = 8;

    /// <summary>Of the words.</summary>
    const float LongestLine = 230;

    public Text guideText = null!;

    /// <summary>Turns into the direction in which the arrow points.</summary>
    public Box pointerAnim = null!;
    public Box plate = null!;

    /// <summary>The plate stays within it. Else the window is its room.</summary>
    public Box? room;

    /// <summary>The player has pressed it, or what it is about.</summary>
    public event Action? onClose;

    Func<Node?>? _target;
    Button? _button;

    public bool IsShown => Node.Active;

    /// <param name="target">Asked in every tick. Null ends the hint.</param>
    public void TurnOn(Func<Node?> target, string message, DIRECTION direction)
    {
        TurnOn(message, direction);
        _target = target;
        _button = target()?.Get<Button>();
        _button?.onClick += TurnOff;
        Step();
    }

    /// <summary>Whoever turns it on without a target puts it in its place.</summary>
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

    /// <summary>Has the arrow tap at a part of the screen.</summary>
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

    /// <summary>It doesn't wait on a screen that was left.</summary>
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
