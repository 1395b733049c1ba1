using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Words in the box of its object. What is too large for the box wraps, then shrinks, at most to 60 % of its size.</summary>
public partial class Text : Visual
{
    public float size = 20;
    public Font font;
    public Align align = Align.Centre;

    /// <summary>If not, it only shrinks.</summary>
    public bool wraps = true;

    /// <summary>The letters shade from <see cref="Visual.color"/> at their top to this at their foot.</summary>
    public Color? lowerColor;

    /// <summary>From the innermost to the outermost.</summary>
    public List<Stroke> strokes = [];
    public Shadow? shadow;

    /// <summary>Null while the words lie in <see cref="_ownLetters"/> alone.</summary>
    string? _text = "";
    List<char>? _ownLetters;
    string _key = "";

    /// <summary>The world's count of translations when the key was looked up; null if it wasn't.</summary>
    int? _translated;

    TextLayout? _layout;
    (Font Font, string Language)? _shapedIn;

    /// <summary>With its marks: <c>&lt;b&gt;</c> and <c>&lt;color=…&gt;</c>. Setting it clears <see cref="key"/>.</summary>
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

    /// <summary>Looked up through <see cref="World.Translate"/>, again whenever that is set.</summary>
    public string key
    {
        get => _key;
        set
        {
            _key = value;
            _translated = null;
        }
    }

    /// <summary>The code of a language that it keeps whatever the world's is, for its key and for the forms of its letters.</summary>
    public string? language
    {
        get;
        set
        {
            field = value;
            _translated = null;
        }
    }

    /// <summary>How many of its letters are drawn, each where it stands in the whole text; null for all.</summary>
    public int? ShownLetters { get; set; }

    /// <summary>Without its marks.</summary>
    public int LetterCount => Shaped().Shaped.Text.Letters.Length;

    /// <summary>The width that it takes unwrapped, at its full size.</summary>
    public float PreferredWidth => Shaped().Measure(float.PositiveInfinity).X * size;

    /// <summary>Even at 60 % it doesn't fit its box with its words whole.</summary>
    public bool Overflows => Fitted().Overflows;

    /// <summary>One of its letters is in none of the fonts, and shows as a box.</summary>
    public bool HasMissingLetters => Shaped().Shaped.HasMissingLetters;

    /// <summary>Its <see cref="align"/>, in shares from the bottom left.</summary>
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

    /// <summary>The height that it takes at its full size, when wrapped to that width.</summary>
    public float PreferredHeight(float width) => Shaped().Measure(wraps ? Room(width) : float.PositiveInfinity).Y * size;

    /// <summary>Sets <see cref="text"/> without garbage: <c>Write($"{wave}/{waves}")</c>.</summary>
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

        // A world that was given no translation shows all keys as they are.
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

    /// <summary>A box's width or height in shares of the size. Where a box has none, it sets no limit.</summary>
    float Room(float units) => units > 0 ? units / size : float.PositiveInfinity;
}
