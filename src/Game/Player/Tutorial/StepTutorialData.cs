namespace Lampway;

/// <summary>A step of the tutorial, from its table. What the step points at and what ends it is in the class that plays it.</summary>
public class StepTutorialData(Row row)
{
    public readonly int tutorialId = row.Int("tutorial_id", or: 0);
    public readonly int groupId = row.Int("group_id", or: 0);                                      // the lesson that the step belongs to
    public readonly string dialog = row.Text("dialog", or: "");                                    // the key of the step's text, without "tutorial/"
    public readonly int speakerId = row.Int("speaker_id", or: 0);                                  // the hero who speaks, if any; below 0, the dragon
    public readonly int customizeNextTutorialId = row.Int("customize_next_tutorial_id", or: 0);    // the id of the next step; 0 for the next number
    [Kept] public readonly string animationSpine = row.Text("animation_spine", or: "");
    [Kept] public readonly bool isAutoCompleteGroup = row.Bool("is_auto_complete_group", or: false);
}

public sealed class TutorialDataLoader : DataLoader
{
    public TextFile tutorialConfig = null!;

    public override void LoadData() => Register(LocalDataType.TUTORIAL_CONFIG, tutorialConfig, row => new StepTutorialData(row));
}
