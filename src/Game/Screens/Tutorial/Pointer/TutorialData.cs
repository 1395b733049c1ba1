namespace Lampway.Tutorial;

/// <summary>The places that a <see cref="TutorialScene"/> leads to, in their order.</summary>
[Kept]
public class TutorialData
{
    /// <summary>The battle goes on meanwhile.</summary>
    public bool dontStopTime;

    public List<TutorialComponent> data = [];
}
