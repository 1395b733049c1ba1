namespace Lampway;

/// <summary>One reward or price: an icon with a number, or a sentence for what can't be counted.</summary>
public class RewardItemUI : Component
{
    public Image image = null!;
    public Text lbQuantity = null!;

    /// <summary>A line without it only ever shows icon and number.</summary>
    public Text? description;

    /// <summary>What lies over the picture, and tells more about the item.</summary>
    public ItemInfoButton? info;

    /// <summary>If not, it keeps the picture that it was drawn with.</summary>
    public bool isChangeIcon = true;

    [Kept] public void SetActive(bool isShown) => Node.Active = isShown;

    public void SetData(BaseItemData row) => SetData(new BaseItem(row));

    /// <summary>Several are a surprise: a closed crate.</summary>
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

    /// <summary>A reward with a picture of its own, as those of a season.</summary>
    [Kept] public void SetData(BaseItemData reward, Picture picture) => ShowIcon(picture, Count(reward.Quantity));

    public void DisplayRewardWithQuantity(bool isDisplay)
    {
        image.Node.Active = lbQuantity.Node.Active = isDisplay;
        description?.Node.Active = !isDisplay;
    }

    /// <summary>A price is negative.</summary>
    static string Count(int quantity) => $"{Math.Abs((long)quantity)}";

    void ShowIcon(Picture icon, string number)
    {
        if (isChangeIcon)
            image.picture = icon;
        lbQuantity.text = number;
        DisplayRewardWithQuantity(true);
    }

    /// <summary>Null for what an icon and a number can tell.</summary>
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
