namespace Runtime;

/// <summary>The place, angle, scale and opacity of each bone at one moment.</summary>
sealed class Pose
{
    const int Channels = (int)BoneChannel.Lift + 1;

    float[] _values = [];

    public Pose(Rig rig) => MoveTo(rig);

    public Rig Rig { get; private set; } = Rig.Empty;

    Span<float> Values => _values.AsSpan(0, Rig.Bones.Length * Channels);

    public ref float this[int bone, BoneChannel channel] => ref _values[bone * Channels + (int)channel];

    /// <summary>Uses this pose for another rig. Only allocates memory if that is larger. The bones' values are undefined afterwards.</summary>
    public void MoveTo(Rig rig)
    {
        Rig = rig;
        if (_values.Length < rig.Bones.Length * Channels)
            _values = new float[rig.Bones.Length * Channels];
    }

    public void Rest()
    {
        for (var bone = 0; bone < Rig.Bones.Length; bone++)
            Rest(bone);
    }

    /// <summary>Poses the bones that the clip moves. The others stay as they are.</summary>
    public void Take(RigClip clip, float time)
    {
        foreach (var curve in clip.Curves)
            Rest(curve.Bone);
        foreach (var curve in clip.Curves)
        {
            ref var value = ref this[curve.Bone, curve.Channel];
            value = curve.Period == 0 ? curve.At(time) : BoneCurve.Multiplies(curve.Channel) ? value * curve.At(time) : value + curve.At(time);
        }
    }

    public void Take(Pose other) => other.Values.CopyTo(_values);

    /// <summary>Mixes this pose with another one. With a part of 0 it becomes the other pose, with 1 it stays as it is.</summary>
    public void ComeFrom(Pose other, float part)
    {
        for (var i = 0; i < Values.Length; i++)
        {
            var way = _values[i] - other._values[i];
            _values[i] -= (1 - part) * (i % Channels == (int)BoneChannel.Angle ? MathF.IEEERemainder(way, 360) : way);
        }
    }

    /// <summary>Calculates how opaque each bone is, and where, with y pointing up. <paramref name="size"/> scales everything, even lift.</summary>
    public void Place(float size, float lift, Span<PlacedBone> into)
    {
        for (var i = 0; i < Rig.Bones.Length; i++)
        {
            var bone = Rig.Bones[i];
            var (sin, cos) = float.SinCosPi(-(bone.Angle + this[i, BoneChannel.Angle]) / 180);
            var wide = this[i, BoneChannel.ScaleX];
            var high = this[i, BoneChannel.ScaleY];
            var (x, y) = (bone.Place.X + this[i, BoneChannel.X], -bone.Place.Y - this[i, BoneChannel.Y]);
            if (bone.Parent < 0 && i != Rig.ShadowBone)
                y += lift * this[i, BoneChannel.Lift];

            var parent = bone.Parent < 0 ? new PlacedBone(Matrix3x2.CreateScale(size), 1) : into[bone.Parent];
            var own = new Matrix3x2(cos * wide, sin * wide, -sin * high, cos * high, x, y);
            into[i] = new PlacedBone(own * parent.Matrix, this[i, BoneChannel.Opacity] * parent.Opacity);
        }
    }

    void Rest(int bone) => ((ReadOnlySpan<float>)[0, 0, 0, 1, 1, Rig.Bones[bone].IsHidden ? 0 : 1, 1]).CopyTo(_values.AsSpan(bone * Channels));
}

readonly record struct PlacedBone(Matrix3x2 Matrix, float Opacity);
