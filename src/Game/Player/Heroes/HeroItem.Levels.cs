namespace Lampway;

// How heroes gain levels: battles give experience, and gems pay for what is missing.
public partial class HeroItem
{
    const string LevelSource = "hero_up_level";

    public bool IsAtHighestLevel => Level >= LockScene.Instance.LimitMaxLevelHero;

    /// <summary>Earned: the hero's experience since they reached their level. Needed: what the whole way to the next level takes.</summary>
    public (float Earned, float Needed) LevelProgress
    {
        get
        {
            var begin = StatsUtils.GetExpHeroUpLevel(Level - 1);
            var needed = StatsUtils.GetExpHeroUpLevel(Level) - begin;
            return (Math.Clamp(Exp - begin, 0, needed), needed);
        }
    }

    /// <summary>The price of the next level, reduced by experience already earned. Null at the highest level, or if the hero isn't owned.</summary>
    public BaseItem? GetLevelPrice()
    {
        if (!IsUnlock || IsAtHighestLevel || BaseData.Instance.GetLocalData<ShopItemData>(LocalDataType.ShopExpHero, Level + 1) is not { } lesson)
            return null;

        var (earned, needed) = LevelProgress;
        return new BaseItem(0, (int)MathF.Round(lesson.price * (1 - earned / needed)), lesson.ItemBuyType);
    }

    /// <summary>Buys a level, which must be the hero's next one. False, and nothing changes, if that isn't possible.</summary>
    public bool BuyLevel(int level)
    {
        if (level != Level + 1 || GetLevelPrice() is not { } price || !RewardUtils.Buy(price, [new BaseItem(Id, level, ItemType.UpLevelHero)], LevelSource))
            return false;

        EventDispatcher.Instance.PostEvent(EventID.HeroLevelUp, this);
        return true;
    }
}
