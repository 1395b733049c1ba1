using Newtonsoft.Json;

namespace Lampway;

/// <summary>The calendar of gifts. It moves on by claims, one a day, so a day that is missed loses nothing.</summary>
public class RollupData : IChildrenData
{
    const int NotDrawn = (int)RuneType.Random;

    [JsonProperty("d")] public int day_rollup;   // days claimed, and so the next to claim
    [JsonProperty("r")] public bool received;    // today

    [JsonProperty("0")] int _runeKind = NotDrawn;

    /// <summary>The calendar has been shown in this run.</summary>
    public bool FirstOpened { get; private set; }

    /// <summary>The kind of rune that this round gives, drawn when it is first asked for.</summary>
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

    /// <summary>True once for the day that is due: the caller then grants its gift.</summary>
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
