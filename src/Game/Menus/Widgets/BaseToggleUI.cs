namespace Lampway;

/// <summary>Plays the sound and animation of a button when a toggle is switched on.</summary>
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

    /// <summary>Plays the sound and animation, but leaves the toggle as it is.</summary>
    public virtual void Select() => OnValueChanged(true);
}
