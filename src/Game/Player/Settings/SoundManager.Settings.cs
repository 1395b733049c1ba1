namespace Lampway;

// The player's switches for music and sound, read from their settings.
public partial class SoundManager
{
    static partial bool IsMusicOn => BaseUser.Instance.SettingData.music > 0;
    static partial bool IsSoundOn => BaseUser.Instance.SettingData.sound > 0;
}
