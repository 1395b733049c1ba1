namespace Lampway;

/// <summary>What an enemy may sound like when it does one thing. Most often it keeps quiet: there are many of them.</summary>
public class EnemySounds
{
    [Authored] public SoundClip[] Audios = [];

    /// <summary>In how many of a hundred cases it is heard.</summary>
    public float ratio = 30;

    /// <summary>Null if it keeps quiet this time. An index that names no clip, as -1, means any.</summary>
    public SoundClip? GetClip(int index)
    {
        if (Audios.Length == 0 || ratio <= World.Current.Looks.Next(100))
            return null;

        return index >= 0 && index < Audios.Length ? Audios[index] : SoundManager.AnyOf(Audios);
    }
}
