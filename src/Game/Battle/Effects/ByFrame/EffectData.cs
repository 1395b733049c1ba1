namespace Lampway;

/// <summary>The effects that go with one clip of a figure.</summary>
public class EffectData
{
    public string animName = "";
    public List<FrameData> effects = [];
}

/// <summary>An effect, the frame of a clip at which it comes, and where.</summary>
public class FrameData
{
    public int startFrame;

    /// <summary>Folder and file of its template below "VFX". Without a name there is no effect.</summary>
    public string effectType = "", effectName = "";

    /// <summary>Without one it is put down by the figure, and stays behind.</summary>
    public Node? parent;

    /// <summary>It moves with its parent. Else it only begins there, turned and scaled alike.</summary>
    public bool isChildParent = true;

    public Vector3 localPosition;

    /// <summary>Only for a child.</summary>
    public Vector2 localScale = Vector2.One;

    /// <summary>Left out, it comes with every skin.</summary>
    public string skinName = "";

    public string Path => field ??= PrefabPathUtils.Vfx(effectType, effectName);
}

/// <summary>An effect that waits until its clip has played for so many seconds.</summary>
public readonly record struct QueueAction(string animName, float time, FrameData effect);

/// <summary>An object that was made for an effect, and serves it again once it has switched itself off.</summary>
public readonly record struct FxParentData(FrameData effect, Node spawned);
