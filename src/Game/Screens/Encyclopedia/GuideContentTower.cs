namespace Lampway;

/// <summary>The encyclopedia's chapter of towers. When one that the player already knows is opened, its crew says a word.</summary>
public class GuideContentTower : GuideContentUnit
{
    static readonly ImmutableArray<(LocalDataType Table, PrefabDataType Templates)> Families =
    [
        (LocalDataType.Archer, PrefabDataType.Archer),
        (LocalDataType.Barrack, PrefabDataType.Barrack),
        (LocalDataType.Mage, PrefabDataType.Mage),
        (LocalDataType.Golem, PrefabDataType.Golem),
    ];

    public Image iconImage = null!;

    /// <summary>What the crews say, by tower family.</summary>
    public List<SoundClip> voices = [];

    static List<BaseTowerData> Towers => [.. Families.SelectMany(family => BaseData.Instance.RowsOf<BaseTowerData>(family.Table))];

    protected override IEnumerable<GuideEntry> Entries() =>
        Towers.Select(tower => new GuideEntry(IconOf(tower), LocalizeKey.TOWER_NAME + KeyOf(tower), IsKnown(tower)));

    protected override void Show(int index)
    {
        var tower = Towers[index];
        var key = KeyOf(tower);
        var isKnown = IsKnown(tower);
        var skills = BaseData.Instance.GetPrefabData<BaseTower>(Families[tower.Id].Templates, tower.GetTowerId())!.mySkills
            .Select((_, place) => LocalizeUtils.GetText($"{LocalizeKey.TOWER_SKILL_NAME}{key}_{place}"));
        iconImage.picture = BaseData.Instance.GetImageFromResources(isKnown ? IconOf(tower) : PathUtils.GuideUnknown());
        Describe(tower, isKnown, LocalizeKey.TOWER_NAME + key, LocalizeKey.TOWER_TAG + tower.Id,
            LocalizeUtils.GetText(isKnown ? LocalizeKey.TOWER_DESCRIPTION + key : LocalizeKey.TOWER_DESCRIPTION_LOCK), LocalizeUtils.List(skills));
        if (isKnown)
            SoundManager.Instance.PlayVoiceSound(voices.ElementAtOrDefault(tower.Id));
    }

    static string KeyOf(BaseTowerData tower) => $"{tower.Id}_{tower.GetTowerId()}";

    static string IconOf(BaseTowerData tower) => PathUtils.GuideTowerIcon(tower.Id, tower.GetTowerId());

    static bool IsKnown(BaseTowerData tower) => BaseUser.Instance.GuideData.CheckUnlockTower(tower.GetTowerType(), tower.GetTowerId());
}
