namespace Lampway;

/// <summary>What the game knows about rewards.</summary>
public static partial class RewardUtils
{
    public static bool IsTypeHeroSkin(ItemType type) => IsNamedAfter(type, "skin") && !IsNamedAfter(type, "shop");

    /// <summary>The hero who wears that skin.</summary>
    public static HeroType GetHeroType(ItemType type)
    {
        if (!IsTypeHeroSkin(type))
        {
            Log.Error($"[Reward] Skin type not found: {type}");
            return HeroType.None;
        }

        var hero = Enum.GetValues<HeroType>().FirstOrDefault(hero => IsNamedAfter(type, hero.ToString()), HeroType.None);
        if (hero == HeroType.None)
            Log.Error($"Hero not implement: {type}");
        return hero;
    }

    static bool IsNamedAfter(ItemType type, string word) => type.ToString().Contains(word, StringComparison.OrdinalIgnoreCase);
}
