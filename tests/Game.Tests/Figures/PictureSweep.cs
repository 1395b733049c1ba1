/*
 * Builds picture names through the same path functions that take ids, and compares them with the
 * names of the pictures in the content files. The ids come from counts in the configuration, from
 * enums and from design tables, so most new content is covered without a change here. AssertDrawn
 * does the comparison and Each turns a count into names. Skills, items and the hero room are
 * checked through their loaded objects, because there a picture or its name is already attached.
 */
namespace Lampway.Tests;

/// <summary>Checks all picture names that code builds from ids, because a missing picture causes no error: a sack with a question mark is shown.</summary>
public class PictureSweep : ProfileTest
{
    static BaseData Data => BaseData.Instance;

    [Test]
    public void Every_hero_enemy_and_tower_has_its_pictures()
    {
        // Skin 0 of each hero is added to the skins in the table, so that a hero without a row is
        // checked too. Union drops the pairs that are in both.
        var skins = Data.GetAllLocalData<HeroSkinData>(LocalDataType.HERO_SKIN)!.Select(skin => (Hero: skin.heroId, Skin: skin.skinId))
            .Union(Each(Data.configHero.MaxNumberHero, hero => (Hero: hero, Skin: 0)));
        Func<int, int, string>[] ofSkin = [PathUtils.HeroIcon, PathUtils.HeroBattleIcon, PathUtils.HeroLargeIcon, PathUtils.HeroInfoIcon, PathUtils.HeroSplashArt];

        // Asura has skill icons for slots 0 and 1 only, other heroes for 0 to 3. The number of
        // archer towers serves as the row count for all four tower families.
        AssertDrawn(
        [
            .. skins.SelectMany(it => ofSkin.Select(path => path(it.Hero, it.Skin))),
            .. Each(Data.configHero.MaxNumberHero, hero => Each(hero == (int)HeroType.Asura ? 2 : 4, slot => PathUtils.HeroSkillIcon(hero, slot))).SelectMany(it => it),
            .. Each(Data.configGuide.MaxNumberEnemy, PathUtils.EnemyMiniIcon), .. Each(Data.configGuide.MaxNumberEnemy, PathUtils.GuideEnemyIcon),
            .. Each(4, family => Each(Data.configGuide.MaxNumberArcherTower, row => PathUtils.GuideTowerIcon(family, row))).SelectMany(it => it),
            .. Each(4, PathUtils.TowerPurpleIcon), .. Each(4, PathUtils.ShopTowerIcon),
        ]);
        // A skill holds its icon itself, so here the field is tested instead of a name.
        Assert.That(World.Content.TemplateNames.Where(name => name.StartsWith("Skills/") && World.Content.Load<BaseSkill>(name)!.icon == null), Is.Empty);
    }

    [Test]
    public void The_hero_room_shows_the_figures_of_which_the_pictures_are_painted()
    {
        var home = World.Content.Load<HomeScriptableObject>("ScriptableObject/Home")!;
        // One list of pictures per line that starts with "hero", in the order of the file. The
        // home object must list its heroes in the same order with the same pictures, since EqualTo
        // compares position by position.
        var painted = Files.Lines("art/cast.txt").Where(line => line[0] == "hero").Select(line => line.Words.Where(word => word.StartsWith("heroes/")));

        Assert.That(home.skins.Select(hero => hero.assets), Is.EqualTo(painted));
        // Only the figure of a hero's first picture has to have the attack clips.
        Assert.That(home.skins.SelectMany(hero => hero.attackNames.Except(Figure.Find(Files, hero.assets[0])!.Rig.Clips)), Is.Empty);
    }

    [Test]
    public void Every_map_rune_rank_and_flag_has_its_picture() => AssertDrawn(
    [
        .. Each(LockScene.Instance.LimitNumberMap, PathUtils.MapIcon), .. new[] { 0, 10, 15, 20, 25, 30 }.Select(PathUtils.TournamentMapIcon),
        .. Each(3, PathUtils.DailyDungeonTopazIcon), .. FeastKind.All.Select(feast => feast.MapIcon(0)),
        .. Each(6, PathUtils.RuneIcon), .. Each(6, PathUtils.RuneIconNew), .. Each(4, star => PathUtils.RandomRuneStar(star + 3)),
        .. Each(10, PathUtils.RuneTypeIcon), .. Each(10, PathUtils.GuideRuneIcon),
        .. Each(9, PathUtils.TournamentRankIcon), .. Data.RowsOf<QuestItemData>(LocalDataType.QuestAchievement).Select(it => PathUtils.AchievementIcon(it.Description)),
        .. Data.countries.Keys.Select(code => PathUtils.CountryImagePath(code.ToLowerInvariant())), .. Each(Languages.Codes.Count, PathUtils.LanguageIcon),
        .. Enum.GetValues<SpecialItemType>().Select(id => PathUtils.FrameRandomRuneStar((int)id)),
        .. Enum.GetValues<StatType>().Select(PathUtils.StatIcon),
        PathUtils.PowerItemUnknown(),
    ]);

