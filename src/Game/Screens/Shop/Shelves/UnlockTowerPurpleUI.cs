namespace Lampway;

/// <summary>A purple tower (the third specialisation of a family) in the shop. The player needs enough stars for it, or pays real money.</summary>
public class UnlockTowerPurpleUI : ShopItemUI
{
    /// <summary>The button with the price in real money. The other button, `price`, shows how many stars are needed. They aren't spent.</summary>
    public PriceButton purchase = null!;

    public override void SetData(ShopOffer offer)
    {
        base.SetData(offer);
        if (LastMapWithout(offer.Data.Id) is > 0 and var map)
            lbDetails!.text += '\n' + LocalizeUtils.GetFormattedText(LocalizeKey.TOWER_AFTER_MAP, map);
    }

    public void OnClickBtnPurchase() => BuyForMoney();

    public void OnClickBtnDescription() => SceneManager.Instance.PopUpOnce(SceneNameConstants.NotifyUnlockTowerPurpleScene, (UnlockTowerPurpleType)Offer!.Data.Id);

    protected override void ShowPrice(bool canBuy)
    {
        price.Show(Offer!.Data.GetSpentItem());
        purchase.Node.Active = canBuy && ShopService.Instance.IsForSale(Offer.Data);
        purchase.Show(Offer.Data);
    }

    /// <summary>Shows the gift popup and, once that closes, what the tower can do.</summary>
    protected override void ShowBought(List<BaseItem> goods) => PopUpUtils.ShowGiftPopup(goods, deactive: OnClickBtnDescription);

    /// <summary>The last map, among those still to be won, on which the family's purple tower can't be built. 0 if there is none.</summary>
    static int LastMapWithout(int family) => new Battleground(GameMode.CAMPAIGN, User.InfoData.GetMapIdCurrent() + 1)
        .LastToLock(BaseData.Instance.GetPrefabData<BaseTower>(PrefabDataType.Archer + family, PathUtils.UNLOCK_PURPLE_TOWER_LEVEL)!.Info);
}

/// <summary>Shows a purple tower (the third specialisation of a family) in action, and its skills, even before the player has it.</summary>
public class NotifyUnlockTowerPurpleScene : SceneController
{
    public Text towerNameLb = null!, towerDescriptionLb = null!, toLearn = null!, skills = null!;
    public TowerModel model = null!;

    public override object? Sample => UnlockTowerPurpleType.Archer;

    public override void OnSet(object? data)
    {
        var family = (int)(UnlockTowerPurpleType)data!;
        var row = PathUtils.UNLOCK_PURPLE_TOWER_LEVEL;
        var tower = BaseData.Instance.GetPrefabData<BaseTower>(PrefabDataType.Archer + family, row)!;
        towerNameLb.text = LocalizeUtils.GetTowerName(family, row);
        towerDescriptionLb.key = $"{LocalizeKey.TOWER_DESCRIPTION}{family}_{row}";
        toLearn.key = $"tower/tower_skill_unlock_details_{family}_{row}";
        skills.text = string.Join("\n\n", SkillsOf(tower));
        model.Show(tower.myLook!.animator.Node);
    }

    /// <summary>The skills with their descriptions, which contain the values of all levels: "30/60/90".</summary>
    static IEnumerable<string> SkillsOf(BaseTower tower) => tower.mySkills.Select((tracker, index) =>
    {
        var key = $"{tower.id}_{tower.GetTowerId()}_{index}";
        var values = tracker.skill.GetUnlockDetails();
        return $"<b>{LocalizeUtils.GetText(LocalizeKey.TOWER_SKILL_NAME + key)}</b>  " + LocalizeUtils.GetFormattedText(LocalizeKey.TOWER_SKILL_DETAILS + key,
            values.param0, values.param1, values.param2, values.param3, values.param4, values.param5);
    });
}
