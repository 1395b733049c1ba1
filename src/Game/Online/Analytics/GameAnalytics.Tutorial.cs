/*
 * Sends each step twice, as parameters of one shared event and as an event named after its id, so
 * step 3 also gives tutorial_step_3.
 */
namespace Lampway;

// How far players come in the guide.
public partial class GameAnalytics
{
    public void TutorialStart() => LogEvent("tutorial_start");

    public void TutorialEnd() => LogEvent("tutorial_end");

    public void TutorialStep(int tutId, string tutName)
    {
        Send(service => service.LogEvent("tutorial", [new("step_id", tutId), new("step_name", tutName)]));
        LogEvent($"tutorial_step_{tutId}");
    }

    public void TutorialSkip()
    {
        LogEvent("tutorial_skip");
        // A skip also counts as a step.
        TutorialStep(ConfigStatics.SKIP_TUT_ID, $"{ConfigStatics.SKIP_TUT_ID}");
    }
}
