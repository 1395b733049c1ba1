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

    /// <summary>Folder and file name of the effect's template below "VFX". Without a file name, there is no effect.</summary>
    public string effectType = "", effectName = "";

    /// <summary>The node at which the effect appears. If left out, it appears at the figure and stays there.</summary>
    public Node? parent;

    /// <summary>If true, the effect moves with its parent. Otherwise it only starts there, with the parent's angle and scale.</summary>
    public bool isChildParent = true;

    public Vector3 localPosition;

    /// <summary>Only used if the effect moves with its parent.</summary>
    public Vector2 localScale = Vector2.One;

    /// <summary>The only skin with which the effect appears. If left out, it appears with every skin.</summary>
    public string skinName = "";

    public string Path => field ??= PrefabPathUtils.Vfx(effectType, effectName);
}

/// <summary>An effect that waits until its clip has played for <c>time</c> seconds.</summary>
public readonly record struct QueueAction(string animName, float time, FrameData effect);

/// <summary>An object that was created for an effect. It is reused once it has switched itself off.</summary>
public readonly record struct FxParentData(FrameData effect, Node spawned);
