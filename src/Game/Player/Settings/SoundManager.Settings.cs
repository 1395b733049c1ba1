namespace Lampway;

// The player's switches.
public partial class SoundManager
{
    static partial bool IsMusicOn => BaseUser.Instance.SettingData.music > 0;
    static partial bool IsSoundOn => BaseUser.Instance.SettingData.sound > 0;
}
