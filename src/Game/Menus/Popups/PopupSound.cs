namespace Lampway;

/// <summary>Plays a sound when its popup or screen opens.</summary>
public class PopupSound : Component
{
    public override void Activated() => SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.POPUP_OPEN);
}
