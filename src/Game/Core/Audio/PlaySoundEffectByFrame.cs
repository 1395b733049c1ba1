namespace Lampway;

/// <summary>Plays sounds at set frames of a figure's clips. It follows the first track of the figure on its object or below it.</summary>
public class PlaySoundEffectByFrame : Component
{
    public List<SoundEffectData> soundEffects = [];

    /// <summary>The clip whose sounds are due.</summary>
    public string previewAnimation = "";

    readonly List<SoundQueueAction> _queue = [];
    readonly Dictionary<string, SoundClip?> _clipsByPath = [];
    Puppet? _anim;
    IEnumerable<Wait> _steps = null!;
    Routine _run;

    public override void Created()
    {
        _steps = PlayQueue();
        _anim = Node.GetBelow<Puppet>(inactive: true);
        _anim?.Began += Follow;
    }

    public override void Destroyed() => _anim?.Began -= Follow;

    /// <summary>Counts from now; what an earlier clip had still to play is dropped.</summary>
    public void PlayAnimationEffectByName(string animName)
    {
        StopAnimationEffect();
        previewAnimation = animName;
        CreateQueueAction(animName);
        if (_queue.Count > 0)
            _run = Run(_steps);
    }

    /// <summary>Has the figure play <see cref="previewAnimation"/> once, and so its sounds.</summary>
    public void PreviewAnimation() => _anim?.Play(previewAnimation);

    public void StopAnimationEffect() => _run.Stop();

    public string GetPlayingAnimation() => previewAnimation;

    public void CreateQueueAction(string animName)
    {
        _queue.Clear();
        foreach (var effect in soundEffects)
        {
            if (effect.animName != animName)
                continue;

            foreach (var sound in effect.listSoundFrameData)
                _queue.Add(new SoundQueueAction(animName, sound.Seconds, sound.Path));
        }
    }

    /// <summary>It sounds to its end, even if the figure is gone by then.</summary>
    public void PlaySoundByPath(string path)
    {
        if (!_clipsByPath.TryGetValue(path, out var clip))
            _clipsByPath[path] = clip = World.Content.Load<SoundClip>(NameOf(path));
        World.Sound.Play(clip);
    }

    protected override IEnumerable<string> Mistakes() => soundEffects
        .SelectMany(effect => effect.listSoundFrameData, (_, sound) => NameOf(sound.Path))
        .Where(name => !World.Content.Has<SoundClip>(name))
        .Select(name => $"no sound '{name}'");

    void Follow(Playing clip)
    {
        if (clip.Track == 0 && IsActive)
            PlayAnimationEffectByName(clip.Clip);
    }

    IEnumerable<Wait> PlayQueue()
    {
        for (var elapsed = 0f; _queue.Count > 0; elapsed += World.Clock.Delta)
        {
            for (var i = 0; i < _queue.Count; i++)
            {
                if (_queue[i].animName != previewAnimation || _queue[i].time >= elapsed)
                    continue;

                PlaySoundByPath(_queue[i].path);
                _queue.RemoveAt(i--);
            }
            yield return Wait.NextTick;
        }
    }

    static string NameOf(string path) => path.Replace(SoundFrameData.AudioFolder, "");
}
