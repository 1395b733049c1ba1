namespace Lampway.GamePlay;

/// <summary>The numbers of the current battle: those of its level, and the current gold, flames (lives), waves and gems.</summary>
public partial class GameData : Singleton<GameData>
{
    static readonly PerWorld<Changes> Told = new(() => new());

    public readonly List<TowerInfo> listLock = [];

    /// <summary>How many flames (lives) a victory needs for two stars, and for three. In the campaign on Hell, special rules decide.</summary>
    public int rate2Star, rate3Star;

    public int TotalHealth, StartGold;

    /// <summary>Seconds from the arrival of a wave's last enemy until the next wave starts by itself.</summary>
    public int TimeAutoNextWave;

    /// <summary>The lowest and highest number of extra gems for a victory.</summary>
    public int MinBonusGem, MaxBonusGem;

    public int PowerUpUsed;

    // Events that lose their listeners when the player leaves or restarts the battle

    public static event Action OnGoldChange { add => Told.Value.Gold += value; remove => Told.Value.Gold -= value; }
    public static event Action OnHealthChange { add => Told.Value.Health += value; remove => Told.Value.Health -= value; }
    public static event Action OnWaveChange { add => Told.Value.Wave += value; remove => Told.Value.Wave -= value; }

    /// <summary>The player's gold in this battle. It never falls below 0, so check the price before you spend it.</summary>
    public int Gold { get; set => Change(out field, Math.Max(value, 0), Told.Value.Gold); }

    /// <summary>The player's flames (lives) that are left.</summary>
    public int CurrentHealth { get; set => Change(out field, Math.Clamp(value, 0, TotalHealth), Told.Value.Health); }

    /// <summary>How many waves have started or been skipped. This is also the index of the next one.</summary>
    public int CurrentWave { get; set => Change(out field, value, Told.Value.Wave); }

    public int gem { get; set; }

    /// <summary>Discards the battle's numbers and their listeners. Called when the player leaves or restarts the battle.</summary>
    public static void Forget()
    {
        Reset();
        Told.Value = new();
    }

    /// <summary>Starts the battle with the numbers of its level, which must have been read.</summary>
    public void Init()
    {
        CurrentWave = 0;
        CurrentHealth = TotalHealth;
        Gold = StartGold;
        gem = 0;
        PowerUpUsed = 0;
    }

    /// <summary>Returns how many stars the remaining flames (lives) are worth, from 1 to 3.</summary>
    public int CountStars() => CurrentHealth >= rate3Star ? 3 : CurrentHealth >= rate2Star ? 2 : 1;

    public int GetBonusGem() => RandomUtils.Range(MinBonusGem, MaxBonusGem + 1);

    /// <summary>
    /// True if the level allows that tower. The third specialisation of a family, which the shop sells, must also belong to the player.
    /// In a hero's trial, all towers are allowed.
    /// </summary>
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
