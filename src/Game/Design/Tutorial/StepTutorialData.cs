namespace Lampway;

/// <summary>One step of a tutorial.</summary>
public class StepTutorialData(Row row)
{
    public readonly int tutorialId = row.Int("tutorial_id", or: 0);
    public readonly int groupId = row.Int("group_id", or: 0);   // the tutorial that it belongs to
}
