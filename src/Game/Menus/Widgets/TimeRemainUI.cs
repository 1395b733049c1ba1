namespace Lampway;

/// <summary>How a countdown shows its time. AutoDetect: 2d 06:00:00, red in the last three hours. HHMMSS: 54:00:00. DDHHMMSS: 2d 6h 0m 0s.</summary>
public enum TimeRemainFormatType { AutoDetect, HHMMSS, DDHHMMSS }

/// <summary>A label with a countdown. Counts by itself in game time, even while hidden, or asks a clock for the remaining seconds.</summary>
public class TimeRemainUI : Component
{
    [Authored] public Text? TimeLb;

    long _timeRemain;
    TimeRemainFormatType _formatType;
    Func<long?>? _clock;
    string _detailsFormat = "", _colorFormat = "", _detailsWhenEndTime = "";
    Action? _callbackWhenEndTime;

    /// <summary>Starts a new countdown from this many seconds. Keeps the text around the time.</summary>
    /// <param name="cbEndTime">Called one second after the label has reached zero.</param>
    public void SetTimeRemain(long timeRemain, TimeRemainFormatType type, Action? cbEndTime = null)
    {
        _timeRemain = Math.Max(timeRemain, 0) + 1;   // the first tick comes at once and subtracts one
        _formatType = type;
        _callbackWhenEndTime = cbEndTime;
        _clock = null;
        InvokeProxy.Iinvoke.InvokeRepeating(this, Tick, delay: 0, interval: 1);
    }

    /// <summary>Starts a countdown that asks `secondsLeft` every second while visible, so it is right again after a pause. Null ends it.</summary>
    public void Follow(Func<long?> secondsLeft, TimeRemainFormatType type, Action? cbEndTime = null)
    {
        SetTimeRemain(secondsLeft() ?? 0, type, cbEndTime);
        _clock = secondsLeft;
    }

    /// <summary>Starts a countdown that asks `secondsLeft` every second while visible. `detailsFormat` is the text around the time, {0}.</summary>
    public void Follow(Func<long?> secondsLeft, string detailsFormat, TimeRemainFormatType type)
    {
        _detailsFormat = detailsFormat;
        _detailsWhenEndTime = "";
        _colorFormat = "";
        Follow(secondsLeft, type);
    }

    /// <summary>Starts a new countdown from this many seconds, with a text around the time.</summary>
    /// <param name="detailsFormat">The text around the time. {0} is the time. Empty for the time alone.</param>
    /// <param name="detailsWhenEndTime">Shown instead of zero. Then there is no callback. Only for <see cref="TimeRemainFormatType.HHMMSS"/>.</param>
    /// <param name="colorFormat">Text, such as a colour, that replaces {1}, except for <see cref="TimeRemainFormatType.AutoDetect"/>.</param>
    public void SetTimeRemain(
        long timeRemain, string? detailsFormat, string? detailsWhenEndTime, TimeRemainFormatType type, string? colorFormat, Action? cbEndTime = null)
    {
        _detailsFormat = detailsFormat ?? "";
        _detailsWhenEndTime = detailsWhenEndTime ?? "";
        _colorFormat = colorFormat ?? "";
        SetTimeRemain(timeRemain, type, cbEndTime);
    }

    /// <summary>Stops the countdown. The label keeps its text.</summary>
    public void StopUpdateTimeRemain() => InvokeProxy.Iinvoke.CancelInvoke(this);

    /// <summary>Replaces the label's text. A running countdown will overwrite it.</summary>
    public void SetText(string text) => TimeLb?.text = text;

    [Kept] public void SetActiveText(bool isActive) => TimeLb?.Node.Active = isActive;

    void Tick()
    {
        if (_clock != null && !Node.ActiveInTree)
            return;

        _timeRemain = _clock == null ? _timeRemain - 1 : _clock() ?? -1;
        if (_timeRemain == 0 && TimeLb != null && _formatType == TimeRemainFormatType.HHMMSS && _detailsWhenEndTime != "")
        {
            StopUpdateTimeRemain();
            SetText(_detailsWhenEndTime);
            return;
        }

        TimeLb?.text = Describe(Math.Max(_timeRemain, 0));
        if (_timeRemain >= 0)
            return;

        // Stopped first, because the callback may start the next countdown.
        StopUpdateTimeRemain();
        _callbackWhenEndTime?.Invoke();
    }

    string Describe(long seconds)
    {
        switch (_formatType)
        {
            case TimeRemainFormatType.AutoDetect:
                var (text, isShort) = TimeManager.FormatByAutoDetect(seconds);
                text = isShort ? $"<color=#E91B24>{text}</color>" : text;
                return _detailsFormat == "" ? text : Grammar.Fill(_detailsFormat, text);
            case TimeRemainFormatType.DDHHMMSS:
                return InDetails(TimeManager.FormatSecondsToDDHHMMSS(seconds, Unit(LocalizeKey.FORMAT_DAY), Unit(LocalizeKey.FORMAT_HOUR),
                    Unit(LocalizeKey.FORMAT_MINUTES), Unit(LocalizeKey.FORMAT_SECONDS)));
            default:
                return InDetails(TimeManager.FormatSecondsToHHMMSS(seconds));
        }

        static string Unit(string key) => LocalizeUtils.GetText(key);
    }

    /// <summary>Puts the time into the text around it. If that text has wrong placeholders, returns the time alone.</summary>
    string InDetails(string time)
    {
        try
        {
            return _detailsFormat == "" ? time : _colorFormat == "" ? Grammar.Fill(_detailsFormat, time) : Grammar.Fill(_detailsFormat, time, _colorFormat);
        }
        catch (FormatException)
        {
            return time;
        }
    }
}
