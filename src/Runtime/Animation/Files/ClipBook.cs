namespace Runtime;

/// <summary>Collects the clips of a rig and finishes them at the end, so that a figure's changes reach all clips based on the changed one.</summary>
sealed class ClipBook
{
    readonly OrderedDictionary<string, ClipDraft> _drafts = [];
    readonly Dictionary<ClipDraft, RigClip?> _settled = [];
    readonly Dictionary<string, string> _newEventNames = [];
    readonly List<SourceLine> _twins = [];
    readonly List<string> _prefixes = [];

    public ClipDraft Add(SourceLine head) => _drafts[head[1]] = new ClipDraft(head, _drafts.GetValueOrDefault(head[1]));

    /// <summary>Reads <c>twins SUFFIX LAYER CLIP…</c>, which makes a second version of each clip with another clip laid on top.</summary>
    public void AddTwins(SourceLine line) => _twins.Add(line);

    public void AddPrefixes(SourceLine line) => _prefixes.AddRange(line.Words.Skip(1));

    public void Rename(SourceLine line)
    {
        foreach (var word in line.Words.Skip(1))
        {
            if (word.Split('=') is not [var before, var after])
                throw line.Mistake($"'{word}' is no change of an event's name like skill_1=roar");
            _newEventNames[before] = after;
        }
    }

    public List<RigClip> Finish(Func<SourceLine, int> boneOf)
    {
        var clips = new OrderedDictionary<string, RigClip>();
        foreach (var draft in _drafts.Values)
        {
            var clip = Settle(draft, boneOf);
            if (draft.IsPlayable)
                clips.Add(clip.Name, WithHitsNamed(clip));
        }
        foreach (var line in _twins)
        {
            var layer = Settle(DraftNamed(line, line[2]), boneOf);
            foreach (var name in line.Words.Skip(3))
                clips.TryAdd(name + line[1], Twin(WithHitsNamed(Settle(DraftNamed(line, name), boneOf)), name + line[1], layer));
        }
        foreach (var alias in clips.Values.Where(clip => !_prefixes.Exists(clip.Name.StartsWith)).SelectMany(Aliases).ToList())
            clips.TryAdd(alias.Name, alias);
        return [.. clips.Values.Select(WithFinalEvents)];
    }

    RigClip Settle(ClipDraft draft, Func<SourceLine, int> boneOf)
    {
        if (!_settled.TryAdd(draft, null))
            return _settled[draft] ?? throw draft.Head.Mistake($"'{draft.Name}' is based on itself");

        return _settled[draft] = draft.Finish((line, name) => Settle(name == draft.Name ? draft.Earlier ?? draft : DraftNamed(line, name), boneOf), boneOf);
    }

    ClipDraft DraftNamed(SourceLine line, string name) =>
        _drafts.GetValueOrDefault(name) ?? throw line.Unknown("clip", name, _drafts.Keys);

    static RigClip WithHitsNamed(RigClip clip)
    {
        var name = clip.Name[(clip.Name.LastIndexOf('/') + 1)..];
        return clip with { Events = [.. clip.Events.Select(it => it.Name == ClipDraft.Hit ? it with { Name = name } : it)] };
    }

    static RigClip Twin(RigClip clip, string name, RigClip layer) =>
        ClipDraft.Plus(clip, layer) with { Name = name, Events = [.. clip.Events, .. clip.Hits.Select(time => new ClipEvent(name, time))] };

    IEnumerable<RigClip> Aliases(RigClip clip) => _prefixes.Select(prefix => clip with { Name = prefix + clip.Name });

    RigClip WithFinalEvents(RigClip clip) => clip with
    {
        Events = [.. clip.Events.Select(it => it with { Name = _newEventNames.GetValueOrDefault(it.Name, it.Name) }).OrderBy(it => it.Time)],
    };
}
