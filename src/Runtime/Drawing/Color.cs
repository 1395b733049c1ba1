/*
 * An immutable colour with float channels, combined channel by channel and converted from and to
 * hex text; channels aren't limited to their range until ToString writes them.
 */
using System.Globalization;

namespace Runtime;

/// <summary>Red, green, blue and opacity, each from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    /// <summary>
    /// Keeps white in the hidden channels, so mixing it with White changes only the opacity.
    /// </summary>
    public static Color Clear => new(1, 1, 1, 0);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Mix(Color from, Color to, float part) =>
        new(float.Lerp(from.R, to.R, part), float.Lerp(from.G, to.G, part), float.Lerp(from.B, to.B, part), float.Lerp(from.A, to.A, part));

    /// <summary>Converts <c>0xRRGGBB</c>.</summary>
    public static Color Hex(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>Reads <c>RRGGBB</c> or <c>RRGGBBAA</c>, with or without a <c>#</c> before it. Null if the text is neither.</summary>
    public static Color? FromHex(ReadOnlySpan<char> text)
    {
        var digits = text.StartsWith('#') ? text[1..] : text;
        // The length check keeps 'FFF' from being read as 000FFF.
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value))
            return null;
        // With eight digits, FF800080 gives the colour FF8000 and an opacity of 128 / 255.
        return digits.Length == 6 ? Hex(value) : Hex(value >> 8, (value & 255) / 255f);
    }

    public override string ToString() => $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{(A < 1 ? $"{Byte(A):X2}" : "")}";

    /// <summary>
    /// For example, 0.5 becomes 127.5, rounds to 128 and is written as 80.
    /// </summary>
    static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
