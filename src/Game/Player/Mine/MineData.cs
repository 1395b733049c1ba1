using Newtonsoft.Json;

namespace Lampway;

/// <summary>The crystal mine, which fills its store by the hour, also while it is being enlarged.</summary>
public class MineData() : IData(PlayerPrefsConstants.CRYSTAL_MINE)
{
    const double SecondsOfHour = 3600;

    [JsonProperty("c")] long _lastCollect;
    [JsonProperty("u")] long _finishUpgrade;

    [JsonProperty("l")] public int level { get; private set; } = 1;

    /// <summary>The crystals that lay in the store at <see cref="lastCollect"/>.</summary>
    [JsonProperty("s")] public int currentStorage { get; private set; }

    [Kept] public long lastCollect => _lastCollect;

    /// <summary>0 while nothing is being built.</summary>
    public long finishUpgrade => _finishUpgrade;

    static int Levels => BaseData.Instance.GetNumberFromMap(LocalDataType.CrystalMine);

    public override void InsertData(IChildrenData? data)
    {
        base.InsertData(data);
        level = Math.Max(level, 0);
        CheckUpgradeDone();
    }

    public CrystalMineData GetDataByLevel() => RowOf(level);

    public bool IsMaxLevel() => level >= Levels;

    /// <summary>What can be built next; null at the highest level.</summary>
    public CrystalMineData? NextLevel => IsMaxLevel() ? null : RowOf(level + 1);

    public int GetCrystalToCollect() => (int)GetStored();

    /// <summary>With the fraction, for a bar that fills smoothly.</summary>
    [Kept] public float GetRawCrystalToCollect() => (float)GetStored();

    [Kept] public bool IsMineStorageFull() => GetCrystalToCollect() >= GetDataByLevel().storage;

    public long GetSecondsToFullMineStorage() => (long)((GetDataByLevel().storage - GetStored()) * SecondsOfHour / GetDataByLevel().productionRate);

    /// <summary>Empties the store. The caller grants what was in it first.</summary>
    public void CollectCrystal() => Bank(0);

    /// <summary>Begins to build that level. False, and nothing is to be paid, while another is under way.</summary>
    public bool Upgrade(CrystalMineData row)
    {
        if (_finishUpgrade > 0)
            return false;

        _finishUpgrade = Now + row.time;
        AddStackSaveData();
        return true;
    }

    public bool IsUpgrading() => Now < _finishUpgrade;

    public long GetRemainingUpgradeTime() => _finishUpgrade - Now;

    /// <summary>What a video is worth.</summary>
    public void DecreaseUpgradeTime()
    {
        if (_finishUpgrade <= 0)
            return;

        _finishUpgrade = Math.Max(_finishUpgrade - ConfigStatics.REWARD_VIDEO_CRYSTAL_MINE_DECREASE_TIME, Now);
        AddStackSaveData();
        CheckUpgradeDone();
    }

    /// <summary>Finishes the building if its time has come by the server's clock, and says whether it did.</summary>
    public bool CheckUpgradeDone()
    {
        if (!TimeManager.IsSyncedTimeWithServer || _finishUpgrade <= 0)
            return false;

        PullBack(ref _finishUpgrade, Now + RowOf(level + 1).time);
        if (IsUpgrading())
            return false;

        Bank(GetCrystalToCollect());   // the old level digs until somebody looks
        _finishUpgrade = 0;
        if (!IsMaxLevel())
            SetLevel(level + 1);
        return true;
    }

    public void SetLevel(int value)
    {
        if (value < 1)
            return;

        level = Math.Min(value, Levels);
        AddStackSaveData();
        EventDispatcher.Instance.PostEvent(EventID.UpgradeCrystalMine, level);
    }

    public void SetStorage(int value)
    {
        if (value < 0)
            return;

        currentStorage = value;
        AddStackSaveData();
    }

    static CrystalMineData RowOf(int level) => BaseData.Instance.GetLocalData<CrystalMineData>(LocalDataType.CrystalMine, Math.Clamp(level, 1, Levels) - 1)!;

    double GetStored()
    {
        PullBack(ref _lastCollect, Now);
        var row = GetDataByLevel();
        var seconds = Math.Max((double)Now - _lastCollect, 0);
        return Math.Clamp(currentStorage + seconds * row.productionRate / SecondsOfHour, 0, row.storage);
    }

    void Bank(int crystals)
    {
        currentStorage = crystals;
        _lastCollect = Now;
        AddStackSaveData();
    }
}