    [Test]
    public void Every_item_has_its_picture_small_and_large([Values] bool isLarge)
    {
        // These types are asked for with id and star 0. Power items, runes and special items
        // follow below, because they vary by id or star.
        ItemType[] plain =
        [
            ItemType.Ruby, ItemType.Topaz, ItemType.TournamentElo, ItemType.RuneKey, ItemType.Mileage, ItemType.RewardVideo, ItemType.Stamina,
            ItemType.DailyDungeonTopazEnergy, ItemType.StarNormal, ItemType.StarNightmare, ItemType.StarHell, .. FeastKind.All.Select(feast => feast.Currency),
        ];
        (ItemType Type, int Id, int Star)[] items =
        [
            .. plain.Select(type => (type, 0, 0)), .. Each(Data.configItem.MaxNumberItem, id => (ItemType.Power, id, 0)), .. Each(6, star => (ItemType.Rune, 0, star)),
            .. Enum.GetValues<SpecialItemType>().Except([SpecialItemType.None, SpecialItemType.SecretChest]).Select(id => (ItemType.CustomItem, (int)id, 0)),
        ];

        // GetIcon is tested by the name of the unknown picture and not for null, because that
        // picture is what a missing one would show up as.
        Assert.That(items.Where(item => PathUtils.GetIcon(item.Type, item.Id, item.Star, isLarge).Name == PathUtils.GuideUnknown()), Is.Empty);
        // Power items can also be fetched through GetImage, a second way that has to work for each
        // id; here a missing picture counts as null.
        Assert.That(Each(Data.configItem.MaxNumberItem, id => Data.GetImage(isLarge ? ImageType.PowerItem : ImageType.PowerItemMini, id)), Has.None.Null);
    }

    [Test]
    public void Every_offer_of_the_shop_has_its_picture()
    {
        // Offers with a quantity of 0 or less are left out for gems, crystals and energy only.
        // Tables ending in _b are read as well as their counterparts.
        AssertDrawn(
        [
            .. Offers("shop/gems", "shop/crystals", "shop/energy").Where(offer => offer.Quantity > 0).Select(PathUtils.ShopIcon),
            .. Offers("feasts/limited_bundles", "feasts/limited_bundles_b").Select(PathUtils.ShopWeekBundle),
            .. Bundles("shop/hero_bundles", "shop/hero_bundles_b").Select(PathUtils.ShopHeroIcon),
            .. Bundles("shop/bundles", "shop/bundles_b").Select(PathUtils.ShopResourceIcon),
            .. Bundles("shop/plans").Select(PathUtils.ShopSubIcon),
            .. Each(4, PathUtils.ShopBg), .. Each(Data.configHero.MaxNumberHero, PathUtils.SaleBundleHeroBorder), .. Each(12, PathUtils.EncyclopediaTips),
        ]);

        // The local functions share this reader: Offers makes a whole ShopItemData of each row,
        // while Bundles needs only its item_id.
        IEnumerable<Row> Rows(string[] tables) => tables.SelectMany(table => CSVReader.ReadAndParseData(World.Content.Load<TextFile>($"design/{table}")!, row => row));
        IEnumerable<ShopItemData> Offers(params string[] tables) => Rows(tables).Select(row => new ShopItemData(row));
        IEnumerable<int> Bundles(params string[] tables) => Rows(tables).Select(row => row.Int("item_id"));
    }

    /// <summary>
    /// Ids run from 0 to count - 1: a count of 3 calls the function with 0, 1 and 2. A count of 0
    /// gives nothing, so nothing would be checked.
    /// </summary>
    static IEnumerable<T> Each<T>(int count, Func<int, T> of) => Enumerable.Range(0, count).Select(of);

    /// <summary>
    /// Except leaves the names that have no picture, each once, so a failure lists them all
    /// together. Names must match exactly.
    /// </summary>
    void AssertDrawn(string[] names) => Assert.That(names.Except(Picture.All(Files).Keys), Is.Empty);
}
