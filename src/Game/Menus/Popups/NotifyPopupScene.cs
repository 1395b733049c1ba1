namespace Lampway;

/// <summary>A short message. Closes at a click, which still reaches what is below, or, unless the game is paused, after a while.</summary>
public class NotifyPopupScene : SceneController
{
    const float ShownSeconds = 2, SecondsForLetter = .05f, DoubleClickSeconds = .3f;

    /// <summary>The first Korean letter in Unicode; Japanese and Chinese ones follow. Each says more than others, so it needs more time.</summary>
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

    /// <summary>True for the second half of a double click that began before the message opened. It isn't meant to close the message.</summary>
    bool IsSecondClick => BlockDoubleClickLoading.Instance.LastPress is var first && first < _shownAt && World.Clock.RealNow - first < DoubleClickSeconds;

    public override void Step()
    {
        if (World.Input.Primary.WentDown && !SceneManager.Instance.IsBusy && !IsSecondClick)
            SceneManager.Instance.Close(this, immediate: true);   // otherwise the transition would block this click
    }

    /// <summary>Closes the message, but only in a paused game. Otherwise it soon closes by itself.</summary>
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
