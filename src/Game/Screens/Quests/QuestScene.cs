namespace Lampway;

/// <summary>The player's daily and weekly quests, and their achievements.</summary>
public class QuestScene : SceneController
{
    public QuestBoard board = null!;

    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            board.BeginSample();
            return null;
        }
    }

    public override void OnSet(object? data) => board.ShowDue();
}

/// <summary>The New Year's quests: daily ones, and those for the whole feast.</summary>
public class NewYearQuestScene : FeastScene
{
    public QuestBoard board = null!;

    public override object? Sample
    {
        get
        {
            _ = base.Sample;
            board.BeginSample();
            return null;
        }
    }

    /// <summary>Shows the quests. Adds missing ones first, because the feast may have begun while the world map was open.</summary>
    protected override void LoadData()
    {
        board.tabbarsUI.ForEach(tab => tab.List.Fill());
        board.ShowLast();
    }
}
