namespace Lampway;

/// <summary>A short message that closes itself, or with the next press, which does what it was meant for: in a paused game no time runs.</summary>
public class NotifyPopupScene : SceneController
{
    const float ShownSeconds = 2, SecondsForLetter = .05f, DoubleClickSeconds = .3f;

    /// <summary>From here on, Korean, Japanese and Chinese say as much in one letter as others do in several.</summary>
    const char FirstOfSyllables = '\u1100';
    const float LeastWidth = 500, MostWidth = 1000, LeastHeight = 100, MostHeight = 600, Margins = 50;

    public Text lbText = null!;
    public Box imgBg = null!;

    double _shownAt;

    public override object? Sample => LocalizeUtils.GetText(LocalizeKey.REQUIRE_INTERNET);

    public override void OnSet(object? data)
    {
        CanProcessBackKey = true;
        lbText.text = data as string ?? "";
        if (data is string)
            FitRoundText();
        _shownAt = World.Clock.RealNow;
        InvokeProxy.Iinvoke.Invoke(this, Hide, Math.Max(ShownSeconds, lbText.text.Sum(letter => letter < FirstOfSyllables ? SecondsForLetter : 2 * SecondsForLetter)));
    }

    /// <summary>It may have come between the two clicks of a double one, and the second isn't meant for it.</summary>
    bool IsSecondClick => BlockDoubleClickLoading.Instance.LastPress is var first && first < _shownAt && World.Clock.RealNow - first < DoubleClickSeconds;

    public override void Step()
    {
        if (World.Input.Primary.WentDown && !SceneManager.Instance.IsBusy && !IsSecondClick)
            SceneManager.Instance.Close(this, immediate: true);   // a transition would keep the press from what it was meant for
    }

    /// <summary>It would go by itself, but for a clock that stands still: then it would hold all that lies under it.</summary>
    public override void OnBackKeyPressed()
    {
        if (World.Clock.Scale == 0)
            Hide();
    }

    public void Hide() => Close();

    void FitRoundText()
    {
        var width = Math.Clamp(lbText.PreferredWidth + Margins, LeastWidth, MostWidth);
        imgBg.size = new Vector2(width, Math.Clamp(lbText.PreferredHeight(width - Margins) + Margins, LeastHeight, MostHeight));
    }
}
