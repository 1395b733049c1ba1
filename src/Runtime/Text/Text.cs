using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>A text in the box of its object. If it doesn't fit, it wraps if allowed, and then shrinks, but not below 60 % of its size.</summary>
public partial class Text : Visual
{
    public float size = 20;
    public Font font;
    public Align align = Align.Centre;

    /// <summary>If false, lines end only where the text itself has line breaks. It shrinks if it doesn't fit.</summary>
    public bool wraps = true;

    /// <summary>If set, the letters have this colour at their foot, and change to <see cref="Visual.color"/> towards the top of a capital.</summary>
    public Color? lowerColor;

    /// <summary>The outlines, from the innermost to the outermost.</summary>
    public List<Stroke> strokes = [];
    public Shadow? shadow;

    /// <summary>The text as a string. Null while it is only in <see cref="_ownLetters"/>.</summary>
    string? _text = "";
    List<char>? _ownLetters;
    string _key = "";

    /// <summary>How often <see cref="World.Translate"/> had been set when the key was looked up; null if it wasn't.</summary>
    int? _translated;

    TextLayout? _layout;
    (Font Font, string Language)? _shapedIn;

    /// <summary>The text with its marks, <c>&lt;b&gt;</c> and <c>&lt;color=…&gt;</c>. Setting it clears <see cref="key"/>.</summary>
    public string text
    {
        get
        {
            FollowKey();
            return _text ??= new string(Written);
        }
        set
        {
            _key = "";
            Show(value);
        }
    }

    /// <summary>The key of the text in <see cref="World.Translate"/>. It is looked up again whenever a new function is set there.</summary>
    public string key
    {
        get => _key;
        set
        {
            _key = value;
            _translated = null;
        }
    }

    /// <summary>The code of the text's own language; null for the world's. Decides its translation and the shapes of its letters.</summary>
    public string? language
    {
        get;
        set
        {
            field = value;
            _translated = null;
        }
    }

    /// <summary>How many letters are drawn, each where it is in the complete text; null for all.</summary>
    public int? ShownLetters { get; set; }

    /// <summary>The number of letters, without marks.</summary>
    public int LetterCount => Shaped().Shaped.Text.Letters.Length;

    /// <summary>The width of the text without wrapping or shrinking.</summary>
    public float PreferredWidth => Shaped().Measure(float.PositiveInfinity).X * size;

    /// <summary>The size at which the letters are drawn: below <see cref="size"/> if the text has shrunk to fit into its box.</summary>
    public float ShownSize => size * Fitted().Shrink;

    /// <summary>True if the text doesn't fit into its box even at 60 % of its size. If it wraps, words that are too long are then broken.</summary>
    public bool Overflows => Fitted().Overflows;

    /// <summary>True if no font has one of its letters, which then appears as a box.</summary>
    public bool HasMissingLetters => Shaped().Shaped.HasMissingLetters;

    /// <summary>The position of <see cref="align"/>, as shares from the bottom left.</summary>
    internal Vector2 Anchor => new Vector2((int)align % 3, 2 - (int)align / 3) / 2;

    ReadOnlySpan<char> Written
    {
        get
        {
            FollowKey();
            return _text != null ? _text : CollectionsMarshal.AsSpan(_ownLetters);
        }
    }

    Rect Area => Node.Get<Box>()?.Area ?? default;

    /// <summary>The height of the text without shrinking, if it wraps at this width.</summary>
    public float PreferredHeight(float width) => Shaped().Measure(wraps ? Room(width) : float.PositiveInfinity).Y * size;

    /// <summary>Sets <see cref="text"/> without making a string of it: <c>Write($"{wave}/{waves}")</c>.</summary>
    public void Write(ref Words words)
    {
        _key = "";
        if (!Written.SequenceEqual(words.Letters))
        {
            (_ownLetters ??= []).Clear();
            _ownLetters.AddRange(words.Letters);
            _text = null;
            _shapedIn = null;
        }
        words.Release();
    }

    protected internal override IEnumerable<string> Mistakes()
    {
        foreach (var mistake in base.Mistakes())
            yield return mistake;
        if (size <= 0)
            yield return "size must be above 0";
        if (language != null && TextTable.Of(World.Content.Files, language) == null)
            yield return $"no language '{language}'";

        // Without a translation, a world shows all keys as they are.
        if (key != "" && World.Translations > 0 && text == key)
            yield return $"no text '{key}'{Spelling.Hint(key, TextTable.Of(World.Content.Files, World.Language)?.Entries.Keys ?? [])}";
    }

    void FollowKey()
    {
        if (_key == "" || _translated == World.Translations)
            return;

        _translated = World.Translations;
        Show((language == null ? null : TextTable.Of(World.Content.Files, language)?.Find(_key)) ?? World.Translate(_key));
    }

    void Show(string words)
    {
        if (words != _text)
        {
            _text = words;
            _shapedIn = null;
        }
    }

    TextLayout Shaped()
    {
        var written = Written;
        var wanted = (font, language: language ?? World.Language);
        _layout ??= new TextLayout();
        if (_shapedIn != wanted)
        {
            _layout.Shape(written, FaceChain.Of(World.Content.Files, font, wanted.language), World.Content.Files);
            _shapedIn = wanted;
        }
        return _layout;
    }

    TextLayout Fitted()
    {
        var layout = Shaped();
        var box = Area.Size;
        layout.Fit(new Vector2(Room(box.X), Room(box.Y)), wraps);
        return layout;
    }

    /// <summary>Converts a width or height of the box to shares of the text's size. Infinite for 0, which doesn't limit the text.</summary>
    float Room(float units) => units > 0 ? units / size : float.PositiveInfinity;
}
