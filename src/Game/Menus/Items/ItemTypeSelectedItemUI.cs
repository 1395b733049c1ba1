namespace Lampway;

/// <summary>A reward that the player chooses himself: the slot is empty until he has, and a tap lets him choose again.</summary>
public class ItemTypeSelectedItemUI : IItemView
{
    public ItemViewUI uiItemSelected = null!;

    /// <summary>Shown with the choice, and in its place.</summary>
    public Node selectGo = null!, bgrItem = null!;

    BaseItem? _slot;
    string _key = "";
    bool _isShowNumber;

    public override void SetData(object data, bool showQuantity, string key)
    {
        _slot = data as BaseItem;
        _isShowNumber = showQuantity;
        _key = key;
        Node.Get<Image>()!.blocksTaps = key != "";   // where nothing can be chosen, the tap is for what lies behind
        if (_slot == null)
            Refuse(data);
        else
            ShowChoice();
    }

    public void OnClickSelect()
    {
        if (_slot == null)
            return;

        // The service asks only for what hasn't been chosen; until he has chosen anew, his old choice is kept here.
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
        if (choice != null && !DataUtils.CheckCanBuyItem(choice, checkChoices: false, _key))   // he has come by it in another way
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
