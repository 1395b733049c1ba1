namespace Lampway;

/// <summary>How the menus show the heroes, and what the premium edition gives.</summary>
public sealed class HomeScriptableObject
{
    /// <summary>By hero.</summary>
    public List<ContentSkinHeroItem> skins = [];
    public TextFile premiumGifts = null!;

    public IReadOnlyList<BaseItem> PremiumGifts => field ??= CSVReader.ReadItems(premiumGifts);

    public ContentSkinHeroItem? GetSkin(int heroId) => skins.ElementAtOrDefault(heroId);

    /// <summary>The figure that tries on his outfits also poses beside his stats.</summary>
    public ContentSkinHeroItem? GetSplashArt(int heroId) => GetSkin(heroId);
}

/// <summary>One hero as the hero room shows him.</summary>
public sealed class ContentSkinHeroItem
{
    /// <summary>By outfit, as a puppet's skin is named: <c>lucius/frontier</c>.</summary>
    public List<string> assets = [];
    public List<string> attackNames = [];
    [Authored] public string IdleName = AnimationConstants.IDLE_NAME;

    /// <summary>What never rests about him, as a flame; it plays over all that he does.</summary>
    public string mixClip = "";

    /// <summary>One of his attacks, drawn anew each time.</summary>
    public string AttackName => attackNames[World.Current.Looks.Next(attackNames.Count)];

    public string? GetAsset(int skinId) => assets.ElementAtOrDefault(skinId);
}
