using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>How a letter is changed by the marks round it, such as &lt;b&gt;.</summary>
readonly record struct Marks(bool IsBold, Color? Color);

/// <summary>A text, separated into its letters and their marks, such as &lt;b&gt;.</summary>
sealed class MarkedText
{
    const string ColorMark = "color=";

    readonly List<char> _letters = [];

    /// <summary>One for each letter. Empty if the text has no &lt;.</summary>
    readonly List<Marks> _marks = [];
    readonly Stack<Color> _openColors = [];
    int _openBolds;

    public ReadOnlySpan<char> Letters => CollectionsMarshal.AsSpan(_letters);

    public Marks MarksAt(int letter) => _marks.Count > 0 ? _marks[letter] : default;

    public void Read(ReadOnlySpan<char> text, ContentFiles files)
    {
        _letters.Clear();
        _marks.Clear();
        if (!text.Contains('<'))
        {
            _letters.AddRange(text);
            return;
        }

        _openColors.Clear();
        _openBolds = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && text[i..].IndexOf('>') is > 0 and var length && Obey(text.Slice(i + 1, length - 1), files))
            {
                i += length;
                continue;
            }
            _letters.Add(text[i]);
            _marks.Add(new Marks(_openBolds > 0, _openColors.Count > 0 ? _openColors.Peek() : null));
        }
    }

    /// <summary>Applies a mark, such as &lt;b&gt;. False if that is impossible: it is then shown as part of the text.</summary>
    bool Obey(ReadOnlySpan<char> mark, ContentFiles files)
    {
        if (mark is "b")
            _openBolds++;
        else if (mark is "/b" && _openBolds > 0)
            _openBolds--;
        else if (mark.StartsWith(ColorMark) && ColorNamed(mark[ColorMark.Length..].Trim("\"'"), files) is { } color)
            _openColors.Push(color);
        else
            return mark is "/color" && _openColors.TryPop(out _);
        return true;
    }

    static Color? ColorNamed(ReadOnlySpan<char> name, ContentFiles files) => Color.FromHex(name) ?? Palette.Of(files).Find(name);
}
