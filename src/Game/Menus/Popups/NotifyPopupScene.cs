namespace Lampway;

/// <summary>A short message that closes itself, or with the next press, which does what it was meant for: in a paused game no time runs.</summary>
public class NotifyPopupScene : SceneController
{
    const float ShownSeconds = 2;
    const float LeastWidth = 500, MostWidth = 1000, LeastHeight = 100, MostHeight = 600, Margins = 50;

    public Text lbText = null!;
    public Box imgBg = null!;

    public override object? Sample => LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET);

    public override void OnSet(object? data)
    {
        CanProcessBackKey = true;
        lbText.text = data as string ?? "";
        if (data is string)
            FitRoundText();
        InvokeProxy.Iinvoke.Invoke(this, Hide, ShownSeconds);
    }

    public override void Step()
    {
        if (World.Input.Primary.WentDown)
            Hide();
    }

    public void Hide() => Close();

    void FitRoundText()
    {
        var width = Math.Clamp(lbText.PreferredWidth + Margins, LeastWidth, MostWidth);
        imgBg.size = new Vector2(width, Math.Clamp(lbText.PreferredHeight(width - Margins) + Margins, LeastHeight, MostHeight));
    }
}
