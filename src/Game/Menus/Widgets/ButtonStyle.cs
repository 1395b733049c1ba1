namespace Lampway;

public static class ButtonStyle
{
    /// <summary>Gives the button the colours of a style, as `style` does in a screen's file: "go", "calm" or "danger".</summary>
    public static void SetStyle(this Button button, string style)
    {
        (button.target as Image)!.picture = BaseData.Instance.GetImageFromResources($"ui/button-{style}");
        button.hoverPicture = BaseData.Instance.GetImageFromResources($"ui/button-{style}-hover");
    }
}
