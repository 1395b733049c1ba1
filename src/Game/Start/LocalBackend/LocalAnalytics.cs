using System.Text;

namespace Lampway;

/// <summary>Writes the game's analytics to a log, a JSON line for each event or property. The log doesn't tell who the player is.</summary>
public sealed class LocalAnalytics(LocalBackend backend) : IAnalytics
{
    public const string LogFile = "analytics.jsonl";
    public const int FullBytes = 256 * 1024;

    const string Hidden = "[hidden]";
    const int ShortestToken = 20, LongestText = 200;

    string _userId = "";

    /// <summary>If false, simulates a device on which the online services can't be used.</summary>
    public bool IsAvailable { get; set; } = backend.Settings.Switch("available", or: true);

    public void Start(Action<bool> isAvailable) => backend.Later(() => isAvailable(IsAvailable));

    public void LogEvent(string name, IReadOnlyList<AnalyticsParameter> parameters) => Write("event", name, parameters);

    public void SetProperty(string name, string value) => Write($"\"property\":{Quote(name)},\"value\":{Quote(value)}");

    public void SetUserId(string id)
    {
        _userId = id;
        SetProperty("user_id", Hidden);
    }

    /// <param name="kind">"event" for analytics. For another service, its name, such as "social".</param>
    public void Write(string kind, string name, IReadOnlyList<AnalyticsParameter> parameters)
    {
        // A list of pairs, because names may repeat.
        var pairs = new string[parameters.Count];
        for (var i = 0; i < pairs.Length; i++)
            pairs[i] = $"[{Quote(parameters[i].Name)},{ValueOf(parameters[i])}]";
        Write($"\"{kind}\":{Quote(name)},\"parameters\":[{string.Join(',', pairs)}]");
    }

    void Write(string members) =>
        backend.Files.AppendLine(LogFile, $"{{\"time\":\"{DateTime.UnixEpoch.AddSeconds(World.Current.Clock.Utc):s}Z\",{members}}}", FullBytes);

    string ValueOf(AnalyticsParameter parameter) => parameter.Value switch
    {
        _ when parameter.Name.Contains("token") || parameter.Name is "user_id" or "player_id" => Quote(Hidden),
        long whole => $"{whole}",
        double fraction when double.IsFinite(fraction) => $"{fraction}",
        var other => Quote($"{other}"),
    };

    string Quote(string text)
    {
        var quoted = new StringBuilder("\"");
        foreach (var letter in IsPrivate(text) ? Hidden : text.AsSpan(0, Math.Min(text.Length, LongestText)))
        {
            if (letter is '"' or '\\' or < ' ' || char.IsSurrogate(letter))
                quoted.Append($"\\u{(int)letter:x4}");
            else
                quoted.Append(letter);
        }
        return quoted.Append('"').ToString();
    }

    bool IsPrivate(string text) => text.Contains('@') || (_userId != "" && text.Contains(_userId)) || HoldsToken(text);

    // The game's own names are words joined by underscores or dots. A long unbroken run with digits in it is most likely a secret key.
    static bool HoldsToken(string text)
    {
        var length = 0;
        var hasDigit = false;
        foreach (var letter in text)
        {
            (length, hasDigit) = char.IsAsciiLetterOrDigit(letter) || letter == '-' ? (length + 1, hasDigit || char.IsDigit(letter)) : (0, false);
            if (length >= ShortestToken && hasDigit)
                return true;
        }
        return false;
    }
}

/// <summary>An attribution service that writes its events to the log of <see cref="LocalAnalytics"/>.</summary>
public sealed class LocalAttribution(LocalAnalytics log) : IAttribution
{
    public void LogEvent(string name, IReadOnlyList<AnalyticsParameter> parameters) => log.Write("attribution", name, parameters);
}
