namespace Lampway;

// What items and rewards are called, and what is said about them.
public static partial class LocalizeUtils
{
    const int NoSkin = -1;

    [Kept] public static string GetItemName(BaseItemData data, bool isShowQuantity) => GetItemName(new BaseItem(data), isShowQuantity);

    public static string GetItemName(BaseItem data, bool isShowQuantity) => isShowQuantity ? $"{NameOf(data)} x{data.Quantity}" : NameOf(data);

    /// <summary>"220 stamps", for the middle of a sentence. Only what things are paid with can be counted so.</summary>
    public static string GetAmount(BaseItem item) => item.ItemType is ItemType.Ruby or ItemType.Topaz or ItemType.RuneKey or ItemType.Mileage or ItemType.StarHell
        || FeastKind.WithCurrency(item.ItemType) != null
            ? GetFormattedText(LocalizeKey.ITEM_AMOUNT_ + item.Type, Math.Abs((long)item.Quantity))
            : GetItemName(item, isShowQuantity: true);

    public static string GetCustomItemName(SpecialItemType id) => id switch
    {
        SpecialItemType.RandomRune3Star => RandomRuneName(stars: 3),
        SpecialItemType.RandomRune4Star => RandomRuneName(stars: 4),
        SpecialItemType.RandomRune5Star => RandomRuneName(stars: 5),
        SpecialItemType.RandomRune6Star => RandomRuneName(stars: 6),
        _ => GetText(LocalizeKey.GetItemNameKey((int)ItemType.CustomItem, (int)id)),
    };

    /// <summary>What an item is good for.</summary>
    public static string GetItemDescription(BaseItem? item) => item switch
    {
        null => "",
        { ItemType: ItemType.UnlockTowerPurple } => GetText($"{LocalizeKey.TOWER_DESCRIPTION}{item.Id}_{PathUtils.UNLOCK_PURPLE_TOWER_LEVEL}"),
        _ when RewardUtils.IsTypeHeroSkin(item.ItemType) => GetText(LocalizeKey.HERO_TAG + HeroOf(item)),
        { ItemType: ItemType.CampaignEnergy or ItemType.Stamina } =>
            GetFormattedText($"{LocalizeKey.ITEM_DESCRIPTION_}{item.Type}_{item.Id}", EnergyUserData.MinutesAPoint),
        _ => GetText($"{LocalizeKey.ITEM_DESCRIPTION_}{item.Type}_{item.Id}"),
    };

    /// <summary>What a power-up does, with the numbers that the player's upgrades have given it.</summary>
    /// <param name="key">Of the texts; each ends in an id.</param>
    public static string DescribePowerUp(string key, int id) =>
        GetFormattedText(key + id, [.. BaseData.Instance.GetLocalData<PowerUpItemData>(LocalDataType.Item, id)!.GetDetails()]);

    /// <summary>A reward as a line of an offer. <paramref name="args"/> fill the places after those that the item fills itself.</summary>
    public static string GetDescription(BaseItem? item, params object[] args)
    {
        if (item == null)
            return "";

        // All skins share the text of the first.
        var type = RewardUtils.IsTypeHeroSkin(item.ItemType) ? (int)ItemType.LuciusSkin : item.Type;
        var kind = item.ItemType == ItemType.CustomItem ? item.Id : 0;
        return GetFormattedText($"{LocalizeKey.REWARD_DETAILS_}{type}_{kind}", [.. DetailsOf(item), .. args]);
    }

    /// <summary>One line for each gift.</summary>
    [Kept] public static string GetDescription(IEnumerable<BaseItem> gifts) => string.Join('\n', gifts.Select(gift => "- " + GetDescription(gift)));

    /// <summary>What the button of a bundle says when it can't be bought again: heroes and skins are owned, all else is sold out.</summary>
    [Kept]
    public static string GetButtonNameReceived(SaleBundleItemData data)
    {
        var isOwned = data.GetRawGiftsItemsData().Exists(gift => gift.ItemType == ItemType.Hero || RewardUtils.IsTypeHeroSkin(gift.ItemType));
        return GetText(isOwned ? LocalizeKey.OWNED : LocalizeKey.SOLD_OUT);
    }

