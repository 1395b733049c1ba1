namespace Lampway;

/// <summary>Shows how a hero can join: price, map to win first, and a battle to try the hero out. Hidden if the player has the hero.</summary>
public class UnlockButtonUI : Component
{
    public Text lbNote = null!;

    /// <summary>`buy`: the price in a currency of the game; `purchase`: the price in real money.</summary>
    public PriceButton buy = null!, purchase = null!;

    /// <summary>A button that tells which map must be won first. Shown until then; meanwhile <see cref="buy"/> is disabled.</summary>
    public Node condition = null!;

    /// <summary>The loyalty stamps that the player gets for paying with real money.</summary>
    public VipBonusUI stamps = null!;

    HeroItem _hero = null!;

    public void SetData(int heroId)
    {
        _hero = BaseUser.Instance.InfoData.GetHeroItem(heroId)!;
        Node.Active = !_hero.IsUnlock;
        if (_hero.IsUnlock)
            return;

        lbNote.key = _hero.JoiningPrice == null ? LocalizeKey.HERO_COMES_FROM + heroId : HeroItem.BeginsFarBehind ? LocalizeKey.HERO_LEARNS_FAST : LocalizeKey.HERO_WOULD_JOIN;
        condition.Active = _hero.MapToWinFirst != null;
        lbNote.Node.Active = !condition.Active;
        buy.Node.Active = _hero.JoiningPrice != null;
        buy.SetState(!condition.Active);
        if (_hero.JoiningPrice is { } price)
            buy.Show(price);

        purchase.Node.Active = ShopService.Instance.IsForSale(_hero.JoiningOffer);
        if (!purchase.Node.Active)
            return;

        purchase.Show(_hero.JoiningOffer!);
        stamps.SetData(_hero.JoiningOffer!.vipPoint);
    }

    public void OnClickConditionUnlock() => _hero.TellWhatToWin();

    public void OnBtnUnlockHero()
    {
        var hero = _hero;
        var price = hero.JoiningPrice!;
        if (BaseUser.Instance.MoneyData.CheckCanBuyItem(price))
            PopUpUtils.AskFirst(LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_UNLOCK_HERO, LocalizeUtils.GetHeroName(hero.Id)), [price], () => hero.Join());
        else if (price.ItemType == ItemType.Ruby)
            Money.TellOfLack(price, LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_ASK_ENOUGH_BUY_ITEM, LocalizeUtils.GetAmount(price)));
    }

    /// <summary>Buys the hero for real money. A popup then shows what came, unless the open hero room already welcomes the hero.</summary>
    public void OnClickPurchaseUnlockHero() => ShopService.Instance.Buy(_hero.JoiningOffer!, (_, goods) =>
    {
        var isWelcomed = SceneManager.Instance.IsSceneActive(SceneNameConstants.HERO_ROOM) && goods.Exists(it => it.ItemType == ItemType.Hero);
        if (goods.Count > 0 && !isWelcomed)
            PopUpUtils.ShowGiftPopup(goods);
    });

    public void HeroTrial() => _hero.BeginTrial();
}
