/*
 * Gives the template tests a small world of files and classes to write about. A test calls Make
 * for a template that must be right, or Write and then World.Content for one that may be wrong.
 * Both store the template as objects/it.xml, so "it" is its name in the tests. The components and
 * records below cover the kinds of members that a file can set, and some of them are built to be
 * refused.
 */
namespace Runtime.Tests.Templates;

/// <summary>Base of tests that write their own templates, made of the small classes below.</summary>
public abstract class TemplateTest : WorldTest
{
    /// <summary>
    /// Adds a palette, two pictures and a text file to the base's files, so that names such as
    /// gold, icons/gem and design/prices can be resolved.
    /// </summary>
    protected override ContentFiles Files => base.Files.With(
        (Palette.File, "gold=#FFCC00"),
        ("built/pictures/icons.page", "icons.png 64 64\nicons/gem 0 0 8 8 1 4 4\nicons/coin 8 0 8 8 1 4 4"),
        ("design/prices.csv", "id,gold"));

    protected override World NewWorld(ContentFiles files)
    {
        var world = base.NewWorld(files);
        world.Contacts.NameLayer(8, "enemy");
        return world;
    }

    /// <summary>Reads a template and returns a copy of its object, so that copying is tested too.</summary>
    protected Node Make(string template, params (string Name, string Text)[] others)
    {
        Write(template, others);
        // Stops with the mistakes' own text, which says more than a missing template would.
        Assert.That(World.Content.Mistakes("it"), Is.Empty);
        return World.Content.Template("it")!.Copy();
    }

    /// <summary>
    /// A name such as parts/bell becomes objects/parts/bell.xml.
    /// </summary>
    protected void Write(string template, params (string Name, string Text)[] others) =>
        UseFiles([("objects/it.xml", template), .. others.Select(it => ($"objects/{it.Name}.xml", it.Text))]);
}

public interface IRings;

public enum Rank { Private, Captain }

[Flags]
public enum Realms { Ground = 1, Air = 2, Water = 4 }

public class Soldier : Component
{
    public int id;
    public string motto = "none";
    public Node? hand;
}

public class Pikeman : Soldier
{
    public float reach;
    public Node? pike;
}

public abstract class Beast : Component;

/// <summary>
/// The primary constructor leaves the class without a parameterless one, so a template can't create
/// it.
/// </summary>
public class Recruit(int age) : Component
{
    public int Age => age;
}

public class Satchel : Component
{
    public int count;
    public long points;
    public float share;
    public double exact;
    public bool open;
    public string? note;
    public int? limit;
    public Rank rank;
    public Realms realms;
    public Vector2 spot;
    public Vector2? aim;
    public Vector3 place;
    public Rect area;
    public Color color;
    /// <summary>
    /// The 7 shows whether an empty attribute leaves the default alone.
    /// </summary>
    public List<int> levels = [7];
    public string[]? words;
    public List<Vector2>? corners;
    public Picture? picture;
    public TextFile? table;
    public SoundClip? sound;
    public TemplateName next;
    /// <summary>
    /// Unlike the null! members of Squire and Herald, this one may stay unset without a mistake, as
    /// a file has no way to write a Dictionary.
    /// </summary>
    public Dictionary<string, int> filledByCode = null!;
}

public class Pointer : Component
{
    public Node? thing;
    public Soldier? soldier;
    /// <summary>
    /// An interface as type: any component that implements it fits, here a Bell.
    /// </summary>
    public IRings? ringer;
    public List<Node> posts = [];
    public Soldier[]? guards;
}

public class Squire : Component
{
    /// <summary>
    /// Not nullable and without a value, which makes it required: a file that leaves it unfilled is
    /// told that it is missing.
    /// </summary>
    public Soldier knight = null!;
}

public class Herald : Component
{
    public Picture banner = null!;
}

public class Fussy : Component
{
    public string mood = "calm";

    /// <summary>
    /// The text of the exception becomes the mistake, after the member's name: age='-1' gives "age:
    /// nobody is that young".
    /// </summary>
    public int age { get; set => field = value >= 0 ? value : throw new ArgumentException("nobody is that young"); }

    protected override IEnumerable<string> Mistakes() => mood == "calm" ? [] : [$"no mood '{mood}'"];
}

/// <summary>A component that reports a mistake for all tunes except its own.</summary>
public class Fiddler : Component
{
    public string tune = "";
    public Wish wish = new();

    /// <summary>
    /// With the tune jig, the wish "jig reel" yields one mistake, for reel.
    /// </summary>
    protected override IEnumerable<string> Mistakes() => wish.tunes.Where(it => it != tune).Select(it => $"no tune '{it}'; did you mean '{tune}'?");
}

public class Wish
{
    public List<string> tunes = [];
}

public class Errand
{
    public string goal = "";
    public Node? post;
    public List<Errand> steps = [];
}

public class UrgentErrand : Errand
{
    public float seconds;
}

public record struct Wage(int gold, int gems);

public class Courier : Component
{
    /// <summary>
    /// The list takes Errand and classes derived from it, which an element chooses with is.
    /// </summary>
    public List<Errand> errands = [];
    public Wage? wage;
}

public class Timetable
{
    public int days;
    public List<Errand> errands = [];
    public Soldier? leader;
}

public class Bell : Component, IRings
{
    public readonly Signal Cracked = new();
    public Signal<float> Swung = new();

    public event Action? onRing;
    public event Action<string>? onCall;

    public void Ring() => onRing?.Invoke();
    public void Call(string who) => onCall?.Invoke(who);
}

/// <summary>
/// Records calls in the order they arrive. Sway keeps its number in a field of its own, since
/// adding a float to Heard would box it and spoil the test that counts garbage.
/// </summary>
public class Sexton : Component
{
    public List<object?> Heard { get; } = [];
    public float Swing { get; private set; }

    public void Wake() => Heard.Add("woke");
    public void Count(int times) => Heard.Add(times);
    public void Say(string words) => Heard.Add(words);
    public void Look(Node at) => Heard.Add(at);
    public void Polish(Bell bell) => Heard.Add(bell);
    public void Salute(Soldier soldier) => Heard.Add(soldier);
    public void Sway(float angle) => Swing = angle;
}

public static class North
{
    /// <summary>
    /// Shares its bare name with the class in South, so a template has to write North.Tower.
    /// </summary>
    public class Tower : Component;
}

public static class South
{
    public class Tower : Component;
}
