namespace Lampway;

/// <summary>Shakes a button that can't be used now, usually with a sound.</summary>
public static class Refusal
{
    const float ShakeReach = 3, ShakeSeconds = .25f;

    public static void Refuse(this Node button, SoundClip? sound)
    {
        button.Shake(new Vector2(ShakeReach, 0), ShakeSeconds).RealTime();
        SoundManager.Instance.PlaySound(sound);
    }
}
