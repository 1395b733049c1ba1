namespace Lampway;

/// <summary>How a hero joins whom the player hasn't got yet: what he asks, what must be won first, and a battle to try him. Hidden for all others.</summary>
public class UnlockButtonUI : Component
{
    public Text lbNote = null!;

    /// <summary>For the game's currency, and for money.</summary>
    public PriceButton buy = null!, purchase = null!;

    /// <summary>They come with the money.</summary>
    public VipBonusUI stamps = null!;

    /// <summary>Left out where the player has just been asked.</summary>
    public bool asksFirst = true;

    HeroItem _hero = null!;

    public void SetData(int heroId)
    {
        _hero = BaseUser.Instance.InfoData.GetHeroItem(heroId)!;
        Node.Active = !_hero.IsUnlock;
        if (_hero.IsUnlock)
            return;

        lbNote.text = _hero.MapToWinFirst is { } map ? LocalizeUtils.GetFormattedText(LocalizeKey.BEAT_MAP_TO_UNLOCK, map)
            : LocalizeUtils.GetText(_hero.JoiningPrice == null ? LocalizeKey.HERO_COMES_FROM + heroId
                : HeroItem.BeginsFarBehind ? LocalizeKey.HERO_LEARNS_FAST : LocalizeKey.HERO_WOULD_JOIN);
        buy.Node.Active = _hero.JoiningPrice != null;
        buy.SetState(_hero.MapToWinFirst == null);
        if (_hero.JoiningPrice is { } price)
            buy.Show(price);

        purchase.Node.Active = ShopService.Instance.IsForSale(_hero.JoiningOffer);
        if (!purchase.Node.Active)
            return;

        purchase.Show(_hero.JoiningOffer!.GetPrice());
        stamps.SetData(_hero.JoiningOffer.vipPoint);
    }

    public void OnBtnUnlockHero()
    {
        var hero = _hero;
        var isToldTo = TutorialManager.Instance.IsCurrentTutorial(AnyTutorialConstants.FOCUS_BUTTON_UNLOCK);
        if (asksFirst && !isToldTo)
            PopUpUtils.AskFirst(LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_UNLOCK_HERO, LocalizeUtils.GetHeroName(hero.Id)), [hero.JoiningPrice!], () => hero.Join());
        else
            hero.Join();
    }

    /// <summary>The store grants him itself, and whoever shows him hears of it.</summary>
    public void OnClickPurchaseUnlockHero() => ShopService.Instance.Buy(_hero.JoiningOffer!);

    public void HeroTrial() => _hero.BeginTrial();
}
