using Newtonsoft.Json;

namespace Lampway;

/// <summary>The crystal mine. It produces crystals all the time, even during an upgrade, until its store is full.</summary>
public class MineData() : IData(PlayerPrefsConstants.CRYSTAL_MINE)
{
    const double SecondsOfHour = 3600;

    [JsonProperty("c")] long _lastCollect;
    [JsonProperty("u")] long _finishUpgrade;

    [JsonProperty("l")] public int level { get; private set; } = 1;

    /// <summary>How many crystals are in the store, not counting those produced since <see cref="lastCollect"/>.</summary>
    [JsonProperty("s")] public int currentStorage { get; private set; }

    [Kept] public long lastCollect => _lastCollect;

    /// <summary>When the current upgrade is finished, in seconds since 1970; 0 if there is none.</summary>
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

    /// <summary>The next level of the mine; null at the highest one.</summary>
    public CrystalMineData? NextLevel => IsMaxLevel() ? null : RowOf(level + 1);

    public int GetCrystalToCollect() => (int)GetStored();

    /// <summary>The crystals in the store, with their fraction. Not used.</summary>
    [Kept] public float GetRawCrystalToCollect() => (float)GetStored();

    [Kept] public bool IsMineStorageFull() => GetCrystalToCollect() >= GetDataByLevel().storage;

    public long GetSecondsToFullMineStorage() => (long)((GetDataByLevel().storage - GetStored()) * SecondsOfHour / GetDataByLevel().productionRate);

    /// <summary>Empties the store. The caller must grant the crystals first.</summary>
    public void CollectCrystal() => Bank(0);

    /// <summary>Starts the upgrade to the next level, whose row this must be. The caller takes the price. False if one is under way.</summary>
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

    /// <summary>Shortens the current upgrade, if there is one, by the time that the player gets for watching a video.</summary>
    public void DecreaseUpgradeTime()
    {
        if (_finishUpgrade <= 0)
            return;

        _finishUpgrade = Math.Max(_finishUpgrade - ConfigStatics.REWARD_VIDEO_CRYSTAL_MINE_DECREASE_TIME, Now);
        AddStackSaveData();
        CheckUpgradeDone();
    }

    /// <summary>Finishes the upgrade if its time is over by the server's clock. True if it did.</summary>
    public bool CheckUpgradeDone()
    {
        if (!TimeManager.IsSyncedTimeWithServer || _finishUpgrade <= 0)
            return false;

        PullBack(ref _finishUpgrade, Now + RowOf(level + 1).time);
        if (IsUpgrading())
            return false;

        Bank(GetCrystalToCollect());   // until now, the mine has produced at its old level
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
