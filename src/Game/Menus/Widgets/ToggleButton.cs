namespace Lampway;

/// <summary>A button that each press switches on or off. Only its picture changes: no event tells other code.</summary>
[Kept]
public class ToggleButton : Component
{
    public Image image = null!;
    public Picture spriteOn = null!, spriteOff = null!;
    public bool isOn;

    public override void Activated() => SetImage();

    public void OnClick()
    {
        isOn = !isOn;
        SetImage();
    }

    public void SetImage() => image.picture = isOn ? spriteOn : spriteOff;
}
