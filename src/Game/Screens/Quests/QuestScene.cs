namespace Lampway;

/// <summary>The player's quests of the day and of the week, and his achievements.</summary>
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

/// <summary>The quests of the New Year: those of each day, and those for the whole feast.</summary>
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

    /// <summary>The feast may have begun since he came to the map.</summary>
    protected override void LoadData()
    {
        board.tabbarsUI.ForEach(tab => tab.List.Fill());
        board.ShowLast();
    }
}
