namespace Lampway;

/// <summary>A short film that praises something of this road. It begins whenever it is shown.</summary>
public class Advert : Component
{
    public Cutscene script = null!;

    public float Seconds => script.cues.Max(cue => cue.at + cue.seconds);

    public override void Activated() => script.Play();
}
