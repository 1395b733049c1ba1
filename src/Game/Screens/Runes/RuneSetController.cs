namespace Lampway;

/// <summary>The five rune pages. Each hero has a set of runes on every page, and wears that of the current page.</summary>
public class RuneSetController : Component
{
    /// <summary>The tabs of the rune pages, in their order.</summary>
    public List<RuneSetTabItemUI> pages = [];

    int _heroId;

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;

    public void SetData(int heroId)
    {
        _heroId = heroId;
        foreach (var (index, page) in pages.Index())
            page.SetData(index, Runes.CheckUnlockRuneSet(index), isCurrent: index == Runes.SetsIndex);
    }

    /// <summary>Switches to another rune page, and shows how much combat power the hero shown in the hero room gains or loses by that.</summary>
    public void OnTabbarChanged(int index)
    {
        var before = DataUtils.GetCombatPowerHero(_heroId);
        if (Runes.ChoosePage(index) && DataUtils.GetCombatPowerHero(_heroId) - before is not 0 and var change)
            HudTextManager.Instance.ShowGiftText(
                LocalizeUtils.GetFormattedText(LocalizeKey.RuneChangeOfPower, RuneWorth.GetText(change)), over: Node.GetAbove<HeroScene>()!.heroDetails.splashArt.Node);
    }

    public void HandleOnClickUnlock(int setIndex)
    {
        if (!Runes.CheckUnlockRuneSet(setIndex) && RuneData.PriceOfPage(setIndex) is { } price)
            PopUpUtils.AskFirst(LocalizeUtils.GetText(LocalizeKey.RUNE_REQUIRE_UNLOCK_SET), [price], () => Unlock(setIndex));
    }

    void Unlock(int setIndex)
    {
        if (!Runes.BuyPage(setIndex))
            return;

        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.STAR);
        SetData(_heroId);
        pages[setIndex].Open();
    }
}

/// <summary>The tab of a rune page: the current page, one to switch to, or one to buy.</summary>
public class RuneSetTabItemUI : Component
{
    const float OpeningSeconds = .4f;

    public Node current = null!, setGo = null!, unlockGo = null!;
    public PriceButton price = null!;

    /// <summary>Two labels with the page's number: one is shown while this is the current page, the other while players can switch to it.</summary>
    public List<Text> names = [];

    public void SetData(int setIndex, bool isUnlock, bool isCurrent)
    {
        foreach (var name in names)
            name.text = LocalizeUtils.GetFormattedText(LocalizeKey.RunePage, setIndex + 1);
        current.Active = isUnlock && isCurrent;
        setGo.Active = isUnlock && !isCurrent;
        unlockGo.Active = !isUnlock;
        if (RuneData.PriceOfPage(setIndex) is { } cost)
            price.Show(cost);
    }

    /// <summary>Animates the tab of a page that was just bought.</summary>
    public void Open() => setGo.Punch(.2f, OpeningSeconds).RealTime();
}
