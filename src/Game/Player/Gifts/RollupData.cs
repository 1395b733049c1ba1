using Newtonsoft.Json;

namespace Lampway;

/// <summary>The calendar of gifts. Each claim moves it on by a day, so a missed day loses nothing.</summary>
public class RollupData : IChildrenData
{
    const int NotDrawn = (int)RuneType.Random;

    [JsonProperty("d")] public int day_rollup;   // how many days of this round have been claimed, which is also the index of the next one
    [JsonProperty("r")] public bool received;    // true if today's gift has been claimed

    [JsonProperty("0")] int _runeKind = NotDrawn;

    /// <summary>True if the calendar has been shown in this run, with this profile.</summary>
    public bool FirstOpened { get; private set; }

    /// <summary>A kind of rune for this round of the calendar, drawn when it is first read. Not used: the calendar's table names all gifts.</summary>
    [Kept]
    public int RuneRandomId
    {
        get
        {
            if (_runeKind < 0)
            {
                _runeKind = (int)RandomUtils.GetRandomRuneType();
                AddStackSaveData();
            }
            return _runeKind;
        }
    }

    public override void RefreshNewDay()
    {
        received = false;
        if (day_rollup is < 0 or >= ConfigStatics.DAILY_GIFT_NUMBER_DAY)
            InitData();
    }

    [Kept]
    public void ClearData()
    {
        day_rollup = 0;
        received = false;
    }

    public void SetFirstOpened(bool isOpened) => FirstOpened = isOpened;

    public bool CheckCanReceiveRollup() => !received;

    public bool CheckCanReceive(int index) => !received && index == day_rollup;

    public bool CheckReceived(int id) => id < day_rollup;

    /// <summary>Marks a day as claimed. Returns true only once for the day that is due; the caller then grants its gift.</summary>
    public bool Claim(int index)
    {
        if (!CheckCanReceive(index))
            return false;

        day_rollup = index + 1;
        received = true;
        AddStackSaveData();
        return true;
    }
}
