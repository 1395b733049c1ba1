namespace Lampway;

/// <summary>A screen that has a tune of its own instead of the world map's.</summary>
public class ScreenTune : Component
{
    /// <summary>Of those who join in: nobody fights here.</summary>
    const float Fullness = .6f;

    public SoundClip tune = null!;

    public override void Activated()
    {
        World.Sound.Fullness = Fullness;
        SoundManager.Instance.PlayMusicMap(tune);
    }

    /// <summary>A battle that begins from here has brought its own.</summary>
    public override void Deactivated()
    {
        if (SoundManager.IsNull || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY))
            return;

        World.Sound.Fullness = 0;
        SoundManager.Instance.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
    }
}
