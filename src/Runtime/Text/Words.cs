using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>Collects the letters of a text like <c>$"{wave}/{waves}"</c> for <see cref="Text.Write"/>, without making a string.</summary>
[InterpolatedStringHandler]
public ref struct Words(int literalLength, int formattedCount)
{
    const int LongestUsualNumber = 64;

    DefaultInterpolatedStringHandler _letters = new(literalLength, formattedCount);

    internal ReadOnlySpan<char> Letters => _letters.Text;

    public void AppendLiteral(string text) => _letters.AppendLiteral(text);

    public void AppendFormatted(ReadOnlySpan<char> text) => _letters.AppendFormatted(text);

    // Adds a value, such as a number. The default handler could do that, too, but allocates memory each time until the compiler has optimised it.
    public void AppendFormatted<T>(T value, string? format = null) where T : ISpanFormattable
    {
        Span<char> digits = stackalloc char[LongestUsualNumber];
        _letters.AppendFormatted(value.TryFormat(digits, out var length, format, null) ? digits[..length] : value.ToString(format, null));
    }

    /// <summary>Returns the buffer, so that it can be used again.</summary>
    internal void Release() => _letters.Clear();
}
