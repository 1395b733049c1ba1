using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>The encyclopedia's chapter of enemies. Shows their stats at a chosen difficulty, if the player has met them.</summary>
public partial class GuideContentEnemy : GuideContentUnit
{
    const int HighestId = 99;   // the encyclopedia would leave out enemies with higher ids, but there are none

    public Text difficultyText = null!;
    public GuideFigure figure = null!;

    public DifficultyType selectedDifficulty { get; private set; } = DifficultyType.NORMAL;

    List<BaseEnemyData> Enemies =>
        [.. BaseData.Instance.RowsOf<BaseEnemyData>(GamePlayUtils.GetEnemyDataType(selectedDifficulty)).Where(enemy => enemy.Id <= HighestId)];

    public void OnClickNextDifficulty() => Turn(1);
    public void OnClickPrevDifficulty() => Turn(-1);

    protected override IEnumerable<GuideEntry> Entries() =>
        Enemies.Select(enemy => new GuideEntry(PathUtils.GuideEnemyIcon(enemy.Id), LocalizeKey.ENEMY_NAME + enemy.Id, IsKnown(enemy)));

    protected override void Show(int index)
    {
        var enemy = Enemies[index];
        var id = enemy.Id;
        var isKnown = IsKnown(enemy);
        figure.Show(id, isKnown);
        Describe(enemy, isKnown, LocalizeKey.ENEMY_NAME + id, LocalizeKey.ENEMY_TAG + id, isKnown ? LocalizeUtils.GetText(LocalizeKey.ENEMY_DETAILS + id) : DESC_LOCK,
            SkillNames().Replace(LocalizeUtils.GetText(LocalizeKey.ENEMY_SKILL + id), "<b>$0</b>"));
        difficultyText.text = LocalizeUtils.GetDifficultyText(selectedDifficulty);
    }

    /// <summary>Switches to another difficulty. The same enemy stays open, because all difficulties have the same ones.</summary>
    void Turn(int step)
    {
        const int Difficulties = (int)DifficultyType.HELL + 1;
        selectedDifficulty = (DifficultyType)(((int)selectedDifficulty + step + Difficulties) % Difficulties);
        Open(dataIndex);
    }

    static bool IsKnown(BaseEnemyData enemy) => BaseUser.Instance.GuideData.CheckUnlockEnemy(enemy.Id);

    /// <summary>Finds the names of skills at the start of lines, which are shown in bold: "Encore: after a hit …".</summary>
    [GeneratedRegex("^[^:：\n]+[:：]", RegexOptions.Multiline)]
    private static partial Regex SkillNames();
}
