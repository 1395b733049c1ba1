namespace Lampway;

/// <summary>Plays the sound and animation of a button whenever a toggle is switched on.</summary>
[Kept]
public class BaseToggleUI : Component
{
    public Toggle toggle = null!;
    [Authored] public SoundManager.UI_SOUND TypeSound = SoundManager.UI_SOUND.CLICK;
    [Authored] public bool IsSound = true, IsAnimation = true;

    public override void Created()
    {
        toggle.sound = null;
        toggle.onChange += OnValueChanged;
    }

    public virtual void OnValueChanged(bool isSelect)
    {
        if (!isSelect)
            return;

        if (IsSound)
            SoundManager.Instance.PlayUISound(TypeSound);
        if (IsAnimation)
            BaseButtonUI.Jolt(Node);
    }

    /// <summary>Acts as if the toggle had been switched on, without changing it.</summary>
    public virtual void Select() => OnValueChanged(true);
}
