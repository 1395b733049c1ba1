namespace Lampway;

/// <summary>Shows an item's name and description.</summary>
public class ItemInfoScene : SceneController
{
    public ItemViewUI itemView = null!;
    public Text nameTxt = null!, descriptionTxt = null!;

    public override object? Sample => new BaseItem((int)PowerType.Sol, 1, ItemType.Power);

    public override void OnSet(object? data)
    {
        if (data is not BaseItem item)
            return;

        // The texts of currencies have the id 0, whatever id a table gave the item.
        if (item.ItemType is ItemType.Ruby or ItemType.Topaz or ItemType.RuneKey or ItemType.Mileage or ItemType.CampaignEnergy or ItemType.Stamina)
            item = new BaseItem(0, item.Quantity, item.ItemType);

        itemView.SetData(item, onClick: null, isShowQuantity: false);
        nameTxt.text = LocalizeUtils.GetItemName(item, isShowQuantity: false);
        descriptionTxt.text = string.Join('\n', [LocalizeUtils.GetItemDescription(item), .. GainsOf(item)]);
    }

    /// <summary>Lists the stats that a skin adds to its hero. Empty for other items.</summary>
    static IEnumerable<string> GainsOf(BaseItem item)
    {
        if (!RewardUtils.IsTypeHeroSkin(item.ItemType))
            return [];

        var outfit = BaseData.Instance.GetHeroSkinData((int)RewardUtils.GetHeroType(item.ItemType), BaseData.Instance.GetSkinId(item.ItemType, item.Id));
        return (outfit?.GetBonusStats() ?? []).Select(gain => LocalizeUtils.Pair(LocalizeUtils.GetStatName(gain.Type), $"{gain}"));
    }
}
