namespace Lampway.GamePlay;

/// <summary>The running battle in numbers: what its level says, and the gold, lives, waves and gems of the moment. Each battle has a fresh one.</summary>
public partial class GameData : Singleton<GameData>
{
    static readonly PerWorld<Changes> Told = new(() => new());

    public readonly List<TowerInfo> listLock = [];

    /// <summary>The lives that must be left for that many stars.</summary>
    public int rate2Star, rate3Star;

    public int TotalHealth, StartGold;

    /// <summary>Seconds from a wave's last enemy until the next wave comes uncalled.</summary>
    public int TimeAutoNextWave;

    /// <summary>What a victory adds to the gems that were dropped.</summary>
    public int MinBonusGem, MaxBonusGem;

    public int PowerUpUsed;

    // These lose their listeners when the battle is left.
    public static event Action OnGoldChange { add => Told.Value.Gold += value; remove => Told.Value.Gold -= value; }
    public static event Action OnHealthChange { add => Told.Value.Health += value; remove => Told.Value.Health -= value; }
    public static event Action OnWaveChange { add => Told.Value.Wave += value; remove => Told.Value.Wave -= value; }

    /// <summary>A debt is forgiven, so whoever spends must check first.</summary>
    public int Gold { get; set => Change(out field, Math.Max(value, 0), Told.Value.Gold); }

    /// <summary>The lives that are left.</summary>
    public int CurrentHealth { get; set => Change(out field, Math.Clamp(value, 0, TotalHealth), Told.Value.Health); }

    /// <summary>How many waves have begun, and so the index of the next.</summary>
    public int CurrentWave { get; set => Change(out field, value, Told.Value.Wave); }

    public int gem { get; set; }

    /// <summary>The battle is left: its numbers and their listeners are forgotten.</summary>
    public static void Forget()
    {
        Reset();
        Told.Value = new();
    }

    /// <summary>The level is read, and the battle begins with what it gives.</summary>
    public void Init()
    {
        CurrentWave = 0;
        CurrentHealth = TotalHealth;
        Gold = StartGold;
        gem = 0;
        PowerUpUsed = 0;
    }

    /// <summary>What the lives that are left are worth, from 1 to 3.</summary>
    public int CountStars() => CurrentHealth >= rate3Star ? 3 : CurrentHealth >= rate2Star ? 2 : 1;

    public int GetBonusGem() => RandomUtils.Range(MinBonusGem, MaxBonusGem + 1);

    /// <summary>Whether that may be built in this battle. A purple specialisation must also be the player's own.</summary>
    public bool CheckTowerUnlock(int id, int level, int branch)
    {
        if (StartGameData.selectedMode == GameMode.HERO_TRIAL)
            return true;

        var isPurple = branch == ConfigStatics.TOWER_BRANCH_INDEX_2 && id <= (int)TowerType.Golem;
        return !listLock.Contains(new(id, level, branch)) && (!isPurple || OwnsPurple(id));
    }

    static bool OwnsPurple(int family) => BaseUser.Instance.ShopData.CheckUnlockTowerPurple(family)
        && BaseData.Instance.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower, family)?.CheckUnlockTowerPurple() != false;

    static void Change(out int number, int value, Signal changed)
    {
        number = value;
        changed.Raise();
    }

    sealed class Changes
    {
        public Signal Gold = new(), Health = new(), Wave = new();
    }
}
