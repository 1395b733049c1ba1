namespace Lampway;

/// <summary>How a hero's name is lettered where a bundle brings him.</summary>
public class SaleBundleColor
{
    [Authored] public Color GradientColor, GradientColor1;   // from top to bottom
    [Authored] public Color OulineColor, ShadowColor;

    /// <param name="name">Has an outline and a shadow already.</param>
    public void Letter(Text name)
    {
        name.color = GradientColor;
        name.lowerColor = GradientColor1;
        name.strokes.ForEach(stroke => stroke.color = OulineColor);
        name.shadow?.color = ShadowColor;
    }
}

/// <summary>The sets of colours that are asked for by number.</summary>
public enum ColorType
{
    None = 0,
    Salebundle = 1,
}

public sealed partial class BaseData
{
    readonly Dictionary<ColorType, IReadOnlyList<object>> _colors = [];

    /// <summary>Replaces the set of that type.</summary>
    public void SetColor(IReadOnlyList<object> colors, ColorType type) => _colors[type] = colors;

    public T? GetColor<T>(ColorType type, int index) where T : class => _colors.GetValueOrDefault(type)?.ElementAtOrDefault(index) as T;
}

public sealed partial class DataStorage
{
    public List<SaleBundleColor> saleBundleColor = [];

    public void ReadColorData() => Data.SetColor(saleBundleColor, ColorType.Salebundle);
}
