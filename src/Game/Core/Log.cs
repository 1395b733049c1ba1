namespace Lampway;

/// <summary>The game's log. A message should name its area in brackets, say what happened and what happens next, and contain no secrets.</summary>
public static class Log
{
    static readonly PerWorld<bool> IsOn = new(() => true);

    /// <summary>If false, the methods of this class log nothing. True in normal play, too.</summary>
    public static bool IsTest { get => IsOn.Value; set => IsOn.Value = value; }

    public static void Info(object? message) => Write(Severity.Info, message);

    public static void Warning(object? message) => Write(Severity.Warning, message);

    public static void Error(object? message) => Write(Severity.Error, message);

    public static void Exception(Exception exception) => Write(Severity.Error, exception.Message, exception);

    /// <summary>Logs a message only the first time. For messages that could otherwise be repeated many times.</summary>
    public static void Once(Severity how, string message, Exception? exception = null)
    {
        if (IsTest)
            World.Current.ReportOnce(how, message, exception);
    }

    static void Write(Severity how, object? message, Exception? exception = null)
    {
        if (IsTest)
            World.Current.Report(how, $"{message}", exception);
    }
}

[Kept] public enum ColorDebugEnum { Normal, Red, Yellow, Blue, Black, Green }

/// <summary>Turns a colour into its name, for lines in a log. Not used.</summary>
[Kept]
public static class MyDebug
{
    public static string GetColor(ColorDebugEnum color) => color != ColorDebugEnum.Normal && Enum.IsDefined(color) ? color.ToString().ToLower() : "white";
}
