namespace Lampway;

/// <summary>The hero room's tab with a hero's skins. The hero tries on the chosen one; the tab shows its name, its stats and how to get it.</summary>
public class ContentSkinHero : ITabContentHeroInfo
{
    public HeroSkinList wardrobe = null!;
    public Text skinName = null!, skinRarity = null!;
    public BonusStatsUIView bonuses = null!;

    /// <summary>The colour of each rarity. The first one is for the default skin.</summary>
    public List<Color> rarityColors = [];

    /// <summary>Says that the skin is worn, that its hero is missing, or at which feast it can be had. Hidden if there is nothing to say.</summary>
    public Text note = null!;
    public Node buttons = null!, wear = null!, toFeast = null!;
    public PriceButton buyForCrystals = null!, buyForMoney = null!;

    /// <summary>The loyalty stamps that the player gets for paying with real money.</summary>
    public VipBonusUI stamps = null!;

    HeroItem _hero = null!;

    HeroSkinData _outfit = null!;

    /// <summary>The skin that the player has chosen in this tab. Null while the tab shows the worn one by itself.</summary>
    HeroSkinData? _tried;

    static IReadOnlyList<string> Rarities { get; } =
        [LocalizeKey.default_skin, LocalizeKey.rare_skin, LocalizeKey.epic_skin, LocalizeKey.legend_skin, LocalizeKey.special_skin];

    HeroSkinData Worn => BaseData.Instance.GetHeroSkinData(_hero.Id, _hero.GetSkinSelectedId())
        ?? BaseData.Instance.GetHeroSkinData(_hero.Id, Constants.DEFAULT_HERO_SKIN_ID)!;

    UISplashArtHero Stage => field ??= Node.GetAbove<HeroScene>()!.heroDetails.splashArt;

    /// <summary>Shows a hero's skins. If the player is trying one on, the same hero keeps it on.</summary>
    public override void SetData(int heroId)
    {
        _hero = BaseUser.Instance.InfoData.GetHeroItem(heroId)!;
        if (_tried?.heroId != heroId)
            _tried = null;
        wardrobe.SetData(_hero.GetOutfits(), _hero, OnSelect);
        Show(_tried ?? Worn);
        Stage.ShowOffSoon();
    }

    public override void Deactivated()
    {
        if (_tried != null)
            Show(Worn);
        _tried = null;
    }

    public void OnClickWear()
    {
        if (!_hero.CanWear(_outfit.skinId))
            return;

        _hero.Wear(_outfit.skinId);
        Celebrate(SoundManager.UI_SOUND.CONFIRM);
    }

    public void OnClickBuyForCrystals()
    {
        var hero = _hero;
        var outfit = _outfit;
        PopUpUtils.AskFirst(LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_BUY_SKIN), [outfit.Offer!.CrystalPrice], () =>
        {
            if (hero.BuyOutfit(outfit))
                Celebrate(SoundManager.UI_SOUND.PURCHASE);
        });
    }

    /// <summary>Buys the skin for real money. The hero then puts it on, if the player has that hero.</summary>
    public void OnClickBuyForMoney()
    {
        var hero = _hero;
        var outfit = _outfit;
        ShopService.Instance.Buy(outfit.Offer!, (isPaid, goods) =>
        {
            if (!isPaid)
                return;

            if (hero.CanWear(outfit.skinId))
                hero.Wear(outfit.skinId);
            else
                EventDispatcher.Instance.PostEvent(EventID.ReloadHeroScene);
            Celebrate(SoundManager.UI_SOUND.PURCHASE);
            if (!Node.ActiveInTree || !goods.Exists(it => RewardUtils.IsTypeHeroSkin(it.ItemType)))
                PopUpUtils.ShowGiftPopup(goods);   // the tab was closed, or other goods came for a skin already owned
        });
    }

    public void OnClickToFeast()
    {
        if (OpenFeast() is { } feast)
            EventService.Instance.OpentEvent(feast.Event);
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.event_only));
    }

    void OnSelect(HeroSkinData outfit)
    {
        if (outfit == _outfit)
            return;

        _tried = outfit;
        Show(outfit);
        Stage.TryOn();
    }

    void Show(HeroSkinData outfit)
    {
        _outfit = outfit;
        wardrobe.UpdateSelect(outfit);
        Stage.SetData(outfit.heroId, outfit.skinId);

        var rarity = outfit.Offer?.SkinRarity ?? 0;
        skinName.text = LocalizeUtils.GetHeroSkinName(outfit.heroId, outfit.skinId);
        skinRarity.key = Rarities[rarity];
        skinRarity.color = rarityColors[rarity];
        bonuses.ShowBonusStats(outfit.GetBonusStats());
        ShowWayToIt(outfit);
    }

    void ShowWayToIt(HeroSkinData outfit)
    {
        var isOwned = _hero.CheckSkinOwner(outfit.skinId);
        var offer = outfit.Offer;
        wear.Active = _hero.CanWear(outfit.skinId);
        toFeast.Active = !isOwned && offer is { Feast: not EventType.NONE };
        buyForCrystals.Node.Active = !isOwned && offer?.CanBuyForCrystals == true;
        buyForMoney.Node.Active = !isOwned && offer?.IsForSale == true && ShopService.Instance.IsForSale(offer);
        if (buyForCrystals.Node.Active)
            buyForCrystals.Show(offer!.CrystalPrice);
        if (buyForMoney.Node.Active)
        {
            buyForMoney.Show(offer!);
            stamps.SetData(offer!.vipPoint);
        }

        buttons.Active = buttons.Children.Any(button => button.Active);
        note.text = WhatElse(isOwned, offer);
        note.Node.Active = note.text != "";
    }

    string WhatElse(bool isOwned, UnlockHeroSkinItemData? offer)
    {
        if (!isOwned)
            return FeastKind.Of(offer?.Feast ?? EventType.NONE) is { } feast ? LocalizeUtils.GetFormattedText(LocalizeKey.HERO_SKIN_AT_FEAST, feast.Title) : "";
        if (!_hero.IsUnlock)
            return LocalizeUtils.GetText(LocalizeKey.HERO_SKIN_NEEDS_HERO);
        return wear.Active ? "" : LocalizeUtils.GetText(LocalizeKey.HERO_SKIN_WORN);
    }

    /// <summary>A feast that is running now and offers the skin. Null if there is none.</summary>
    FeastKind? OpenFeast() => (_outfit.Offer?.exclusiveEventType ?? []).Select(FeastKind.Of).FirstOrDefault(feast => feast?.IsOpen == true);

    void Celebrate(SoundManager.UI_SOUND sound)
    {
        SoundManager.Instance.PlayUISound(sound);
        if (!Node.ActiveInTree)
            return;

        Stage.Cheer();
        bonuses.Rise();
    }
}
