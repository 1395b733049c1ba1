namespace Lampway;

/// <summary>Shows effects at set frames of a figure's clips. If a clip loops, only its first round has them.</summary>
public class PlayEffectByFrame : PlayByFrame<QueueAction>
{
    public List<EffectData> totalAnim = [];

    readonly List<FxParentData> _made = [];

    /// <summary>The end of the tick, because effects must appear where the figure is after it has moved.</summary>
    protected override Wait NextPass => Wait.EndOfTick;

    public override void Created()
    {
        base.Created();
        Figure?.Completed += EndAnimation;
    }

    /// <summary>Switches off effects that became inactive together with the figure. Otherwise they would play when it is used again.</summary>
    public override void Deactivated()
    {
        base.Deactivated();
        foreach (var (_, spawned) in _made)
        {
            if (spawned.Exists() && !spawned.ActiveInTree)
                spawned.Active = false;
        }
    }

    public override void Destroyed()
    {
        base.Destroyed();
        Figure?.Completed -= EndAnimation;
        foreach (var (_, spawned) in _made)
            spawned.Destroy();
    }

    /// <summary>Restarts the figure's current clip, and with it the clip's effects.</summary>
    public void StartFisrtAnimation()
    {
        if (Figure?.Now() is { } clip)
            Figure.Play(clip.Clip, clip.Loop);
    }

    protected override void CreateQueueAction(string animName, List<QueueAction> queue)
    {
        foreach (var clip in totalAnim)
        {
            if (clip.animName != animName)
                continue;

            foreach (var effect in clip.effects)
            {
                if (effect.effectName != "" && (effect.skinName == "" || effect.skinName == Figure?.skin))
                    queue.Add(new QueueAction(animName, Frames.ToSeconds(effect.startFrame), effect));
            }
        }
    }

    protected override bool IsDue(QueueAction action) => Figure?.Now() is { } clip && clip.Clip == action.animName && clip.Time >= action.time;

    protected override void Play(QueueAction action)
    {
        if (SpawnObject(action.effect) is not { } spawned)
            return;

        Place(spawned, action.effect);
        spawned.Active = true;
    }

    protected override IEnumerable<string> Mistakes() => totalAnim
        .SelectMany(clip => clip.effects)
        .Where(effect => effect.effectName != "" && !World.Content.TemplateNames.Contains(effect.Path))
        .Select(effect => $"no effect '{effect.Path}'");

    /// <summary>Returns an object for the effect, used before or new. Null if its template doesn't exist, which is logged.</summary>
    Node? SpawnObject(FrameData effect)
    {
        for (var i = _made.Count - 1; i >= 0; i--)
        {
            if (!_made[i].spawned.Exists())
                _made.RemoveAt(i);
            else if (_made[i].effect == effect && !_made[i].spawned.Active)
                return _made[i].spawned;
        }

        var spawned = World.Content.Template(effect.Path)?.Copy(effect.isChildParent ? effect.parent : null);
        if (spawned != null)
            _made.Add(new FxParentData(effect, spawned));
        return spawned;
    }

    void Place(Node spawned, FrameData effect)
    {
        if (effect.parent is not { } parent)
        {
            spawned.WorldPosition = Node.WorldPosition + effect.localPosition;
            spawned.Scale = Node.Scale;
        }
        else if (effect.isChildParent)
        {
            spawned.Position = effect.localPosition;
            spawned.Scale = effect.localScale;
            spawned.Angle = 0;
        }
        else
        {
            spawned.WorldPosition = parent.WorldPosition;
            spawned.Scale = parent.Scale;
            spawned.WorldAngle = parent.WorldAngle;
        }
    }

    void EndAnimation(Playing clip)
    {
        if (clip.Track != 0)
            return;

        // In a fast game, a clip's last frames and its end can fall into one tick. Their effects must still play.
        PlayWhatIsDue();
        StopAnimationEffect();
    }
}
