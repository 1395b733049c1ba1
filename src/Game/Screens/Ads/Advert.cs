namespace Lampway;

/// <summary>A short film that advertises something of the game's world. Starts whenever it is shown.</summary>
public class Advert : Component
{
    public Cutscene script = null!;

    public float Seconds => script.cues.Max(cue => cue.at + cue.seconds);

    public override void Activated() => script.Play();
}
