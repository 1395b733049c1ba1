namespace Lampway.Desktop;

/// <summary>The options given on the command line.</summary>
sealed class Options
{
    public const string Help = """
        Without options the game starts.

          --show NAME      open a screen, map, figure or object by its file name instead; no settings are read or written
          --heroes A,B     who fights on that map (lucius,daena)
          --difficulty D   and how hard it is: normal, nightmare or hell, where that map has it
          --language de    speak that language; the saved game goes on with it
          --size 1600x900  the window's size in pixels, from 1120x630 up (1280x720, or what suits the display)
          --tap NAME       first press that widget, thing on the map or place on it (2.5,-1), when nothing is loading
          --wait SECONDS   let time pass between two taps; both may be repeated
          --save FILE.png  save what the window shows and quit; each run gives the same picture
          --after SECONDS  the game time that passes before it is saved (1)
          --test-build     with cheats, log and frame rate; what they change in the saved game stays changed
          --help           this text

        Settings are kept in the user's data folder, or in the folder that LAMPWAY_HOME names.
        Its log.txt tells how the last run went. Without options, a failure is also told in a box.
        Exit codes: 1 no window, an error that ends the game, no file saved, or errors on the way to it; 2 a wrong option or name;
        3 a tap failed; 4 the game is already running.
        """;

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
