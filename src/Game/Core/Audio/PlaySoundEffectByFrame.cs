namespace Lampway;

/// <summary>Plays sounds at set frames of a figure's clips.</summary>
public class PlaySoundEffectByFrame : PlayByFrame<SoundQueueAction>
{
    public List<SoundEffectData> soundEffects = [];

    readonly Dictionary<string, SoundClip?> _clipsByPath = [];

    /// <summary>Has the figure play the clip whose sounds were last due once more, and so its sounds.</summary>
    [Kept] public void PreviewAnimation() => Figure?.Play(previewAnimation);

    [Kept] public string GetPlayingAnimation() => previewAnimation;

    /// <summary>It sounds to its end, even if the figure is gone by then.</summary>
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
