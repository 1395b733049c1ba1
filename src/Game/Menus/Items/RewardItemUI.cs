namespace Lampway;

/// <summary>Shows a reward or a price: an icon with a number or, for some kinds such as an unlocked map, a sentence.</summary>
public class RewardItemUI : Component
{
    public Image image = null!;
    public Text lbQuantity = null!;

    /// <summary>The label for rewards that are described by a sentence, such as a hero. If null, everything is shown as an icon with a number.</summary>
    public Text? description;

    /// <summary>A button over the picture that shows the item's description.</summary>
    public ItemInfoButton? info;

    /// <summary>If false, the picture from the template stays.</summary>
    public bool isChangeIcon = true;

    [Kept] public void SetActive(bool isShown) => Node.Active = isShown;

    public void SetData(BaseItemData row) => SetData(new BaseItem(row));

    /// <summary>Shows a reward. Several together are a surprise, shown as a closed crate.</summary>
    [Kept]
    public void SetData(IReadOnlyList<BaseItemData> rows)
    {
        if (rows is [var single])
            SetData(single);
        else
            ShowIcon(BaseData.Instance.GetImageFromResources(PathUtils.PowerItemUnknown()), "1");
    }

    public void SetData(BaseItem item)
    {
        info?.SetData(new BaseItem(item.Id, 0, item.Type));
        if (description != null && SentenceFor(item) is { } sentence)
        {
            description.text = sentence;
            DisplayRewardWithQuantity(false);
        }
        else
        {
            ShowIcon(PathUtils.GetIcon(item, isLarge: true), Count(item.Quantity));
        }
    }

    /// <summary>Shows a reward with this picture instead of its usual one.</summary>
    [Kept] public void SetData(BaseItemData reward, Picture picture) => ShowIcon(picture, Count(reward.Quantity));

    public void DisplayRewardWithQuantity(bool isDisplay)
    {
        image.Node.Active = lbQuantity.Node.Active = isDisplay;
        description?.Node.Active = !isDisplay;
    }

    /// <summary>Writes the quantity without its sign, because prices can be negative.</summary>
    static string Count(int quantity) => $"{Math.Abs((long)quantity)}";

    void ShowIcon(Picture icon, string number)
    {
        if (isChangeIcon)
            image.picture = icon;
        lbQuantity.text = number;
        DisplayRewardWithQuantity(true);
    }

    /// <summary>The sentence for an item. Null if an icon and a number are enough.</summary>
    static string? SentenceFor(BaseItem item)
    {
        return item.ItemType switch
        {
            ItemType.SaleBundle or ItemType.StarterPack or ItemType.ExpertPack => Say(LocalizeKey.REWARD_UNLOCK_BUNDLE, item.Id),
            ItemType.CrystalMineLevel => Say(LocalizeKey.REWARD_LEVEL_UP_CRYSTAL_MINE_TO, item.Quantity),
            ItemType.UpLevelHero => Say(LocalizeKey.REWARD_LEVEL_UP, LocalizeUtils.GetHeroName(item.Id)),
            ItemType.Hero => Say(LocalizeKey.REWARD_UNLOCK, LocalizeUtils.GetHeroName(item.Id)),
            ItemType.UnlockEncylopedia => LocalizeUtils.GetText(LocalizeKey.REWARD_UNLOCK_ENCYCLOPEDIA),
            ItemType.Rune => LocalizeUtils.GetFormattedText(LocalizeKey.REWARD_ADD_RUNE_FORMAT, item.Quantity),
            ItemType.TournamentEnergy or ItemType.DailyDungeonTopazEnergy => LocalizeUtils.GetFormattedText(LocalizeKey.REWARD_ENERGY_FORMAT, item.Quantity),
            ItemType.UnlockMap => Say(LocalizeKey.REWARD_UNLOCK_MAP, item.Id + 1),
            ItemType.UnlockMapTo => Say(LocalizeKey.REWARD_UNLOCK_TO_MAP, item.Id + 1),
            ItemType.RuneResetTimeFree => LocalizeUtils.GetText(LocalizeKey.REWARD_RESET_FREE_RUNE),
            ItemType.RuneClearAll => LocalizeUtils.GetText(LocalizeKey.REWARD_CLEAR_ALL_RUNE),
            ItemType.Invest => LocalizeUtils.GetText(LocalizeKey.REWARD_UNLOCK_INVEST_GIFT),
            ItemType.Vip => Say(LocalizeKey.REWARD_UNLOCK_VIP, item.Quantity),
            ItemType.ResetNewDay => LocalizeUtils.GetText(LocalizeKey.REWARD_RESET_NEW_DAY),
            ItemType.CrystalMineStorage => Say(LocalizeKey.REWARD_FILL_CRYSTAL_MINE, item.Quantity),
            ItemType.ResetBackupRestore => LocalizeUtils.GetText(LocalizeKey.REWARD_RESET_BACKUP_RESTORE_LIMIT),
            ItemType.ClearData => LocalizeUtils.GetText(LocalizeKey.REWARD_CLEAR_DATA),
            ItemType.UnlockTowerPurple => LocalizeUtils.GetText(LocalizeKey.REWARD_UNLOCK_TOWER),
            ItemType.UnlockLog => LocalizeUtils.GetText(LocalizeKey.REWARD_UNLOCK_DEV),
            _ => null,
        };

        static string Say(string key, object what) => LocalizeUtils.GetFormattedText(key, what);
    }
}
