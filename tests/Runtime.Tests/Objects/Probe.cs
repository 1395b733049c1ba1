namespace Runtime.Tests;

/// <summary>A component that notes each of its callbacks, and does there what a test wants.</summary>
public class Probe : Component
{
    static readonly PerWorld<List<string>> Notes = new(() => []);

    public Dictionary<string, Action> On { get; } = [];

    /// <summary>Returns the callbacks since the last reading, such as "a.Created a.Activated".</summary>
    public static string ReadDiary()
    {
        var diary = string.Join(' ', Notes.Value);
        Notes.Value.Clear();
        return diary;
    }

    public static void Note(string what) => Notes.Value.Add(what);

    public static Probe Make(string name, Node? parent = null) => new Node(name, parent).Add<Probe>();

    public override void Created() => Hear("Created");
    public override void Activated() => Hear("Activated");
    public override void Started() => Hear("Started");
    public override void Step() => Hear("Step");
    public override void Deactivated() => Hear("Deactivated");
    public override void Destroyed() => Hear("Destroyed");
    public override void Suspended(bool suspended) => Hear(suspended ? "Suspended" : "Resumed");

    void Hear(string callback)
    {
        Note($"{Node.Name}.{callback}");
        On.GetValueOrDefault(callback)?.Invoke();
    }
}
