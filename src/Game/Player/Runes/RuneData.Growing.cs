namespace Lampway;

// The improvement of runes: three are fused into one with a star more, or one is enhanced by a level.
public partial class RuneData
{
    const float Certain = 100;

    // Fusing

    /// <summary>The rune, and up to two others to fuse with it: of the same kind and star, worn by nobody, and with the lowest levels.</summary>
    public List<RuneItem> GetListCompose(RuneItem rune) =>
    [
        rune,
        .. Runes.Where(other => other != rune && !other.HasEquip && other.Id == rune.Id && other.Star == rune.Star)
            .Reverse().OrderBy(other => other.Level).Take(ConfigStatics.RUNE_MAX_NUMBER_COMPOSE - 1),
    ];

    /// <summary>The rune that fusing would give; null if the rune has the highest star already.</summary>
    public static RuneItem? GetComposeResult(RuneItem rune) =>
        rune.Star < LockScene.Instance.LimitMaxStarRune ? new RuneItem(rune.RuneType, rune.Star + 1) : null;

    /// <summary>The price of fusing, which depends on the result's stars. Null if the rune has the highest star already.</summary>
    public static BaseItem? GetComposePrice(RuneItem rune) =>
        GetComposeResult(rune) is { } result && rune.Kind?.GetComposeSpentItem(result.Star) is { } price ? new(price.Id, Math.Abs(price.Quantity), price.Type) : null;

    /// <summary>
    /// Fuses the rune with two others, for a price. It gains a star and keeps its wearer, but its level is 0 again. False if that isn't possible or
    /// the player can't pay.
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

    /// <summary>The chance in percent that the next attempt to enhance the rune succeeds, including what failed attempts have added.</summary>
    public static float GetEnhanceChance(RuneItem rune) => Math.Min((rune.Kind?.GetChanceRate(rune.Level + 1) ?? 0) + rune.EnhanceRatioBonus, Certain);

    /// <summary>The price of one attempt, in one or two currencies. Null at the highest level.</summary>
    public static List<BaseItem>? GetEnhancePrice(RuneItem rune) => rune.Level >= LockScene.Instance.LimitMaxEnhanceRune ? null
        : rune.Kind?.GetEnhanceSpentItem(rune.Star, rune.Level + 1)?.FindAll(cost => cost.Quantity > 0).ConvertAll(cost => new BaseItem(cost));

    /// <summary>Pays for one attempt to enhance the rune. True if it succeeds; null if it isn't possible or the player can't pay.</summary>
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
