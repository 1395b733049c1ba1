namespace Lampway;

/// <summary>Plays the sound of an opening popup.</summary>
public class PopupSound : Component
{
    public override void Activated() => SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.POPUP_OPEN);
}
