namespace Lampway;

// Making better runes of those in the bag: three become one with a star more, and a try may raise one by a level.
// Whoever wears it fights with it as it is from then on.
public partial class RuneData
{
    const float Certain = 100;

    // Fusing

    /// <summary>That rune, and at most two that would go into it: alike in kind and stars, worn by nobody, the lowest levels first.</summary>
    public List<RuneItem> GetListCompose(RuneItem rune) =>
    [
        rune,
        .. Runes.Where(other => other != rune && !other.HasEquip && other.Id == rune.Id && other.Star == rune.Star)
            .Reverse().OrderBy(other => other.Level).Take(ConfigStatics.RUNE_MAX_NUMBER_COMPOSE - 1),
    ];

    /// <summary>What they would become; null for a rune that has all its stars.</summary>
    public static RuneItem? GetComposeResult(RuneItem rune) =>
        rune.Star < LockScene.Instance.LimitMaxStarRune ? new RuneItem(rune.RuneType, rune.Star + 1) : null;

    /// <summary>By the stars of the result; null if there can't be one.</summary>
    public static BaseItem? GetComposePrice(RuneItem rune) =>
        GetComposeResult(rune) is { } result && rune.Kind?.GetComposeSpentItem(result.Star) is { } price ? new(price.Id, Math.Abs(price.Quantity), price.Type) : null;

    /// <summary>
    /// Pays, and fuses the rune with its partners. It keeps its place on whoever wears it, but begins again at level 0.
    /// False if a partner or the price is missing: then nothing changes.
    /// </summary>
    public bool ComposeRune(RuneItem rune)
    {
        var alike = GetListCompose(rune);
        if (!Runes.Contains(rune) || alike.Count < ConfigStatics.RUNE_MAX_NUMBER_COMPOSE || GetComposePrice(rune) is not { } price || !RewardUtils.Pay([price], "rune_compose"))
            return false;

        RemoveRune(alike.Skip(1));
        rune.Star++;
        rune.Level = 0;
        rune.EnhanceRatioBonus = 0;
        KeepWorkOn(rune, EventID.ComposeRune);
        return true;
    }

    // Enhancing

    /// <summary>Percent, with what failed tries have added.</summary>
    public static float GetEnhanceChance(RuneItem rune) => Math.Min((rune.Kind?.GetChanceRate(rune.Level + 1) ?? 0) + rune.EnhanceRatioBonus, Certain);

    /// <summary>Of one try, in up to two currencies. Null at the highest level.</summary>
    public static List<BaseItem>? GetEnhancePrice(RuneItem rune) => rune.Level >= LockScene.Instance.LimitMaxEnhanceRune ? null
        : rune.Kind?.GetEnhanceSpentItem(rune.Star, rune.Level + 1)?.FindAll(cost => cost.Quantity > 0).ConvertAll(cost => new BaseItem(cost));

    /// <summary>Pays for a try and makes it. Null if it can't be made or paid; then nothing changes.</summary>
    public bool? EnhanceRune(RuneItem rune)
    {
        if (!Runes.Contains(rune) || GetEnhancePrice(rune) is not { } price || !RewardUtils.Pay(price, "rune_enhance", $"{rune.Id}"))
            return null;

        var isSuccess = RandomUtils.Range(0, Certain) < GetEnhanceChance(rune);
        rune.Enhance(isSuccess);
        KeepWorkOn(rune, EventID.RuneEnhance);
        return isSuccess;
    }

    void KeepWorkOn(RuneItem rune, EventID work)
    {
        AddStackSaveData();
        EventDispatcher.Instance.PostEvent(work, rune);
        foreach (var heroId in HeroRunes.Where(hero => hero.Value.CheckRuneFromUId(rune.UId)).Select(hero => hero.Key).ToList())
        {
            BaseData.Instance.UpdateCacheHero(heroId);
            EventDispatcher.Instance.PostEvent(EventID.RefreshHeroItem, heroId);
        }
    }
}
