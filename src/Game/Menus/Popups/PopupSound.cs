namespace Lampway;

/// <summary>The sound of a popup that opens.</summary>
public class PopupSound : Component
{
    public override void Activated() => SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.POPUP_OPEN);
}
