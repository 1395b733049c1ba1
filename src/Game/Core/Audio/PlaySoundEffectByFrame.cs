namespace Lampway;

/// <summary>Plays sounds at certain frames of a figure's animations.</summary>
public class PlaySoundEffectByFrame : PlayByFrame<SoundQueueAction>
{
    public List<SoundEffectData> soundEffects = [];

    readonly Dictionary<string, SoundClip?> _clipsByPath = [];

    /// <summary>Plays the figure's last animation again, with its sounds. Not used.</summary>
    [Kept] public void PreviewAnimation() => Figure?.Play(previewAnimation);

    [Kept] public string GetPlayingAnimation() => previewAnimation;

    /// <summary>Plays a sound to its end, even if the figure disappears meanwhile.</summary>
    public void PlaySoundByPath(string path)
    {
        if (!_clipsByPath.TryGetValue(path, out var clip))
            _clipsByPath[path] = clip = World.Content.Load<SoundClip>(NameOf(path));
        World.Sound.Play(clip);
    }

    protected override void CreateQueueAction(string animName, List<SoundQueueAction> queue)
    {
        foreach (var effect in soundEffects)
        {
            if (effect.animName != animName)
                continue;

            foreach (var sound in effect.listSoundFrameData)
                queue.Add(new SoundQueueAction(animName, sound.Seconds, sound.Path));
        }
    }

    protected override bool IsDue(SoundQueueAction action) => action.animName == previewAnimation && action.time < SecondsElapsed;

    protected override void Play(SoundQueueAction action) => PlaySoundByPath(action.path);

    protected override IEnumerable<string> Mistakes() => soundEffects
        .SelectMany(effect => effect.listSoundFrameData, (_, sound) => NameOf(sound.Path))
        .Where(name => !World.Content.Has<SoundClip>(name))
        .Select(name => $"no sound '{name}'");

    static string NameOf(string path) => path.Replace(SoundFrameData.AudioFolder, "");
}
