using Newtonsoft.Json;

namespace Lampway;

/// <summary>The encyclopedia: which enemies and towers the player has met.</summary>
public class Guide() : IData(PlayerPrefsConstants.GUIDE)
{
    /// <summary>All enemies, each at the index of its id.</summary>
    [JsonProperty("en"), FilledById] public List<UnitItem> Enemies = [];

    /// <summary>All towers, by <see cref="ConfigStatics.GetTowerIdUnlock"/>.</summary>
    [JsonProperty("00"), FilledById] public Dictionary<int, UnitItem> Towers = [];

    public override void InitData()
    {
        var counts = BaseData.Instance.configGuide;
        int[] towersOfFamily = [counts.MaxNumberArcherTower, counts.MaxNumberBarrackTower, counts.MaxNumberMageTower, counts.MaxNumberGolemTower];
        Enemies = [.. Enumerable.Range(0, counts.MaxNumberEnemy).Select(id => new UnitItem(id, ItemType.Enemy))];
        Towers = towersOfFamily
            .SelectMany((count, family) => Enumerable.Range(0, count).Select(row => ConfigStatics.GetTowerIdUnlock(family, row)))
            .ToDictionary(key => key, key => new UnitItem(key, ItemType.Tower));
        MeetTheFirst();
    }

    /// <summary>Unlocks the enemies in the waves of all maps that the player has won.</summary>
    public override void RefreshData()
    {
        MeetTheFirst();
        foreach (var id in ConfigStatics.ENEMY_IN_MAP.Take(User.InfoData.GetMapIdCurrent() + 1).SelectMany(ids => ids))
            Enemies.ElementAtOrDefault(id)?.Unlock = 1;
        AddStackSaveData();
    }

    public override void ClearData()
    {
        base.ClearData();
        base.InitData();
    }

    public bool CheckUnlockEnemy(int id) => Enemies.ElementAtOrDefault(id)?.IsUnlock == true;

    public bool CheckUnlockTower(TowerType towerType, int towerId) => Towers.GetValueOrDefault(ConfigStatics.GetTowerIdUnlock((int)towerType, towerId))?.IsUnlock == true;

    /// <summary>Unlocks an enemy that has appeared in a battle, so that later battles don't announce it as new.</summary>
    public void Meet(int enemyId)
    {
        Enemies[enemyId].Unlock = 1;
        AddStackSaveData();
    }

    /// <summary>Unlocks a tower that the player has built, except during the first lessons.</summary>
    public void Meet(TowerType family, int towerId)
    {
        if (CheckUnlockTower(family, towerId) || !User.TutorialData.TutorialComplete() || !Towers.TryGetValue(ConfigStatics.GetTowerIdUnlock((int)family, towerId), out var page))
            return;

        page.Unlock = 1;
        AddStackSaveData();
    }

    public void UnlockAllEnemy() => Enemies.ForEach(enemy => enemy.Unlock = 1);

    public void UnlockAllTower() => Towers.Values.ToList().ForEach(tower => tower.Unlock = 1);

    void MeetTheFirst()
    {
        Enemies.FirstOrDefault()?.Unlock = 1;
        Towers.GetValueOrDefault(0)?.Unlock = 1;
    }
}

/// <summary>An enemy or a tower in the encyclopedia.</summary>
public class UnitItem : BaseItem
{
    [JsonProperty("u")] public int Unlock;

    public UnitItem() { }

    public UnitItem(int id, ItemType type) : base(id, 0, type) { }

    [JsonProperty] public bool IsUnlock => Unlock > 0;
}
