namespace Lampway;

// Filling values into texts
public static partial class GlobalFunction
{
    /// <summary>Fills values into a text. If they don't fit, logs an error and returns the text as it is.</summary>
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
