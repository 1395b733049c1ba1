namespace Lampway;

/// <summary>How the menus show the heroes, and what the premium edition gives.</summary>
public sealed class HomeScriptableObject
{
    /// <summary>How menus show each hero. The index is the hero's id.</summary>
    public List<ContentSkinHeroItem> skins = [];
    public TextFile premiumGifts = null!;

    public IReadOnlyList<BaseItem> PremiumGifts => field ??= CSVReader.ReadItems(premiumGifts);

    public ContentSkinHeroItem? GetSkin(int heroId) => skins.ElementAtOrDefault(heroId);

    /// <summary>How menus show the hero's figure; null if there is no such hero.</summary>
    public ContentSkinHeroItem? GetSplashArt(int heroId) => GetSkin(heroId);
}

/// <summary>The figure that menus show for one hero: its skin for each outfit, and its clips.</summary>
public sealed class ContentSkinHeroItem
{
    /// <summary>The name of the figure's skin for each outfit, such as <c>heroes/lucius/frontier</c>.</summary>
    public List<string> assets = [];
    public List<string> attackNames = [];
    [Authored] public string IdleName = AnimationConstants.IDLE_NAME;

    /// <summary>A clip that is repeated on top of the others, such as a flame. Empty if there is none.</summary>
    public string mixClip = "";

    /// <summary>A random one of the hero's attack clips. Drawn anew each time.</summary>
    public string AttackName => attackNames[World.Current.Looks.Next(attackNames.Count)];

    public string? GetAsset(int skinId) => assets.ElementAtOrDefault(skinId);
}
