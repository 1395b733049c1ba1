namespace Lampway;

// A hero's joining: what the hero costs, which map the player must win first, and the purchase.
public partial class HeroItem
{
    /// <summary>If the player's best hero has at least this level, a new hero counts as far behind.</summary>
    const int LevelFarAhead = 5;

    /// <summary>True if a hero who joins now starts far below the player's best one. Some offers then say that newcomers catch up fast.</summary>
    public static bool BeginsFarBehind => BaseUser.Instance.InfoData.GetListHero().Exists(hero => hero is { IsUnlock: true, Level: >= LevelFarAhead });

    public ShopUnlockHeroItemData? JoiningOffer => BaseData.Instance.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockHero, Id);

    /// <summary>What the hero costs in gems; null if gems can't buy the hero.</summary>
    public BaseItem? JoiningPrice => JoiningOffer?.GetSpentItem() is { Quantity: > 0 } price ? price : null;

    /// <summary>The map that the player must still win to buy the hero for <see cref="JoiningPrice"/>; null if there is none.</summary>
    public int? MapToWinFirst =>
        JoiningOffer is { MapUnlockId: >= 0 and var map } && BaseUser.Instance.InfoData.GetMap(map) is { IsPassMap: false } ? map : null;

    /// <summary>True if the hero isn't owned yet and is now for sale, for gems or money. How much the player has doesn't matter.</summary>
    public bool IsReadyToJoin => !IsUnlock && ((JoiningPrice != null && MapToWinFirst == null) || ShopService.Instance.IsForSale(JoiningOffer));

    /// <summary>Buys a hero who has a <see cref="JoiningPrice"/>. If that isn't possible, nothing changes, and the player is told why.</summary>
    public bool Join()
    {
        if (MapToWinFirst != null)
        {
            TellWhatToWin();
            return false;
        }
        if (JoiningPrice is not { } price || !RewardUtils.Buy(price, [JoiningOffer!.GetGiftItem()], AnalyticsConstants.HERO_UNLOCK, $"{Id}"))
            return false;

        BaseData.Instance.UpdateCacheHero(Id);
        BaseUser.Instance.AutoSaveToCloud($"[Hero] Hero unlock: {Id}");
        return true;
    }

    public void TellWhatToWin() => PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.BEAT_MAP_TO_UNLOCK, MapToWinFirst!));
}
