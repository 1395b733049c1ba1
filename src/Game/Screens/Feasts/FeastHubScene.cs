namespace Lampway;

/// <summary>The home of a feast: who leads there, what can be won, and the ways to all of its things.</summary>
public class FeastHubScene : FeastScene
{
    public UISplashArtHero guest = null!;

    /// <summary>The heroes and outfits that the feast's money buys, from the cheapest.</summary>
    public List<FeastPrizeUI> prizes = [];

    /// <summary>The way to the bundles; and the gift of the day, which has its place where nothing else is left of them.</summary>
    public Node bundleBtn = null!;
    public ShopItemUI gift = null!;

    public Text mapLb = null!;
    public BadgeUI badgeMap = null!, badLevelPass = null!, badgeExchange = null!, badgeBundle = null!;

    protected static SceneManager Scenes => SceneManager.Instance;

    /// <summary>Its money comes and goes also behind its back.</summary>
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

    /// <summary>Also when he comes back from one of its things.</summary>
    public override void OnShow()
    {
        LoadData();
        BaseUser.Instance.AnalyticData.AddNumberOpen(Feast.DayKey);
    }

    /// <summary>The battle that he could win next. Nobody is asked for energy that he lacks.</summary>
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

    /// <summary>He wears what the feast sells for him, if anything.</summary>
    ItemType OutfitOfGuest() => Feast.Data.Prizes.Select(prize => prize.gifts[0].ItemType)
        .FirstOrDefault(type => RewardUtils.IsTypeHeroSkin(type) && RewardUtils.GetHeroType(type) == Feast.Guest);
}

/// <summary>Something worth saving for, and how far the player is with it.</summary>
public class FeastPrizeUI : Component
{
    public ItemViewUI item = null!;
    public Text nameLb = null!, wearerLb = null!, processLb = null!;
    public Image processImg = null!;
    public Node process = null!, owned = null!;

    /// <summary>Its shelf has to be opened first, which costs something, too.</summary>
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

/// <summary>It pays above all for quests.</summary>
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
