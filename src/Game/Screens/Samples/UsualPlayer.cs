namespace Lampway;

/// <summary>
/// The profile of a regular player who has come as far as some map, for whoever begins in the middle of the road. He has earned what whole lives
/// earn by then (<c>./balance life</c>), and has grown by the same rules.
/// </summary>
public static class UsualPlayer
{
    const int FirstMapOfTwoStars = 16, LastMap = 20;

    // He wins two new maps a day; the first road pays more and more.
    const int GemsOfFirstMap = 135, MoreGemsEachMap = 7;

    const int RuneStar = 2, RuneLevel = 10, MapsForARune = 7;   // three stars

    /// <summary>By slot. Of the other kinds he wears none.</summary>
    static readonly ImmutableArray<RuneType> Runes = [RuneType.Damage, RuneType.Health, RuneType.AttackSpeed, RuneType.Damage, RuneType.Health, RuneType.AttackSpeed];

    static BaseUser User => BaseUser.Instance;
    static Info Info => User.InfoData;

    /// <summary>Fills a new profile. Who comes to a harder road has all stars of those before.</summary>
    public static void GrowUpTo(int map, DifficultyType difficulty = DifficultyType.NORMAL)
    {
        WinStars(map, difficulty);
        UnlockTowers();
        TrainHeroes(HeroLevelOn(map, difficulty));
        SpendGems(GemsUpTo(map, difficulty));
        WearRunes(MapsBefore(map, difficulty));
        BaseData.Instance.UpdateCacheHero();
    }

    /// <summary>Fills a new profile for a battleground of any mode. Outside the campaign he is still on his first way, however hard it gets there.</summary>
    public static void ComeTo(Battleground ground, DifficultyType difficulty) =>
        GrowUpTo(PlaceOnRoad(ground, difficulty), GameStatic.IsCampaignMode(ground.Mode) ? difficulty : DifficultyType.NORMAL);

    /// <summary>The map of the campaign whose players come there.</summary>
    public static int PlaceOnRoad(Battleground ground, DifficultyType difficulty) => ground.Mode switch
    {
        GameMode.TOURNAMENT or GameMode.HERO_TRIAL => 5 + 3 * GamePlayUtils.GetMapDataTournament(ground.MapId),   // 5, 8, 11, 14, 17, 20
        GameMode.DAILY_DUNGEON_TOPAZ => 5 + 5 * ground.MapId,                                                     // 5, 10, 15
        _ => FeastKind.Of(ground.Mode)?.Data.likeMaps[(int)difficulty] ?? ground.MapId,
    };

    /// <summary>All that he has earned before he comes to that map.</summary>
    public static int GemsUpTo(int map, DifficultyType difficulty) =>
        LockScene.Instance.InitialGem + Enumerable.Range(0, MapsBefore(map, difficulty)).Sum(won => GemsOfFirstMap + MoreGemsEachMap * Math.Min(won, LastMap - 1));

    /// <summary>But for the prologue.</summary>
    static int MapsBefore(int map, DifficultyType difficulty) => (int)difficulty * LastMap + Math.Max(map - 1, 0);

    static int HeroLevelOn(int map, DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.HELL => 20,
        DifficultyType.NIGHTMARE => 18 + map / 8,
        _ => 1 + 3 * map / 4,   // 4 on map 5, 8 on map 10, 12 on map 15, 16 on map 20
    };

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

    /// <summary>The third specialisation of a family opens with stars won on hell.</summary>
    static void UnlockTowers()
    {
        foreach (var offer in BaseData.Instance.RowsOf<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower).Where(offer => User.MoneyData.HellStar >= offer.price))
            User.ShopData.SetUnlockTowerPurple(offer.GetUnlockTowerPurpleType());
    }

    /// <summary>Those for runes have gone into chests.</summary>
    static void SpendGems(int gems)
    {
        var savings = new Savings();
        User.MoneyData.Ruby = gems;
        savings.Spend(gems);
        User.MoneyData.Ruby -= (int)savings.ForRunes;
    }

    /// <summary>Also those whom he doesn't own: whoever tries one of them wants to see him as he would be by then.</summary>
    static void TrainHeroes(int level)
    {
        foreach (var hero in Info.Heroes)
        {
            var isOwned = hero.IsUnlock;
            hero.SetLevel(level);
            hero.Exp = StatsUtils.GetExpHeroUpLevel(level - 1);
            hero.SetUnlock(true);
            Savings.TrainSkills(hero);
            hero.SetUnlock(isOwned);
        }
    }

    /// <summary>Every hero has a copy of those that he would be handed if he were chosen.</summary>
    static void WearRunes(int mapsWon)
    {
        foreach (var hero in Info.GetListHero())
        {
            foreach (var (slot, kind) in Runes.Take(1 + mapsWon / MapsForARune).Index())
            {
                var rune = new RuneItem(kind, RuneStar, RuneLevel);
                User.Accessories.RuneData.AddRune(rune);
                User.Accessories.RuneData.EquipRune(rune, hero.Id, slot);
            }
        }
    }
}
