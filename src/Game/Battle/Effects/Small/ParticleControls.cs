namespace Lampway;

/// <summary>Removes its object, or switches it off, soon after the last of its particles has died.</summary>
public class Effect_AutoDestructParticles : Component
{
    const float CheckSeconds = 0.5f;

    /// <summary>If true, the object is only switched off, so that it can be used again.</summary>
    [Authored] public bool OnlyDeactivate;

    public Particles particle = null!;

    IEnumerable<Wait> Watch => field ??= CheckIfAlive();

    public override void Activated() => Run(Watch);

    IEnumerable<Wait> CheckIfAlive()
    {
        do
            yield return Wait.Seconds(CheckSeconds);
        while (particle.IsAlive);

        if (OnlyDeactivate)
            Node.Active = false;
        else
            Node.Destroy();
    }
}

/// <summary>A gauge made of objects: the fuller it is, the more of them are shown.</summary>
[Kept]
public class ParticlesAnimation : Component
{
    /// <summary>Added to the gauge's filled share before the number of shown objects is rounded down, so that 0.99 shows them all.</summary>
    const float Slack = 0.01f;

    public List<Node> particles = [];

    /// <param name="percent">How full the gauge is: 0.25 is a quarter.</param>
    public void SetPercent(float percent)
    {
        var shown = (int)((percent + Slack) * particles.Count);
        for (var i = 0; i < particles.Count; i++)
            particles[i].Active = i < shown;
    }
}
