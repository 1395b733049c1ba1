using System.Text.RegularExpressions;

namespace Lampway;

/// <summary>The chapter of enemies: those whom the player has met, with their numbers in the difficulty that he looks at.</summary>
public partial class GuideContentEnemy : GuideContentUnit
{
    const int HighestId = 99;   // others only serve single maps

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

    /// <summary>The same enemy stays open: every difficulty has its own table of the same kinds.</summary>
    void Turn(int step)
    {
        const int Difficulties = (int)DifficultyType.HELL + 1;
        selectedDifficulty = (DifficultyType)(((int)selectedDifficulty + step + Difficulties) % Difficulties);
        Open(dataIndex);
    }

    static bool IsKnown(BaseEnemyData enemy) => BaseUser.Instance.GuideData.CheckUnlockEnemy(enemy.Id);

    /// <summary>Each stands in front of what it does: "Encore: after a hit …".</summary>
    [GeneratedRegex("^[^:：\n]+[:：]", RegexOptions.Multiline)]
    private static partial Regex SkillNames();
}

/// <summary>An enemy who stands there as in battle, and strikes when he is tapped; or a riddle, if the player hasn't met him.</summary>
public class GuideFigure : Component
{
    const float LargestScale = 3.4f;

    /// <summary>The first that his rig has.</summary>
    static readonly ImmutableArray<string> Blows = ["attack_melee", "attack_range"];

    public Puppet puppet = null!;
    public Node? unknown;

    /// <summary>Screen units that he may fill.</summary>
    public float height;

    public void Show(int enemyId, bool isKnown)
    {
        puppet.Node.Active = isKnown;
        unknown?.Active = !isKnown;
        puppet.skin = World.Content.Load<BaseEnemy>(PrefabPathUtils.Enemy(enemyId))!.myAnimSkeleton!.skin;
        puppet.Node.Scale = new Vector2(Math.Min(LargestScale, height / (puppet.Height * Screen.UnitsPerWorldUnit)));
        puppet.Play("idle", loop: true);
    }

    public void OnClickFigure()
    {
        if (!puppet.Node.Active || Blows.FirstOrDefault(puppet.Clips.Contains) is not { } blow)
            return;

        puppet.Play(blow);
        puppet.Queue("idle", loop: true);
    }
}
