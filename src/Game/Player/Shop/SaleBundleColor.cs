namespace Lampway;

/// <summary>The colours of a hero's name on bundles that contain the hero.</summary>
public class SaleBundleColor
{
    [Authored] public Color GradientColor, GradientColor1;   // the colours at the top and the bottom
    [Authored] public Color OulineColor, ShadowColor;

    /// <param name="name">Must have an outline and a shadow already.</param>
    public void Letter(Text name)
    {
        name.color = GradientColor;
        name.lowerColor = GradientColor1;
        name.strokes.ForEach(stroke => stroke.color = OulineColor);
        name.shadow?.color = ShadowColor;
    }
}

/// <summary>Groups of colours, which are found by their number.</summary>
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
