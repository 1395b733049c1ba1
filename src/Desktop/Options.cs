namespace Lampway.Desktop;

/// <summary>The options given on the command line.</summary>
sealed class Options
{
    const int MostPixelsASide = 8192;

    double? _afterSeconds;

    public string? Show { get; private set; }
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public bool HasSize { get; private set; }
    public HeroType[] Heroes { get; private set; } = [];
    public DifficultyType Difficulty { get; private set; }
    public LanguageType? Language { get; private set; }
    public List<Move> Moves { get; } = [];
    public string? Save { get; private set; }
    public double AfterSeconds => _afterSeconds ?? 1;
    public bool IsTestBuild { get; private set; }
    public bool WantsHelp { get; private set; }

    /// <summary>The text that explains all options. It has a file of its own, so that <c>./play --help</c> can show it without building the game.</summary>
    public static string Help
    {
        get
        {
            using var file = new StreamReader(typeof(Options).Assembly.GetManifestResourceStream("Options.txt")!);
            return file.ReadToEnd().TrimEnd();
        }
    }

    public static Options Parse(IEnumerable<string> arguments)
    {
        var options = new Options();
        var words = new Queue<string>(arguments);
        while (words.TryDequeue(out var option))
        {
            switch (option)
            {
                case "--show": options.Show = Value(); break;
                case "--size": (options.Width, options.Height, options.HasSize) = SizeOf(Value()); break;
                case "--heroes": options.Heroes = [.. Value().Split(',').Select(name => OneOf<HeroType>(option, "hero", name))]; break;
                case "--difficulty": options.Difficulty = OneOf<DifficultyType>(option, "difficulty", Value()); break;
                case "--language": options.Language = OneOf<LanguageType>(option, "language", Value()); break;
                case "--tap": options.Moves.Add(new Tap(Value())); break;
                case "--wait": options.Moves.Add(new Rest((float)SecondsOf(option, Value()))); break;
                case "--save": options.Save = Value(); break;
                case "--after": options._afterSeconds = SecondsOf(option, Value()); break;
                case "--test-build": options.IsTestBuild = true; break;
                case "--help" or "-h": options.WantsHelp = true; break;
                default: throw Wrong($"There is no option '{option}'{Spelling.Hint(option, Help.Split().Where(word => word.StartsWith("--")))}");
            }

            string Value() => words.TryDequeue(out var value) && value != "" && !value.StartsWith("--") ? value : throw Wrong($"{option} needs a value");
        }
        return options is { _afterSeconds: not null, Save: null } ? throw Wrong("--after needs --save") : options;
    }

    static (int Width, int Height, bool IsGiven) SizeOf(string text) =>
        text.Split('x') is [var across, var down] && int.TryParse(across, out var width) && int.TryParse(down, out var height)
        && width is >= Window.LeastWidth and <= MostPixelsASide && height is >= Window.LeastHeight and <= MostPixelsASide
            ? (width, height, true)
            : throw Wrong($"--size: '{text}' is no size from {Window.LeastWidth}x{Window.LeastHeight} to {MostPixelsASide}x{MostPixelsASide}");

    static T OneOf<T>(string option, string kind, string name) where T : struct, Enum
    {
        var names = Array.FindAll(Enum.GetNames<T>(), it => it != "None");
        return Array.Find(names, it => it.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } known
            ? Enum.Parse<T>(known)
            : throw Wrong($"{option}: there is no {kind} '{name}'{Spelling.Hint(name, names)}");
    }

    static double SecondsOf(string option, string text) =>
        double.TryParse(text, System.Globalization.NumberStyles.AllowDecimalPoint, null, out var seconds) && double.IsFinite(seconds)
            ? seconds
            : throw Wrong($"{option}: '{text}' is no number of seconds like 2.5");

    static Refusal Wrong(string what) => new(ExitCode.WrongOption, $"{what}\n--help lists the options.");
}