    static string NameOf(BaseItem item) => item.ItemType switch
    {
        ItemType.Ruby => GetText(LocalizeKey.GEM_NAME),
        ItemType.Power => GetPowerUpName(item.Id),
        ItemType.Hero => GetHeroName(item.Id),
        ItemType.Topaz => GetText(LocalizeKey.CRYSTAL_NAME),
        ItemType.Rune => GetRuneName(item.Id),
        ItemType.RuneKey => GetFormattedText(LocalizeKey.RUNE_OPEN_KEY, item.Quantity),
        ItemType.CustomItem => GetCustomItemName((SpecialItemType)item.Id),
        ItemType.Mileage => GetText(LocalizeKey.MILEAGE_NAME),
        ItemType.UnlockTowerPurple => GetTowerName(item.Id, PathUtils.UNLOCK_PURPLE_TOWER_LEVEL),
        ItemType.CampaignEnergy => GetText(LocalizeKey.CAMPAIGN_ENERGY_NAME),
        ItemType.Stamina => GetText(LocalizeKey.NAME_STAMINA),
        ItemType.DailyDungeonTopazEnergy => GetText(LocalizeKey.DAILY_DUNGEON_ENERGY),
        var type when FeastKind.WithEnergy(type) is { } feast => feast.EnergyName,
        var type when FeastKind.WithCurrency(type) is { } feast => GetText(feast.CurrencyKey),
        var type when RewardUtils.IsTypeHeroSkin(type) => SkinNameOf(item),
        _ => GetText(LocalizeKey.GetItemNameKey(item.Type, item.Id)),
    };

    static string SkinNameOf(BaseItem skin)
    {
        var skinId = BaseData.Instance.GetSkinId(skin.ItemType, NoSkin);
        return skinId == NoSkin ? "" : GetHeroSkinName(HeroOf(skin), skinId);
    }

    static int HeroOf(BaseItem skin) => (int)RewardUtils.GetHeroType(skin.ItemType);

    static string RandomRuneName(int stars) => GetFormattedText(LocalizeKey.RUNE_ITEM_NAME + (int)RuneType.Random, stars);

    static object[] DetailsOf(BaseItem item)
    {
        switch (item.ItemType)
        {
            case ItemType.Ruby or ItemType.Topaz or ItemType.RuneKey or ItemType.Mileage:
                return [item.Quantity];
            case ItemType.Hero:
                return [GetHeroName(item.Id)];
            case ItemType.Rune:
                return [item.Quantity, GetRuneName(item.Id), ((item as RuneItem)?.Star ?? 0) + 1];
            case ItemType.CustomItem:
                return DetailsOf((SpecialItemType)item.Id, item.Quantity);
            case ItemType.UnlockTowerPurple:
                return [GetTowerName(item.Id, PathUtils.UNLOCK_PURPLE_TOWER_LEVEL)];
            case ItemType.HeroSelectedSpecial or ItemType.CampaignEnergy:
                return [];
            case var type when RewardUtils.IsTypeHeroSkin(type):
                return [GetHeroSkinName(HeroOf(item), item.Id)];
            default:
                Log.Error($"[Localize] Not implement type: {item.ItemType}");
                return [];
        }
    }

    static object[] DetailsOf(SpecialItemType id, int quantity) => id switch
    {
        SpecialItemType.RandomRune5Star or SpecialItemType.SelectedRune5Star => [quantity, 5],
        SpecialItemType.SelectedRune5StarLevel5 => [quantity, TopRuneStars, "+5"],
        SpecialItemType.SelectedRune5StarLevel10 => [quantity, TopRuneStars, "+10"],
        SpecialItemType.SelectedRune5StarLevel15 => [quantity, TopRuneStars, "+15"],
        _ => [],
    };

    static int TopRuneStars => LockScene.Instance.LimitMaxStarRune + 1;
}
