namespace Lampway;

/// <summary>The sounds for one action in a battle, such as an enemy's death. One of them is played each time, or none.</summary>
public abstract class SoundSet(float ratio)
{
    [Authored] public SoundClip[] Audios = [];

    /// <summary>The chance that a sound is played at all, in percent.</summary>
    public float ratio = ratio;

    /// <summary>Chooses a sound. Null if none is played this time. An index without a clip, such as -1, means a random one.</summary>
    public SoundClip? GetClip(int index)
    {
        if (Audios.Length == 0 || ratio <= World.Current.Looks.Next(100))
            return null;

        return index >= 0 && index < Audios.Length ? Audios[index] : SoundManager.AnyOf(Audios);
    }
}

/// <summary>Sounds for enemies, and for steps on harmful ground. One is played 30 % of the time, unless a template sets another `ratio`.</summary>
public class EnemySounds() : SoundSet(ratio: 30);

public class HeroSound() : SoundSet(ratio: 100);
