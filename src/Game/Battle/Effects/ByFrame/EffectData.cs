namespace Lampway;

/// <summary>The visual effects that appear during one clip of a figure.</summary>
public class EffectData
{
    public string animName = "";
    public List<FrameData> effects = [];
}

/// <summary>An effect, the frame of a clip at which it appears, and its place.</summary>
public class FrameData
{
    public int startFrame;

    /// <summary>The effect's template is <c>VFX/{effectType}/{effectName}</c>. Without an <c>effectName</c>, there is no effect.</summary>
    public string effectType = "", effectName = "";

    /// <summary>The node at which the effect appears. If left out, it appears where the PlayEffectByFrame is, and stays there.</summary>
    public Node? parent;

    /// <summary>If true, the effect moves with its parent. Otherwise it only starts there, with the parent's angle and scale.</summary>
    public bool isChildParent = true;

    public Vector3 localPosition;

    /// <summary>The effect's scale. Only used if the effect moves with its parent.</summary>
    public Vector2 localScale = Vector2.One;

    /// <summary>The only skin with which the effect appears. If left out, it appears with every skin.</summary>
    public string skinName = "";

    public string Path => field ??= PrefabPathUtils.Vfx(effectType, effectName);
}

/// <summary>A visual effect that appears once its clip has played for <c>time</c> seconds.</summary>
public readonly record struct QueueAction(string animName, float time, FrameData effect);

/// <summary>A copy of a visual effect's template. Once it is switched off, it can be shown again.</summary>
public readonly record struct FxParentData(FrameData effect, Node spawned);
