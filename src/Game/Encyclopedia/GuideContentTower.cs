/*
 * Joins the tables of four tower families into one list, and works by place in it: Entries makes
 * an entry of each tower, and Show takes the tower at the same index. Both build their keys, icon
 * paths and unlock checks through the same helpers, so list and page agree. SkillsOf reads the
 * skills from the tower's prefab instead of its table.
 */
namespace Lampway;

/// <summary>The chapter of towers: those that the player has built. Their crews greet him.</summary>
public class GuideContentTower : GuideContentUnit
{
    /// <summary>
    /// The order is a rule: Show uses a tower's Id as the index here and in voices, so a family's
    /// place must equal the Id in its rows.
    /// </summary>
    static readonly ImmutableArray<(LocalDataType Table, PrefabDataType Templates)> Families =
    [
        (LocalDataType.Archer, PrefabDataType.Archer),
        (LocalDataType.Barrack, PrefabDataType.Barrack),
        (LocalDataType.Mage, PrefabDataType.Mage),
        (LocalDataType.Golem, PrefabDataType.Golem),
    ];

    public Image iconImage = null!;

    /// <summary>By family.</summary>
    public List<SoundClip> voices = [];

    static List<BaseTowerData> Towers => [.. Families.SelectMany(family => BaseData.Instance.RowsOf<BaseTowerData>(family.Table))];

    protected override IEnumerable<GuideEntry> Entries() =>
        Towers.Select(tower => new GuideEntry(IconOf(tower), LocalizeKey.TOWER_NAME + KeyOf(tower), IsKnown(tower)));

    protected override void Show(int index)
    {
        var tower = Towers[index];
        var (key, isKnown) = (KeyOf(tower), IsKnown(tower));
        iconImage.picture = BaseData.Instance.GetImageFromResources(IconOf(tower));
        // The skills are put together for an unknown tower too, but Describe then replaces them,
        // the name and the tag. Only the description's lock text is chosen here.
        Describe(tower, isKnown, LocalizeKey.TOWER_NAME + key, LocalizeKey.TOWER_TAG + tower.Id, isKnown ? LocalizeKey.TOWER_DESCRIPTION + key : LocalizeKey.TOWER_DESCRIPTION_LOCK,
            string.Join('\n', SkillsOf(BaseData.Instance.GetPrefabData<BaseTower>(Families[tower.Id].Templates, tower.GetTowerId())!)));
        if (isKnown)
            SoundManager.Instance.PlayVoiceSound(voices.ElementAtOrDefault(tower.Id));
    }

    /// <summary>Each with what all its levels bring: "30/60/90".</summary>
    public static IEnumerable<string> SkillsOf(BaseTower tower) => tower.mySkills.Select((tracker, index) =>
    {
        // The third skill of a tower with id 1 and tower id 4 has the key "1_4_2".
        var (key, values) = ($"{tower.id}_{tower.GetTowerId()}_{index}", tracker.skill.GetUnlockDetails());
        return $"<b>{LocalizeUtils.GetText(LocalizeKey.TOWER_SKILL_NAME + key)}</b>  " + LocalizeUtils.GetFormattedText(LocalizeKey.TOWER_SKILL_DETAILS + key,
            values.param0, values.param1, values.param2, values.param3, values.param4, values.param5);
    });

    static string KeyOf(BaseTowerData tower) => $"{tower.Id}_{tower.GetTowerId()}";

    static string IconOf(BaseTowerData tower) => PathUtils.GuideTowerIcon(tower.Id, tower.GetTowerId());

    static bool IsKnown(BaseTowerData tower) => BaseUser.Instance.GuideData.CheckUnlockTower(tower.GetTowerType(), tower.GetTowerId());
}
