namespace Lampway;

// How a hero joins whom the player hasn't got yet.
public partial class HeroItem
{
    /// <summary>Of the player's best hero: where such heroes fight, the first battle takes a newcomer several levels up.</summary>
    const int LevelFarAhead = 5;

    /// <summary>Whoever joins now looks weak beside the others, and the player should know that it won't last.</summary>
    public static bool BeginsFarBehind => BaseUser.Instance.InfoData.GetListHero().Exists(hero => hero is { IsUnlock: true, Level: >= LevelFarAhead });

    public ShopUnlockHeroItemData? JoiningOffer => BaseData.Instance.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockHero, Id);

    /// <summary>What he joins for; null for one who takes no currency of the game.</summary>
    public BaseItem? JoiningPrice => JoiningOffer?.GetSpentItem() is { Quantity: > 0 } price ? price : null;

    /// <summary>The map that the player must win before that price counts; null if nothing is in the way.</summary>
    public int? MapToWinFirst =>
        JoiningOffer is { MapUnlockId: >= 0 and var map } && BaseUser.Instance.InfoData.GetMap(map) is { IsPassMap: false } ? map : null;

    /// <summary>The player may have him now, if he can pay.</summary>
    public bool IsReadyToJoin => !IsUnlock && ((JoiningPrice != null && MapToWinFirst == null) || ShopService.Instance.IsForSale(JoiningOffer));

    /// <summary>Takes his price, and he is the player's; or nothing changes, and the player is told why.</summary>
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
