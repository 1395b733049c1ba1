namespace Lampway;

/// <summary>A feast's main screen: the hero that it lends to the player, the main prizes, and buttons to its other screens.</summary>
public class FeastHubScene : FeastScene
{
    public UISplashArtHero guest = null!;

    /// <summary>The heroes and skins that the feast's currency can buy, cheapest first.</summary>
    public List<FeastPrizeUI> prizes = [];

    /// <summary>The button to the feast's bundles. Hidden if none are sold for money.</summary>
    public Node bundleBtn = null!;

    /// <summary>The feast's daily gift. Shown in place of <see cref="bundleBtn"/> if no bundles are sold for money.</summary>
    public ShopItemUI gift = null!;

    public Text mapLb = null!;
    public BadgeUI badgeMap = null!, badLevelPass = null!, badgeExchange = null!, badgeBundle = null!;

    protected static SceneManager Scenes => SceneManager.Instance;

    /// <summary>Updates the screen whenever the feast's currency changes.</summary>
    public override void Activated()
    {
        base.Activated();
        NotificationCenter.DefaultCenter.AddObserver(this, Feast.Notification, _ => LoadData());
    }

    public override void Deactivated()
    {
        base.Deactivated();
        if (!NotificationCenter.IsNull)
            NotificationCenter.DefaultCenter.RemoveObserver(this, Feast.Notification);
    }

    /// <summary>Updates the screen. Called when it has opened, and when a screen opened by <see cref="Open"/> closes.</summary>
    public override void OnShow()
    {
        LoadData();
        BaseUser.Instance.AnalyticData.AddNumberOpen(Feast.DayKey);
    }

    /// <summary>Lets the player choose heroes and a difficulty for the feast's battle. If they lack the energy, only tells them so.</summary>
    public void OnClickMap()
    {
        if (!Record.CanReveiveMap())
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_ITEM_PLAY,
                LocalizeUtils.GetItemName(new BaseItem(0, 1, Feast.EnergyItem), isShowQuantity: true)));
            return;
        }

        StartGameData.SetData(Feast.Mode, Record.DifficultyTypeNext, mapId: 0);
        Scenes.PopUpOnce(SceneNameConstants.SELECT_HERO, new RewardGamePlayData { callback = SelectHeroScene.BeginIfAsked });
    }

    public void OnClickLevelPass() => Open(Feast.LevelPass);
    public void OnClickExchange() => Open(Feast.Exchange);
    public void OnClickBundle() => Open(Feast.Bundles);

    protected void Open(string scene) => Scenes.PopUp(scene, onDeactive: _ => OnShow());

    protected override void LoadData()
    {
        guest.SetData((int)Feast.Guest, BaseData.Instance.GetSkinId(OutfitOfGuest(), 0));
        GameObjectUtils.Fill(prizes, [.. Feast.Data.Prizes.Take(prizes.Count)], prizes[0], prizes[0].Node.Parent!, (view, prize) => view.SetData(prize, Record));
        mapLb.text = Feast.TextOf("map", $"{BaseUser.Instance.EnergyUserData.GetEnergy(Feast.Energy)}/{Feast.Data.maxEnergy}");
        bundleBtn.Active = Feast.SellsBundles;
        gift.Node.Active = !Feast.SellsBundles && Feast.Data.Gift != null;
        if (Feast.Data.Gift is { } present)
            gift.SetData(Feast.Present(present));
        LoadBadge();
    }

    protected virtual void LoadBadge()
    {
        badgeMap.UpdateBadge(Record.CanReveiveMap());
        badLevelPass.UpdateBadge(Record.CanReceiveLevelPass());
        badgeExchange.UpdateBadge(Record.CanExchange());
        badgeBundle.UpdateBadge(Record.CanReceiveBundle());
    }

    /// <summary>The skin that the feast sells for the hero that it lends. If it sells none, a type that isn't a skin.</summary>
    ItemType OutfitOfGuest() => Feast.Data.Prizes.Select(prize => prize.gifts[0].ItemType)
        .FirstOrDefault(type => RewardUtils.IsTypeHeroSkin(type) && RewardUtils.GetHeroType(type) == Feast.Guest);
}

/// <summary>A hero or skin worth saving for, and how much of its price the player has.</summary>
public class FeastPrizeUI : Component
{
    public ItemViewUI item = null!;
    public Text nameLb = null!, wearerLb = null!, processLb = null!;
    public Image processImg = null!;
    public Node process = null!, owned = null!;

    /// <summary>Shown if the player lacks the prize and its shelf is locked. They must first buy something on the shelf before it.</summary>
    public Node padlock = null!;

    public void SetData(ShopItemData prize, SeasonalEventData purse)
    {
        var isOwned = !DataUtils.CanBuyBundle(prize, checkChoices: false);
        item.SetData(prize.gifts[0], onClick: null, isShowQuantity: false, canShowInfo: true);
        nameLb.text = LocalizeUtils.GetItemName(prize.gifts[0], isShowQuantity: false);
        wearerLb.text = prize.gifts[0].ItemType == ItemType.Hero ? "" : LocalizeUtils.GetHeroName((int)RewardUtils.GetHeroType(prize.gifts[0].ItemType));
        owned.Active = isOwned;
        process.Active = !isOwned;
        padlock.Active = !isOwned && !purse.IsFloorOpen(prize);
        processLb.text = $"{purse.Currency}/{prize.itemBuyQuantity}";
        processImg.fill = Math.Min(1, (float)purse.Currency / prize.itemBuyQuantity);
    }
}

/// <summary>The New Year's main screen. Has an extra button for the feast's quests.</summary>
public class NewYearPoupScene : FeastHubScene
{
    public BadgeUI badgeQuests = null!;

    public void OnClickQuests() => Open(SceneNameConstants.NEWYEAR_QUEST_SCENE);

    protected override void LoadBadge()
    {
        base.LoadBadge();
        badgeQuests.UpdateBadge(((NewYearEventData)Record).CanReveiveQuest());
    }
}
