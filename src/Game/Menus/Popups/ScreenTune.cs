namespace Lampway;

/// <summary>Plays a screen's own music instead of the world map's.</summary>
public class ScreenTune : Component
{
    /// <summary>How loud the instruments are that join the calm ones of the tune, from 0 to 1. Only a fight should bring them to 1.</summary>
    const float Fullness = .6f;

    public SoundClip tune = null!;

    public override void Activated()
    {
        World.Sound.Fullness = Fullness;
        SoundManager.Instance.PlayMusicMap(tune);
    }

    /// <summary>Returns to the world map's music, except when a battle has opened, which plays its own.</summary>
    public override void Deactivated()
    {
        if (SoundManager.IsNull || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            return;

        World.Sound.Fullness = 0;
        SoundManager.Instance.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
    }
}
