namespace Lampway.Tutorial;

/// <summary>The places that a <see cref="TutorialScene"/> shows, in their order.</summary>
[Kept]
public class TutorialData
{
    /// <summary>If true, the battle goes on while the <see cref="TutorialScene"/> is open.</summary>
    public bool dontStopTime;

    public List<TutorialComponent> data = [];
}
