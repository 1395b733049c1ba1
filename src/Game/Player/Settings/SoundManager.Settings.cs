namespace Lampway;

// Reads the player's switches for music and sound.
public partial class SoundManager
{
    static partial bool IsMusicOn => BaseUser.Instance.SettingData.music > 0;
    static partial bool IsSoundOn => BaseUser.Instance.SettingData.sound > 0;
}
