namespace Lampway;

/// <summary>The colours of a hero's name on some bundles that contain the hero.</summary>
public class SaleBundleColor
{
    [Authored] public Color GradientColor, GradientColor1;   // GradientColor is at the top of the letters, GradientColor1 at the bottom
    [Authored] public Color OulineColor, ShadowColor;

    /// <summary>Colours a text and, if it has them, its outline and shadow.</summary>
    public void Letter(Text name)
    {
        name.color = GradientColor;
        name.lowerColor = GradientColor1;
        name.strokes.ForEach(stroke => stroke.color = OulineColor);
        name.shadow?.color = ShadowColor;
    }
}

/// <summary>The lists of colours that <see cref="BaseData"/> keeps. In each, a colour is found by its index.</summary>
public enum ColorType
{
    None = 0,
    Salebundle = 1,
}

public sealed partial class BaseData
{
    readonly Dictionary<ColorType, IReadOnlyList<object>> _colors = [];

    /// <summary>Sets the colours of that type, instead of any earlier ones.</summary>
    public void SetColor(IReadOnlyList<object> colors, ColorType type) => _colors[type] = colors;

    public T? GetColor<T>(ColorType type, int index) where T : class => _colors.GetValueOrDefault(type)?.ElementAtOrDefault(index) as T;
}

public sealed partial class DataStorage
{
    public List<SaleBundleColor> saleBundleColor = [];

    public void ReadColorData() => Data.SetColor(saleBundleColor, ColorType.Salebundle);
}
