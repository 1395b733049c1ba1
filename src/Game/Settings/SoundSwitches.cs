namespace Lampway;

/// <summary>Turns music and sound on and off where a battle keeps the player from the settings; elsewhere they aren't shown.</summary>
public class SoundSwitches : Component
{
    public Toggle music = null!, sound = null!;

    static Setting Setting => BaseUser.Instance.SettingData;

    public override void Activated()
    {
        (music.on, sound.on) = (Setting.music > 0, Setting.sound > 0);
        music.Node.Active = sound.Node.Active = !GameController.IsNull;
    }

    public void OnMusicChanged(bool isOn) => Setting.OnMusic = isOn ? 1 : 0;
    public void OnSoundChanged(bool isOn) => Setting.OnSound = isOn ? 1 : 0;
}
