namespace Lampway;

/// <summary>Shows testers how long a frame takes, and the frames per second.</summary>
public class FPS : Component
{
    const float UpdateInterval = .5f, Smoothing = .1f;

    public Text label = null!;

    float _smoothedSeconds, _seconds;
    long _framesBefore;

    public override void Step()
    {
        _seconds += World.Clock.RealDelta;
        if (_seconds < UpdateInterval)
            return;

        // One frame may consist of several ticks, so only drawn frames are counted.
        var frames = Math.Max(1, World.FramesDrawn - _framesBefore);
        var frameSeconds = _seconds / frames;
        _smoothedSeconds = _framesBefore == 0 ? frameSeconds : float.Lerp(frameSeconds, _smoothedSeconds, MathF.Pow(1 - Smoothing, frames));
        label.text = $"{_smoothedSeconds * 1000:0.0} ms ({1 / frameSeconds:0.} fps)";
        _seconds = 0;
        _framesBefore = World.FramesDrawn;
    }
}

/// <summary>Keeps the last lines of the log. Its button shows them in front of the game, or hides them.</summary>
public class LogViewer : Component, IListSource
{
    const int MostLines = 300, MostLetters = 150;
    const float RowHeight = 22;

    public Node sheet = null!;
    public RecyclingList lines = null!;
    public Text row = null!;
    public Color infoColor, warningColor, errorColor;

    readonly List<(Severity How, string What)> _lines = [];

    public override void Created() => World.Reported += Keep;

    public override void Destroyed() => World.Reported -= Keep;

    public void OnClickLog()
    {
        sheet.Active = !sheet.Active;
        lines.Source = this;
        lines.Reload(place: 1);
    }

    public int Count(RecyclingList list) => _lines.Count;

    public float SizeOf(RecyclingList list, int index) => RowHeight;

    public Component Row(RecyclingList list, int index)
    {
        var label = list.Take(row);
        var (how, what) = _lines[index];
        var line = what.ReplaceLineEndings(" ");
        label.text = line.Length > MostLetters ? line[..MostLetters] + "…" : line;
        label.color = how switch { Severity.Error => errorColor, Severity.Warning => warningColor, _ => infoColor };
        return label;
    }

    void Keep(Severity how, string what)
    {
        if (_lines.Count == MostLines)
            _lines.RemoveAt(0);
        _lines.Add((how, what));
    }
}
