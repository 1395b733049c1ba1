namespace Lampway;

/// <summary>The profile of one who has played as far as some map, for whoever begins in the middle of the road.</summary>
public static class UsualPlayer
{
    const int FirstMapOfSpecialists = 5;

    /// <summary>He owns all towers, and has trained his heroes as he would have by then. On the first maps he has nothing yet.</summary>
    public static void GrowUpTo(int map)
    {
        if (map < FirstMapOfSpecialists)
            return;

        var user = BaseUser.Instance;
        foreach (var hero in user.InfoData.Heroes)
        {
            hero.SetLevel(HeroLevelOn(map));
            hero.SetUnlock(true);
            while (hero.UpdatePointSkill() > 0)
                hero.Actives.Concat(hero.Passives).MinBy(skill => skill.level)!.level++;   // of equals the active one first
            BaseData.Instance.UpdateCacheHero(hero.Id);
        }
        foreach (var family in Enum.GetValues<UnlockTowerPurpleType>())
            user.ShopData.SetUnlockTowerPurple(family);
    }

    public static int HeroLevelOn(int map) => map < FirstMapOfSpecialists ? 1 : 1 + map * 4 / 5;
}
