namespace Lampway.Tests;

/// <summary>Checks the guide's table: a row for each step, a text for each that speaks or points, and no next step that doesn't exist.</summary>
[FindsWrongCell("design/tutorial", 2, "dialog", "dialog_99")]
[FindsWrongCell("design/tutorial", 2, "speaker_id", "12")]
[FindsWrongCell("design/tutorial", 45, "customize_next_tutorial_id", "46")]
[MayBeEmpty("design/tutorial", "customize_next_tutorial_id dialog speaker_id")]
public class TutorialRules : DesignRules
{
    const int Lessons = 5;

    public override void Check()
    {
        var steps = Table("design/tutorial");
        Numbered(steps, "tutorial_id");
        foreach (var row in steps)
            Need(TutorialFactory.GetTutorial(row.Int("tutorial_id")) != null, row, "tutorial_id", "there is no such step in TutorialFactory");
        Need(TutorialFactory.GetTutorial(steps.Count) == null, steps, $"step {steps.Count} has no row");
        Columns(steps, "group_id customize_next_tutorial_id");
        Range(steps, "group_id", 0, Lessons - 1);
        Range(steps, "customize_next_tutorial_id", 0, steps.Count - 1);
        foreach (var row in steps.Where(row => row.Has("dialog") || row.Has("speaker_id")))
        {
            HasText(row, "dialog", LocalizeKey.TUTORIAL_DIALOG + row.Text("dialog"));
            Need(!row.Has("speaker_id") || row.Int("speaker_id") < 0 || Has(LocalDataType.Hero, row.Int("speaker_id")), row, "speaker_id", "there is no such hero");
        }
    }
}
