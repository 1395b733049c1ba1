using System.Runtime.CompilerServices;

namespace Runtime;

/// <summary>What <c>$"{wave}/{waves}"</c> becomes in a call of <see cref="Text.Write"/>: letters in a borrowed buffer, never a string.</summary>
[InterpolatedStringHandler]
public ref struct Words(int literalLength, int formattedCount)
{
    const int LongestUsualNumber = 64;

    DefaultInterpolatedStringHandler _letters = new(literalLength, formattedCount);

    internal ReadOnlySpan<char> Letters => _letters.Text;

    public void AppendLiteral(string text) => _letters.AppendLiteral(text);

    public void AppendFormatted(ReadOnlySpan<char> text) => _letters.AppendFormatted(text);

    // The default handler would do this itself, but it boxes the value until its code has run often enough to be optimised.
    public void AppendFormatted<T>(T value, string? format = null) where T : ISpanFormattable
    {
        Span<char> digits = stackalloc char[LongestUsualNumber];
        _letters.AppendFormatted(value.TryFormat(digits, out var length, format, null) ? digits[..length] : value.ToString(format, null));
    }

    /// <summary>Gives the buffer back.</summary>
    internal void Release() => _letters.Clear();
}
