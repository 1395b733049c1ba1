/*
 * Makes tries to raise the level of the sheet's rune and shows how each one ended. A single click
 * and a series both pass CheckCanEnhance before Enhance, which gets the result from the rune data,
 * refreshes the sheet and plays the effect. A series lives in `_isMultiEnhance` and `_nextTryAt`:
 * the button only sets them, and Step starts each try when it is due. SetMultiEnhance also
 * refreshes the buttons that depend on the flag.
 */
namespace Lampway;

/// <summary>Tries to raise a rune's level: once, or again and again until the player stops it, can't pay, or reaches the highest level.</summary>
public class RuneEnhanceContent : RuneContentUI
{
    const float SecondsBetweenTries = 1.5f, SecondsToRejoice = .7f;

    public Text title = null!, levelOfAll = null!, level = null!, nextLevel = null!, set = null!, chanceLb = null!;
    public Image chanceFill = null!;
    public RuneItemUI rune = null!;
    public RuneStatChange stat = null!;
    public PriceButton enhanceOnceBtn = null!;

    /// <summary>`place`: holds the rune; `light`: the effect of a success; `dust`: that of a failure.</summary>
    public Node place = null!, light = null!, dust = null!;

    public Node chance = null!, enhanceAll = null!, stopMultiEnhanceGo = null!;

    public SoundClip success = null!, failure = null!;

    bool _isMultiEnhance;
    double _nextTryAt;

    static BaseUser User => BaseUser.Instance;

    /// <summary>
    /// Null without a rune, or if the rune data names no price, which this sheet treats as the
    /// highest level.
    /// </summary>
    List<BaseItem>? PriceOfTry => Data == null ? null : RuneData.GetEnhancePrice(Data);

    public override void SetData(RuneItem? data, Action<RuneCallbackType, RuneItem?> callback, int heroId)
    {
        // Compared before the base call overwrites Data. Another rune ends the series, while an
        // update of the same one lets it go on.
        if (data != Data)
            _isMultiEnhance = false;
        base.SetData(data, callback, heroId);
        Refresh();
    }

    public override void Step()
    {
        // Repeated tries pause while something covers the hero room.
        if (_isMultiEnhance && World.Clock.Now >= _nextTryAt && SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.HERO_ROOM)
            TryNext();
    }

    public override void Deactivated() => _isMultiEnhance = light.Active = dust.Active = false;

    public void OnClickEnhanceBtn()
    {
        SetMultiEnhance(false);
        if (CheckCanEnhance())
            Enhance();
    }

    public void OnClickEnhanceAllBtn()
    {
        // Makes the first try due at the next Step, even if a stopped series had set a later time.
        _nextTryAt = World.Clock.Now;
        SetMultiEnhance(true);
    }

    public void OnClickStopMultiEnhanceBtn() => SetMultiEnhance(false);

    void SetMultiEnhance(bool isOn)
    {
        _isMultiEnhance = isOn;
        Refresh();
    }

    void Refresh()
    {
        if (Data is not { } shown)
            return;

        var price = PriceOfTry;
        var next = price == null ? null : new RuneItem(shown.RuneType, shown.Star, shown.Level + 1);
        title.text = LocalizeUtils.GetRuneName(shown.Id);
        levelOfAll.text = LocalizeUtils.GetLevelText(shown.Level, LockScene.Instance.LimitMaxEnhanceRune);
        set.text = RuneUtils.GetSetLine(RuneUtils.GetSets(shown)[0]);
        level.text = $"+{shown.Level}";
        nextLevel.text = $"+{next?.Level}";
        level.Node.Active = nextLevel.Node.Active = next != null;
        rune.SetData(shown);
        stat.SetData(shown, next);
        enhanceOnceBtn.SetState(!_isMultiEnhance);
        enhanceAll.Active = !_isMultiEnhance;
        stopMultiEnhanceGo.Active = _isMultiEnhance;
        chance.Active = price != null;
        if (price == null)
        {
            // Only the price is removed. The button isn't disabled for this, so a click still
            // leads to the message in CheckCanEnhance.
            enhanceOnceBtn.Show("");
            return;
        }

        // The chance already includes the bonus, so the text splits it: 60 with a bonus of 10 is
        // written as 50 and 10.
        var percent = RuneData.GetEnhanceChance(shown);
        chanceFill.fill = percent / 100;
        chanceLb.text = LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_ENHANCE_RATE, percent - shown.EnhanceRatioBonus, shown.EnhanceRatioBonus);
        enhanceOnceBtn.Show(price);
    }

    /// <summary>Makes one of the repeated tries. If that isn't possible, tells the player why, and ends the series.</summary>
    void TryNext()
    {
        // Counted from now, so tries missed during a pause aren't made up for.
        _nextTryAt = World.Clock.Now + SecondsBetweenTries;
        if (CheckCanEnhance())
            Enhance();
        else
            SetMultiEnhance(false);
    }

    bool CheckCanEnhance()
    {
        // Stops at the first cost that the player can't pay, so at most one popup appears.
        if (PriceOfTry is { } price)
            return price.TrueForAll(cost => User.MoneyData.CheckCanBuyItem(cost, isShowNotifyPopup: true));

        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.LIMIT_LEVEL));
        return false;
    }

    void Enhance()
    {
        // Null means neither success nor failure: nothing is shown, and a series simply goes on
        // with its next try.
        if (Data is not { } tried || User.Accessories.RuneData.EnhanceRune(tried) is not { } isSuccess)
            return;

        // Comes before the effects, so that they play over the new level, price and chance.
        Refresh();
        if (isSuccess)
        {
            Rejoice(tried);
            Callback(RuneCallbackType.EnhanceComplete, tried);
        }
        else
        {
            Comfort(tried);
        }
    }

    void Rejoice(RuneItem risen)
    {
        SoundManager.Instance.PlaySound(success);
        light.Restart();
        place.Punch(.25f, .45f);
        nextLevel.Node.Punch(.3f, .3f);
        HudTextManager.Instance.ShowGiftText($"+{risen.Level}", over: place, rise: 70, seconds: .7f);
        // Waits until the effects on the sheet are nearly over before the popup covers them.
        if (risen.Level >= LockScene.Instance.LimitMaxEnhanceRune && User.EventData.IsCanRate)
            InvokeProxy.Iinvoke.Invoke(this, () => SceneManager.Instance.PopUp(SceneNameConstants.HeroLevelUpScene, new RuneLevelUpData([risen])), SecondsToRejoice);
    }

    /// <summary>Shows that a try has failed. The next one has a better chance.</summary>
    void Comfort(RuneItem unmoved)
    {
        SoundManager.Instance.PlaySound(failure);
        dust.Restart();
        place.Shake(new Vector2(7, 0), .3f);
        if (RuneData.GetEnhanceChance(unmoved) < 100)
            chanceLb.Node.Punch(.15f, .3f);
    }
}
