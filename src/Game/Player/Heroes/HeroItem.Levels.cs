namespace Lampway;

// How he rises: battles bring him experience, and gems buy what is left of a level.
public partial class HeroItem
{
    const string LevelSource = "hero_up_level";

    public bool IsAtHighestLevel => Level >= LockScene.Instance.LimitMaxLevelHero;

    /// <summary>What he has earned since his last level, and how much takes him to the next.</summary>
    public (float Earned, float Needed) LevelProgress
    {
        get
        {
            var begin = StatsUtils.GetExpHeroUpLevel(Level - 1);
            var needed = StatsUtils.GetExpHeroUpLevel(Level) - begin;
            return (Math.Clamp(Exp - begin, 0, needed), needed);
        }
    }

    /// <summary>What the next level costs now: what he has earned towards it takes its share off. Null if none is to be had.</summary>
    public BaseItem? GetLevelPrice()
    {
        if (!IsUnlock || IsAtHighestLevel || BaseData.Instance.GetLocalData<ShopItemData>(LocalDataType.ShopExpHero, Level + 1) is not { } lesson)
            return null;

        var (earned, needed) = LevelProgress;
        return new BaseItem(0, (int)MathF.Round(lesson.price * (1 - earned / needed)), lesson.ItemBuyType);
    }

    /// <summary>Pays for that level, which must be his next, and raises him to it. If that can't be, it does neither; a player who lacks the price is told so.</summary>
    public bool BuyLevel(int level)
    {
        if (level != Level + 1 || GetLevelPrice() is not { } price || !RewardUtils.Buy(price, [new BaseItem(Id, level, ItemType.UpLevelHero)], LevelSource))
            return false;

        EventDispatcher.Instance.PostEvent(EventID.HeroLevelUp, this);
        return true;
    }
}
