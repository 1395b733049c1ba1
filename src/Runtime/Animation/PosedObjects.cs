namespace Runtime;

/// <summary>Moves objects like the bones of a rig. Only changes values that some clip of the rig moves; all others are left to the game.</summary>
sealed class PosedObjects
{
    readonly Pose _pose;
    readonly Moved[] _moved;

    sealed record Moved(int Bone, Node Node, BoneChannel[] Channels, Vector3 Position, float Angle, Vector2 Scale, Group? Group);

    public PosedObjects(Rig rig, Node top)
    {
        _pose = new Pose(rig);
        _moved =
        [
            .. from curve in rig.Clips.SelectMany(name => rig.Clip(name)!.Curves)
               group curve.Channel by curve.Bone into channels
               let node = Find(top, rig.Bones[channels.Key].Name)
               where node != null
               let fader = channels.Contains(BoneChannel.Opacity) ? node.Get<Group>() ?? node.Add<Group>() : null
               select new Moved(channels.Key, node, [.. channels.Distinct()], node.Position, node.Angle, node.Scale, fader),
        ];
    }

    /// <summary>Finds an object anywhere below, by its name or path. "root" is the top object itself.</summary>
    public static Node? Find(Node top, string name) =>
        name == "root" ? top : top.Child(name) ?? top.Children.Select(child => Find(child, name)).FirstOrDefault(found => found != null);

    /// <param name="unit">The length of a screen unit for the moved objects: 1 on a canvas, elsewhere in world units.</param>
    public void Show(RigClip clip, float time, float unit)
    {
        _pose.Rest();
        _pose.Take(clip, time);
        foreach (var moved in _moved)
        {
            foreach (var channel in moved.Channels)
                Write(moved, channel, _pose[moved.Bone, channel], unit);
        }
    }

    static void Write(Moved moved, BoneChannel channel, float value, float unit)
    {
        var node = moved.Node;
        switch (channel)
        {
            case BoneChannel.X: node.Position = node.Position with { X = moved.Position.X + value * unit }; break;
            case BoneChannel.Y: node.Position = node.Position with { Y = moved.Position.Y - value * unit }; break;
            case BoneChannel.Angle: node.Angle = moved.Angle - value; break;
            case BoneChannel.ScaleX: node.Scale = node.Scale with { X = moved.Scale.X * value }; break;
            case BoneChannel.ScaleY: node.Scale = node.Scale with { Y = moved.Scale.Y * value }; break;
            case BoneChannel.Opacity: moved.Group!.alpha = value; break;
        }
    }
}
