namespace Lampway;

// Filling a text that may be wrong.
public static partial class GlobalFunction
{
    /// <summary>A text that can't be formatted is logged and given back as it is.</summary>
    public static string Format(string text, params object?[] args)
    {
        try
        {
            return Grammar.Fill(text, args);
        }
        catch (FormatException error)
        {
            Log.Once(Severity.Error, $"[String] Format string error:{text}", error);
            return text;
        }
    }
}
