namespace Lampway;

/// <summary>Gives a switch or a tile the sound and the little jolt of a button, whenever it is switched on.</summary>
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

    /// <summary>As if it had been switched on; it stays as it is.</summary>
    public virtual void Select() => OnValueChanged(true);
}
