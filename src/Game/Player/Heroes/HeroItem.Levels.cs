namespace Lampway;

// How heroes gain levels: battles give experience, and gems pay for what is missing.
public partial class HeroItem
{
    const string LevelSource = "hero_up_level";

    public bool IsAtHighestLevel => Level >= LockScene.Instance.LimitMaxLevelHero;

    /// <summary>The experience since the last level, and how much the next level takes in all.</summary>
    public (float Earned, float Needed) LevelProgress
    {
        get
        {
            var begin = StatsUtils.GetExpHeroUpLevel(Level - 1);
            var needed = StatsUtils.GetExpHeroUpLevel(Level) - begin;
            return (Math.Clamp(Exp - begin, 0, needed), needed);
        }
    }

    /// <summary>The price of the next level, reduced by the experience already earned towards it. Null if there is no level to buy.</summary>
    public BaseItem? GetLevelPrice()
    {
        if (!IsUnlock || IsAtHighestLevel || BaseData.Instance.GetLocalData<ShopItemData>(LocalDataType.ShopExpHero, Level + 1) is not { } lesson)
            return null;

        var (earned, needed) = LevelProgress;
        return new BaseItem(0, (int)MathF.Round(lesson.price * (1 - earned / needed)), lesson.ItemBuyType);
    }

    /// <summary>Buys a level, which must be the hero's next one. If that isn't possible, nothing changes. A player who can't pay is told so.</summary>
    public bool BuyLevel(int level)
    {
        if (level != Level + 1 || GetLevelPrice() is not { } price || !RewardUtils.Buy(price, [new BaseItem(Id, level, ItemType.UpLevelHero)], LevelSource))
            return false;

        EventDispatcher.Instance.PostEvent(EventID.HeroLevelUp, this);
        return true;
    }
}
