namespace Lampway;

/// <summary>One step of a tutorial. What it points at and what ends it is its class's business.</summary>
public class StepTutorialData(Row row)
{
    public readonly int tutorialId = row.Int("tutorial_id", or: 0);
    public readonly int groupId = row.Int("group_id", or: 0);                                      // the tutorial that it belongs to
    public readonly string dialog = row.Text("dialog", or: "");                                    // its text's key, after "tutorial/"
    public readonly int speakerId = row.Int("speaker_id", or: 0);                                  // a hero; below 0 the dragon
    public readonly int customizeNextTutorialId = row.Int("customize_next_tutorial_id", or: 0);    // 0: the next number
    [Kept] public readonly string animationSpine = row.Text("animation_spine", or: "");
    [Kept] public readonly bool isAutoCompleteGroup = row.Bool("is_auto_complete_group", or: false);
}

public sealed class TutorialDataLoader : DataLoader
{
    public TextFile tutorialConfig = null!;

    public override void LoadData() => Register(LocalDataType.TUTORIAL_CONFIG, tutorialConfig, row => new StepTutorialData(row));
}
