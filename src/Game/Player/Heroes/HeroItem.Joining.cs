namespace Lampway;

// How the player gets new heroes.
public partial class HeroItem
{
    /// <summary>From this level of the player's best hero on, a new one begins far behind, but catches up within a few battles.</summary>
    const int LevelFarAhead = 5;

    /// <summary>True if a hero who joins now starts far below the others. The player is then told that this won't last.</summary>
    public static bool BeginsFarBehind => BaseUser.Instance.InfoData.GetListHero().Exists(hero => hero is { IsUnlock: true, Level: >= LevelFarAhead });

    public ShopUnlockHeroItemData? JoiningOffer => BaseData.Instance.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockHero, Id);

    /// <summary>The hero's price; null if the hero isn't sold for a currency of the game.</summary>
    public BaseItem? JoiningPrice => JoiningOffer?.GetSpentItem() is { Quantity: > 0 } price ? price : null;

    /// <summary>The map that the player must win before they can buy the hero; null if there is none.</summary>
    public int? MapToWinFirst =>
        JoiningOffer is { MapUnlockId: >= 0 and var map } && BaseUser.Instance.InfoData.GetMap(map) is { IsPassMap: false } ? map : null;

    /// <summary>True if the player could buy the hero now, provided that they can pay.</summary>
    public bool IsReadyToJoin => !IsUnlock && ((JoiningPrice != null && MapToWinFirst == null) || ShopService.Instance.IsForSale(JoiningOffer));

    /// <summary>Buys the hero. If that isn't possible, nothing changes, and the player is told why.</summary>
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
