namespace Lampway.Tutorial;

/// <summary>The places that a <see cref="TutorialScene"/> shows, in their order.</summary>
[Kept]
public class TutorialData
{
    /// <summary>If true, the battle isn't paused meanwhile.</summary>
    public bool dontStopTime;

    public List<TutorialComponent> data = [];
}
