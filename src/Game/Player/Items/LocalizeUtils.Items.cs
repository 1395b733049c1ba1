namespace Lampway;

// The names and descriptions of items and rewards.
public static partial class LocalizeUtils
{
    const int NoSkin = -1;

    [Kept] public static string GetItemName(BaseItemData data, bool isShowQuantity) => GetItemName(new BaseItem(data), isShowQuantity);

    public static string GetItemName(BaseItem data, bool isShowQuantity) => isShowQuantity ? $"{NameOf(data)} x{data.Quantity}" : NameOf(data);

    /// <summary>An amount for the middle of a sentence, such as "220 stamps". Items without such a text get their name and quantity.</summary>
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

    /// <summary>An item's description or, for an outfit, the nickname of its hero. Empty for null.</summary>
    public static string GetItemDescription(BaseItem? item) => item switch
    {
        null => "",
        { ItemType: ItemType.UnlockTowerPurple } => GetText($"{LocalizeKey.TOWER_DESCRIPTION}{item.Id}_{PathUtils.UNLOCK_PURPLE_TOWER_LEVEL}"),
        _ when RewardUtils.IsTypeHeroSkin(item.ItemType) => GetText(LocalizeKey.HERO_TAG + HeroOf(item)),
        { ItemType: ItemType.CampaignEnergy or ItemType.Stamina } =>
            GetFormattedText($"{LocalizeKey.ITEM_DESCRIPTION_}{item.Type}_{item.Id}", EnergyUserData.MinutesAPoint),
        _ => GetText($"{LocalizeKey.ITEM_DESCRIPTION_}{item.Type}_{item.Id}"),
    };

    /// <summary>Describes what a power-up does, with the numbers that result from the player's upgrades.</summary>
    /// <param name="key">The beginning of the text's key, which ends with the id.</param>
    public static string DescribePowerUp(string key, int id) =>
        GetFormattedText(key + id, [.. BaseData.Instance.GetLocalData<PowerUpItemData>(LocalDataType.Item, id)!.GetDetails()]);

    /// <summary>A reward as one line, such as "Gems: 50". <paramref name="args"/> fill the placeholders after the item's own values.</summary>
    public static string GetDescription(BaseItem? item, params object[] args)
    {
        if (item == null)
            return "";

        // All outfits share the text of the first one.
        var type = RewardUtils.IsTypeHeroSkin(item.ItemType) ? (int)ItemType.LuciusSkin : item.Type;
        var kind = item.ItemType == ItemType.CustomItem ? item.Id : 0;
        return GetFormattedText($"{LocalizeKey.REWARD_DETAILS_}{type}_{kind}", [.. DetailsOf(item), .. args]);
    }

    /// <summary>Describes the gifts, one line for each.</summary>
    [Kept] public static string GetDescription(IEnumerable<BaseItem> gifts) => string.Join('\n', gifts.Select(gift => "- " + GetDescription(gift)));

    /// <summary>The button's text for a bundle that can't be bought again: "owned" if it has a hero or an outfit, else "sold out".</summary>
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
        ItemType.Invest => GetText(LocalizeKey.INVEST_NAME),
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
