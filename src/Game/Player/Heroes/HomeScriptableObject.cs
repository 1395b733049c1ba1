namespace Lampway;

/// <summary>How the menus show the heroes, and what the premium edition gives.</summary>
public sealed class HomeScriptableObject
{
    /// <summary>How each hero looks, by the hero's id.</summary>
    public List<ContentSkinHeroItem> skins = [];
    public TextFile premiumGifts = null!;

    public IReadOnlyList<BaseItem> PremiumGifts => field ??= CSVReader.ReadItems(premiumGifts);

    public ContentSkinHeroItem? GetSkin(int heroId) => skins.ElementAtOrDefault(heroId);

    /// <summary>How the hero looks beside their stats, which is the same as when trying on outfits.</summary>
    public ContentSkinHeroItem? GetSplashArt(int heroId) => GetSkin(heroId);
}

/// <summary>How the hero room shows one hero.</summary>
public sealed class ContentSkinHeroItem
{
    /// <summary>The skin of the hero's figure for each outfit, such as <c>lucius/frontier</c>.</summary>
    public List<string> assets = [];
    public List<string> attackNames = [];
    [Authored] public string IdleName = AnimationConstants.IDLE_NAME;

    /// <summary>A clip that always plays on top of the others, such as a flame.</summary>
    public string mixClip = "";

    /// <summary>A random one of the hero's attack clips. Drawn anew each time.</summary>
    public string AttackName => attackNames[World.Current.Looks.Next(attackNames.Count)];

    public string? GetAsset(int skinId) => assets.ElementAtOrDefault(skinId);
}
