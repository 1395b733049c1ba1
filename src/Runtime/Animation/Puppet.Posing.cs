namespace Runtime;

// How a puppet looks. Nothing of this is calculated unless it is drawn or the place of a bone is needed.
public partial class Puppet
{
    const float BlendSeconds = .1f, FlashSeconds = .14f, FlashOpacity = .7f;
    const float ShadowFlatness = .36f, FlyerShadowOpacity = .6f;

    /// <summary>How much larger than in the rig the shadow is drawn, because its picture fades out towards the edge.</summary>
    const float ShadowSpread = 1.4f;

    /// <summary>The directions in which the edges are shifted. What sticks out then forms the rim.</summary>
    static readonly ImmutableArray<Vector2> RimWays = [new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)];

    Pose? _shown, _blendedFrom, _followed;
    float _blendSecondsLeft, _flashSecondsLeft;
    bool _wasShown;
    List<(string Bone, Node Node)>? _followers;

    /// <summary>Lights the figure up for a moment, for example when it is hit.</summary>
    public void Flash() => _flashSecondsLeft = FlashSeconds;

    /// <summary>The child named like the bone, which follows that bone from now on. Makes it if necessary.</summary>
    public Node Bone(string name)
    {
        if (!ExpectBone(name))
            return Node;

        var follower = Node.Child(name) ?? new Node(name, Node);
        if (!(_followers ??= []).Contains((name, follower)))
            _followers.Add((name, follower));
        MoveFollowers();
        return follower;
    }

    /// <summary>Where the bone is in the world now. For a single look, cheaper than <see cref="Bone"/>, which is updated in every tick.</summary>
    public Vector3 PlaceOf(string bone)
    {
        if (!ExpectBone(bone))
            return Node.WorldPosition;

        Span<PlacedBone> bones = stackalloc PlacedBone[Costume.Rig.Bones.Length];
        PoseNow(ref _followed).Place(Costume.Size, Costume.Lift, bones);
        var place = bones[Costume.Rig.IndexOf(bone)].Matrix.Translation * _canvas.UnitFor(Node);
        return new Vector3(Vector2.Transform(place, Node.ToWorld), Node.WorldPosition.Z);
    }

    protected internal override void Draw(Painter painter)
    {
        var costume = Costume;
        if (_shown?.Rig != costume.Rig)
        {
            // Done now, because it would otherwise allocate memory at the next change of clips, in the middle of a fight.
            (_blendedFrom ??= new Pose(costume.Rig)).MoveTo(costume.Rig);
            ForgetWhatWasShown();
        }
        var pose = PoseNow(ref _shown);
        if (_blendSecondsLeft > 0)
            pose.ComeFrom(_blendedFrom!, 1 - _blendSecondsLeft / BlendSeconds);
        _wasShown = true;

        Span<PlacedBone> bones = stackalloc PlacedBone[costume.Rig.Bones.Length];
        pose.Place(costume.Size, costume.Lift, bones);
        if (castsShadow)
            DrawShadow(painter, bones);
        GiveWay(bones);
        if (rim.A > 0)
            DrawParts(painter, bones, Layer.Rim);
        DrawParts(painter, bones, Layer.Edges);
        DrawParts(painter, bones, Layer.Fills);
        if (staysInSight)
            painter.KeepInSight(costume.Lift * costume.Size, costume.Height);
    }

    /// <summary>Draws only the shadow, and makes <see cref="Glassy"/> things see-through where the figure is behind them.</summary>
    internal void DrawFootprint(Painter painter)
    {
        Span<PlacedBone> bones = stackalloc PlacedBone[Costume.Rig.Bones.Length];
        PoseNow(ref _followed).Place(Costume.Size, Costume.Lift, bones);
        DrawShadow(painter, bones);
        painter.KeepInSight(Costume.Lift * Costume.Size, Costume.Height);
    }

    /// <summary>Makes the next frames change gradually from the pose that was last drawn.</summary>
    internal void BeginBlend()
    {
        if (!_wasShown)
            return;

        _blendedFrom!.Take(_shown!);
        _blendSecondsLeft = BlendSeconds;
    }

    void ForgetWhatWasShown()
    {
        _wasShown = false;
        _blendSecondsLeft = 0;
    }

    bool ExpectBone(string name)
    {
        if (Costume.Rig.HasBone(name))
            return true;

        World.ReportOnce(Severity.Error, $"{this} has no bone '{name}', so the figure's own object is used instead{Spelling.Hint(name, Costume.Rig.Bones.Select(bone => bone.Name))}");
        return false;
    }

    Pose PoseNow(ref Pose? pose)
    {
        (pose ??= new Pose(Costume.Rig)).MoveTo(Costume.Rig);
        pose.Rest();
        foreach (var track in _tracks)
        {
            if (track.Now is { IsStill: false } playing)
                pose.Take(playing.Motion, playing.Time);
        }
        return pose;
    }

    /// <summary>Moves what follows bones. Leaves out the blending of clips, so that a battle runs the same whether it is drawn or not.</summary>
    void MoveFollowers()
    {
        Span<PlacedBone> bones = stackalloc PlacedBone[Costume.Rig.Bones.Length];
        PoseNow(ref _followed).Place(Costume.Size, Costume.Lift, bones);
        var unit = _canvas.UnitFor(Node);
        foreach (var (name, follower) in _followers!)
        {
            if (Costume.Rig.IndexOf(name) is not (var bone and >= 0))
                continue;

            var matrix = bones[bone].Matrix;
            var across = new Vector2(matrix.M11, matrix.M12);
            var up = new Vector2(matrix.M21, matrix.M22);
            follower.Position = new Vector3(matrix.Translation * unit, follower.Position.Z);
            follower.Angle = float.RadiansToDegrees(MathF.Atan2(across.Y, across.X));
            follower.Scale = new Vector2(across.Length(), MathF.CopySign(up.Length(), matrix.GetDeterminant())) / Costume.Size;
        }
    }

    void DrawShadow(Painter painter, ReadOnlySpan<PlacedBone> bones)
    {
        if (Costume.Shadow is not { } picture)
            return;

        var bone = Costume.Rig.ShadowBone >= 0 ? bones[Costume.Rig.ShadowBone] : new PlacedBone(Matrix3x2.CreateScale(Costume.Size), 1);
        var reach = new Vector2(1, ShadowFlatness) * Costume.Rig.Shadow * ShadowSpread;
        var tint = Color.White with { A = bone.Opacity * (Costume.Lift > 0 ? FlyerShadowOpacity : 1) };
        painter.Look = Look.Normal;
        painter.Draw(picture, Rect.Whole, new Rect(-reach, reach).Through(bone.Matrix), tint, tint);
    }

    void DrawParts(Painter painter, ReadOnlySpan<PlacedBone> bones, Layer layer)
    {
        var costume = Costume;
        painter.IsUnderPart = layer != Layer.Fills;
        var (order, parts) = Now() is { Motion.IsBehind: true } ? (costume.Rig.OrderBehind, costume.Behind) : (costume.Rig.Order, costume.Front);
        foreach (var bone in order)
        {
            var (matrix, opacity) = bones[bone];
            var part = parts[bone];
            if (opacity <= 0 || (layer == Layer.Fills ? part.Fill : part.Edge) is not { } picture)
                continue;

            if (layer == Layer.Rim)
            {
                painter.Look = Look.Solid;
                foreach (var way in RimWays)
                    painter.Draw(picture, matrix * Matrix3x2.CreateTranslation(way * rimWidth), rim with { A = rim.A * opacity });
                continue;
            }

            // An edge is dark and lies under the whole part. It must fade faster, otherwise a fading figure would turn dark.
            painter.Look = look;
            painter.Draw(picture, matrix, (costume.Rig.StaysLit[bone] ? Color.White : shade) with { A = layer == Layer.Edges ? opacity * opacity * opacity : opacity });
            if (layer == Layer.Edges || _flashSecondsLeft <= 0)
                continue;

            painter.Look = Look.Solid;
            painter.Draw(picture, matrix, Color.White with { A = opacity * FlashOpacity * _flashSecondsLeft / FlashSeconds });
        }
    }

    /// <summary>The layers of a figure, from back to front. Each is drawn for all parts before the next one.</summary>
    enum Layer { Rim, Edges, Fills }
}
