namespace Lampway;

/// <summary>
/// How a countdown writes its time: 2d 06:00:00, 54:00:00, or 2d 6h 0m 0s. Feasts and events take the first, which turns red for the last three
/// hours; offers and what lasts less than a day, the second; and the tournament's sessions the third.
/// </summary>
public enum TimeRemainFormatType { AutoDetect, HHMMSS, DDHHMMSS }

/// <summary>A label that counts down by itself, in game time and also while it is hidden; or one that follows a clock.</summary>
public class TimeRemainUI : Component
{
    [Authored] public Text? TimeLb;

    long _timeRemain;
    TimeRemainFormatType _formatType;
    Func<long?>? _clock;
    string _detailsFormat = "", _colorFormat = "", _detailsWhenEndTime = "";
    Action? _callbackWhenEndTime;

    /// <summary>Begins anew, with the words around the time as they were.</summary>
    /// <param name="cbEndTime">Runs a second after the label has reached zero.</param>
    public void SetTimeRemain(long timeRemain, TimeRemainFormatType type, Action? cbEndTime = null)
    {
        _timeRemain = Math.Max(timeRemain, 0) + 1;   // the first tick, which comes at once, takes one off
        _formatType = type;
        _callbackWhenEndTime = cbEndTime;
        _clock = null;
        InvokeProxy.Iinvoke.InvokeRepeating(this, Tick, delay: 0, interval: 1);
    }

    /// <summary>Asks anew each second while it is seen, so that it is right also after the game has stood still.</summary>
    public void Follow(Func<long?> secondsLeft, TimeRemainFormatType type, Action? cbEndTime = null)
    {
        SetTimeRemain(secondsLeft() ?? 0, type, cbEndTime);
        _clock = secondsLeft;
    }

    /// <param name="detailsFormat">The words around the time, which is {0}.</param>
    public void Follow(Func<long?> secondsLeft, string detailsFormat, TimeRemainFormatType type)
    {
        _detailsFormat = detailsFormat;
        _detailsWhenEndTime = "";
        _colorFormat = "";
        Follow(secondsLeft, type);
    }

    /// <param name="detailsFormat">The words around the time, which is {0}; empty for none.</param>
    /// <param name="detailsWhenEndTime">Only for hours: takes the place of zero and ends the countdown, without a call.</param>
    /// <param name="colorFormat">{1} in the words, but not with <see cref="TimeRemainFormatType.AutoDetect"/>.</param>
    public void SetTimeRemain(
        long timeRemain, string? detailsFormat, string? detailsWhenEndTime, TimeRemainFormatType type, string? colorFormat, Action? cbEndTime = null)
    {
        _detailsFormat = detailsFormat ?? "";
        _detailsWhenEndTime = detailsWhenEndTime ?? "";
        _colorFormat = colorFormat ?? "";
        SetTimeRemain(timeRemain, type, cbEndTime);
    }

    /// <summary>Leaves the label as it is.</summary>
    public void StopUpdateTimeRemain() => InvokeProxy.Iinvoke.CancelInvoke(this);

    /// <summary>A countdown that isn't stopped writes over it.</summary>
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

        // Stopped first, since the call may begin the next countdown.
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

    /// <summary>Words that don't fit are left out: the time matters more.</summary>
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
