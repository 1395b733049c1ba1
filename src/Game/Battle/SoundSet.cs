namespace Lampway;

/// <summary>What a unit or an effect may sound like when it does one thing.</summary>
public abstract class SoundSet(float ratio)
{
    [Authored] public SoundClip[] Audios = [];

    /// <summary>In how many of a hundred cases it is heard.</summary>
    public float ratio = ratio;

    /// <summary>Null if it keeps quiet this time. An index that names no clip, as -1, means any.</summary>
    public SoundClip? GetClip(int index)
    {
        if (Audios.Length == 0 || ratio <= World.Current.Looks.Next(100))
            return null;

        return index >= 0 && index < Audios.Length ? Audios[index] : SoundManager.AnyOf(Audios);
    }
}

/// <summary>Most often an enemy keeps quiet: there are many of them.</summary>
public class EnemySounds() : SoundSet(ratio: 30);

public class HeroSound() : SoundSet(ratio: 100);
