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

    /// <summary>The map of the campaign whose player comes to that battleground.</summary>
    public static int PlaceOnRoad(GameMode mode, int mapId) => mode switch
    {
        GameMode.DAILY_DUNGEON_TOPAZ => 5 * (mapId + 1),
        GameMode.HALLOWEEN => 9,
        GameMode.CHRISTMAS => 12,
        GameMode.NEWYEAR => 15,
        GameMode.TOURNAMENT or GameMode.HERO_TRIAL => 5 + 3 * GamePlayUtils.GetMapDataTournament(mapId),
        _ => mapId,
    };

    public static int HeroLevelOn(int map) => map < FirstMapOfSpecialists ? 1 : 1 + map * 4 / 5;
}
