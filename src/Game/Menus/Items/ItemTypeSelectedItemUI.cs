namespace Lampway;

/// <summary>A reward to choose: a placeholder until the player has chosen. Where they can, a click opens the choice, also to change it.</summary>
public class ItemTypeSelectedItemUI : IItemView
{
    public ItemViewUI uiItemSelected = null!;

    /// <summary>`selectGo`: a tick, shown once the player has chosen; `bgrItem`: the placeholder, shown until then.</summary>
    public Node selectGo = null!, bgrItem = null!;

    BaseItem? _slot;
    string _key = "";
    bool _isShowNumber;

    public override void SetData(object data, bool showQuantity, string key)
    {
        _slot = data as BaseItem;
        _isShowNumber = showQuantity;
        _key = key;
        Node.Get<Image>()!.blocksTaps = key != "";   // without a key there is nothing to choose, so clicks go to what lies behind
        if (_slot == null)
            Refuse(data);
        else
            ShowChoice();
    }

    public void OnClickSelect()
    {
        if (_slot == null)
            return;

        // CheckGifts asks only if nothing is chosen, so the old choice is removed first. It comes back if the player doesn't choose again.
        var shop = BaseUser.Instance.ShopData;
        var key = _key;
        var before = shop.GetItemSelected(key);
        shop.ClearItemSelected(key);
        RewardUtils.CheckGifts([_slot], (isChosen, _) =>
        {
            if (!isChosen && before != null)
                shop.SetItemSelected(key, before);
            if (this.Exists() && _key == key)
                ShowChoice();
        }, key);
    }

    void ShowChoice()
    {
        var shop = BaseUser.Instance.ShopData;
        var choice = shop.GetItemSelected(_key);
        if (choice != null && !DataUtils.CheckCanBuyItem(choice, checkChoices: false, _key))   // the player got the item elsewhere after choosing it
        {
            shop.ClearItemSelected(_key);
            choice = null;
        }

        uiItemSelected.Node.Active = selectGo.Active = choice != null;
        bgrItem.Active = choice == null;
        bgrItem.Get<Image>()!.picture = PathUtils.GetChoiceIcon((SpecialItemType)_slot!.Id);
        if (choice != null)
            uiItemSelected.SetData(choice, onClick: null, _isShowNumber);
    }
}
