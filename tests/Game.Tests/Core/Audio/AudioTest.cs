namespace Lampway.Tests;

/// <summary>Base of tests that check what the player hears while the game's services run.</summary>
public abstract class AudioTest : GameTest
{
    protected static SoundManager Manager => SoundManager.Instance;

    [SetUp]
    public void StartInSilence()
    {
        StartServices();
        Manager.BreakOffMusic();
        World.Step(0.1);
    }

    protected SoundClip Clip(string name) => World.Content.Load<SoundClip>(name)!;

    /// <summary>Returns the names of all sounds that can be heard now, the oldest first.</summary>
    protected List<string> Audible() =>
        [.. Listen().Where(it => it.Gain > 0).Select(it => SoundClip.All(Files).Values.Single(clip => clip.Takes.Contains(it.Take)).Name)];

    protected Heard Hear(string name) => Listen().Single(it => Clip(name).Takes.Contains(it.Take));

    List<Heard> Listen()
    {
        List<Heard> heard = [];
        World.Sound.Listen(heard);
        return heard;
    }
}
