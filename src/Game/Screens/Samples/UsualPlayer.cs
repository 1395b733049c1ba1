namespace Lampway;

/// <summary>
/// Fills the profile of a regular player who has come to a certain map, so that the game can be opened in the middle of the campaign. Earnings are
/// those of simulated careers (<c>./balance life</c>), and spending follows <see cref="Savings"/>.
/// </summary>
public static class UsualPlayer
{
    const int FirstMapOfTwoStars = 16, LastMap = 20;

    const int GemsOfFirstMap = 135;   // gems that a sample profile has earned by map 2, like a regular player who wins two new maps a day
    const int MoreGemsEachMap = 7;    // how many more gems each further map brings, up to the last of normal difficulty

    const int RuneStar = 2;           // the stars of the heroes' runes, counted from 0
    const int RuneLevel = 10;
    const int MapsForARune = 7;       // how many maps the player must win before each hero wears one rune more

    /// <summary>The kinds of runes that each hero wears, by slot. Until the player has won enough maps, only the first of them.</summary>
    static readonly ImmutableArray<RuneType> Runes = [RuneType.Damage, RuneType.Health, RuneType.AttackSpeed, RuneType.Damage, RuneType.Health, RuneType.AttackSpeed];

    static BaseUser User => BaseUser.Instance;
    static Info Info => User.InfoData;

    /// <summary>Fills a new profile as if the player had just come to this map. At a higher difficulty, they have all stars of lower ones.</summary>
    public static void GrowUpTo(int map, DifficultyType difficulty = DifficultyType.NORMAL)
    {
        WinStars(map, difficulty);
        UnlockTowers();
        TrainHeroes(HeroLevelOn(map, difficulty));
        SpendGems(GemsUpTo(map, difficulty));
        WearRunes(MapsBefore(map, difficulty));
        BaseData.Instance.UpdateCacheHero();
    }

    /// <summary>Fills a new profile for any battleground. Outside the campaign, the player has only played at normal difficulty so far.</summary>
    public static void ComeTo(Battleground ground, DifficultyType difficulty) =>
        GrowUpTo(PlaceOnRoad(ground, difficulty), GameStatic.IsCampaignMode(ground.Mode) ? difficulty : DifficultyType.NORMAL);

    /// <summary>The campaign map that players have usually reached when they are ready for this battleground.</summary>
    public static int PlaceOnRoad(Battleground ground, DifficultyType difficulty) => ground.Mode switch
    {
        GameMode.TOURNAMENT or GameMode.HERO_TRIAL => Math.Min(5 + 5 * GamePlayUtils.GetMapDataTournament(ground.MapId), LastMap),   // 5, 10, 15, 20, 20, 20
        GameMode.DAILY_DUNGEON_TOPAZ => 5 + 5 * ground.MapId,                                                                        // 5, 10, 15
        _ => FeastKind.Of(ground.Mode)?.Data.likeMaps[(int)difficulty] ?? ground.MapId,
    };

    /// <summary>All gems that the player has got before they come to this map, with those that they began with.</summary>
    public static int GemsUpTo(int map, DifficultyType difficulty) =>
        LockScene.Instance.InitialGem + Enumerable.Range(0, MapsBefore(map, difficulty)).Sum(won => GemsOfFirstMap + MoreGemsEachMap * Math.Min(won, LastMap - 1));

    /// <summary>How many victories the player has before this map, without the prologue.</summary>
    static int MapsBefore(int map, DifficultyType difficulty) => (int)difficulty * LastMap + Math.Max(map - 1, 0);

    static int HeroLevelOn(int map, DifficultyType difficulty) => difficulty switch
    {
        DifficultyType.HELL => 20,
        DifficultyType.NIGHTMARE => 18 + map / 8,
        _ => 1 + 3 * map / 4,   // level 4 on map 5, 8 on map 10, 12 on map 15, 16 on map 20
    };

    static void WinStars(int map, DifficultyType difficulty)
    {
        const int All = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
        foreach (var played in Info.Maps)
        {
            var won = played.Id >= map ? 0 : played.Id < FirstMapOfTwoStars ? All : All - 1;
            played.Star = played.Id == ConfigStatics.MapTutorialId ? All : (int)difficulty * All + won;   // nobody repeats the prologue at a higher difficulty
        }
        User.MoneyData.UpdateStar();
    }

    /// <summary>Unlocks the third specialisation of each tower family for which the player has enough stars of the highest difficulty.</summary>
    static void UnlockTowers()
    {
        foreach (var offer in BaseData.Instance.RowsOf<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower).Where(offer => User.MoneyData.HellStar >= offer.price))
            User.ShopData.SetUnlockTowerPurple(offer.GetUnlockTowerPurpleType());
    }

    /// <summary>Gives the player these gems, and buys upgrades and heroes with them. Those saved for runes count as spent on chests.</summary>
    static void SpendGems(int gems)
    {
        var savings = new Savings();
        User.MoneyData.Ruby = gems;
        savings.Spend(gems);
        User.MoneyData.Ruby -= (int)savings.ForRunes;
    }

    /// <summary>Sets levels and skills of all heroes, even those that the player doesn't own: testers can take any hero into a battle.</summary>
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

    /// <summary>Gives each hero copies of the same runes. How many depends on the maps won.</summary>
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
