namespace Lampway;

/// <summary>The profile of a regular player who has come as far as some map, for whoever begins in the middle of the road.</summary>
public static class UsualPlayer
{
    const int FirstMapOfSpecialists = 5, FirstMapOfTwoStars = 16, LastMap = 20;

    // He wins a new map each day; the days of the first road pay more and more.
    const int GemsOfFirstDay = 185, MoreGemsEachDay = 10;
    const float ShareForNodes = 0.4f, ShareForRunes = 0.2f;   // he buys heroes with the rest

    const int PartySize = 2;   // the heroes who share his runes
    const int RuneStar = 2, RuneLevel = 10;   // three stars, as every big chest has one; from there on every fifth try fails

    /// <summary>By slot. Of the other kinds he wears none.</summary>
    static readonly RuneType[] Runes = [RuneType.Damage, RuneType.Health, RuneType.AttackSpeed, RuneType.Damage, RuneType.Health, RuneType.AttackSpeed];

    static BaseUser User => BaseUser.Instance;
    static Info Info => User.InfoData;

    /// <summary>Fills a new profile. On the first maps of the road he has nothing yet; who comes to a harder one has all stars of those before.</summary>
    public static void GrowUpTo(int map, DifficultyType difficulty = DifficultyType.NORMAL)
    {
        if (map < FirstMapOfSpecialists && difficulty == DifficultyType.NORMAL)
            return;

        foreach (var family in Enum.GetValues<UnlockTowerPurpleType>())
            User.ShopData.SetUnlockTowerPurple(family);

        var gems = GemsUpTo(map, difficulty);
        WinStars(map, difficulty);
        GrowTrees((int)(gems * ShareForNodes));
        TrainHeroes(HeroLevelOn(map, difficulty));
        WearRunes((int)(gems * ShareForRunes));
        BaseData.Instance.UpdateCacheHero(-1);
    }

    /// <summary>Fills a new profile for a battleground of any mode. Where there is only one difficulty, he is still on his first way.</summary>
    public static void ComeTo(Battleground ground, DifficultyType difficulty) =>
        GrowUpTo(PlaceOnRoad(ground), ground.Difficulties.Count > 1 ? difficulty : DifficultyType.NORMAL);

    /// <summary>The map of the campaign whose players come there.</summary>
    public static int PlaceOnRoad(Battleground ground) => ground.Mode switch
    {
        GameMode.TOURNAMENT or GameMode.HERO_TRIAL => 5 + 3 * GamePlayUtils.GetMapDataTournament(ground.MapId),   // 5, 8, 11, 14, 17, 20
        GameMode.DAILY_DUNGEON_TOPAZ => 5 + 5 * ground.MapId,                                                     // 5, 10, 15
        GameMode.HALLOWEEN => 9,
        GameMode.CHRISTMAS => 12,
        GameMode.NEWYEAR => 15,
        _ => ground.MapId,
    };

    static int HeroLevelOn(int map, DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.HELL => 20,
        DifficultyType.NIGHTMARE => 15 + map / 4,
        _ => map < FirstMapOfSpecialists ? 1 : (19 + 7 * map) / 10,   // 5 on map 5, 8 on map 10, 12 on map 15, 15 on map 20
    };

    /// <summary>All that he has earned before he comes to that map.</summary>
    public static int GemsUpTo(int map, DifficultyType difficulty) =>
        LockScene.Instance.InitialGem + Enumerable.Range(0, (int)difficulty * LastMap + map - 1).Sum(day => GemsOfFirstDay + MoreGemsEachDay * Math.Min(day, LastMap - 1));

    static void WinStars(int map, DifficultyType difficulty)
    {
        const int All = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
        foreach (var played in Info.Maps)
        {
            var won = played.Id >= map ? 0 : played.Id < FirstMapOfTwoStars ? All : All - 1;
            played.Star = played.Id == ConfigStatics.MapTutorialId ? All : (int)difficulty * All + won;   // nobody goes back to the prologue
        }
        User.MoneyData.UpdateStar();
    }

    /// <summary>Stars open the nodes; then he buys the cheapest levels first, and none for power-ups, which don't help in every battle.</summary>
    static void GrowTrees(int gems)
    {
        Raise(StarType.HARD, level: 1, ref gems);
        for (var level = 1; level <= ConfigStatics.LimitItemUpgradeLevel; level++)
        {
            Raise(StarType.NORMAL, level, ref gems);
            Raise(StarType.CHALLENGE, level, ref gems);
        }
        UpgradeManager.Instance.ApplyUpgrade();
    }

    /// <summary>Raises all nodes to that level for which he has the stars, until his gems run out.</summary>
    static void Raise(StarType kind, int level, ref int gems)
    {
        foreach (var node in Info.GetNodes(kind))
        {
            if (node.Level != level - 1 || node.Hurdle != UpgradeHurdle.None)
                continue;

            if (gems < node.Price.Quantity)
                return;

            gems -= node.Price.Quantity;
            node.Raise();
        }
    }

    /// <summary>He owns every hero, whoever is chosen.</summary>
    static void TrainHeroes(int level)
    {
        foreach (var hero in Info.Heroes)
        {
            hero.SetLevel(level);
            hero.SetUnlock(true);
            while (hero.UpdatePointSkill() > 0)
                hero.Actives.Concat(hero.Passives).MinBy(skill => skill.level)!.level++;   // of equals the active one first
        }
    }

    /// <summary>Every hero has a copy of those that he would be handed if he were chosen.</summary>
    static void WearRunes(int gems)
    {
        var chest = BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0)!;
        var drawn = LockScene.Instance.InitialRuneKey + gems / (int)chest.price;
        var useful = drawn * Runes.Distinct().Count() / (int)RuneType.None;
        foreach (var hero in Info.GetListHero())
        {
            foreach (var (slot, kind) in Runes.Take(useful / PartySize).Index())
            {
                var rune = new RuneItem(kind, RuneStar, RuneLevel);
                User.Accessories.RuneData.AddRune(rune);
                User.Accessories.RuneData.EquipRune(rune, hero.Id, slot);
            }
        }
    }
}
