/*
 * Checks how BaseData hands out tables, pictures and cached data, and what it does when they are
 * absent. A single gift is registered before each test, so DailyGift has exactly one row and Hero
 * has none. Lookups that fail must return null and leave a report, not throw.
 */
namespace Lampway.Tests;

public class BaseDataTests : DesignTest
{
    readonly BaseItemData _gift = new(id: 1, quantity: 5, type: 0);

    [SetUp]
    public void RegisterOneGift() => Data.SetLocalData([_gift], LocalDataType.DailyGift);

    [Test]
    public void Readers_share_the_records_but_not_the_list()
    {
        // The caller gets a list of its own: clearing it must not empty the table, though the
        // records in it are the same objects.
        Data.GetAllLocalData<BaseItemData>(LocalDataType.DailyGift)!.Clear();

        Assert.That(Data.GetAllLocalData<BaseItemData>(LocalDataType.DailyGift)!.Single(), Is.SameAs(_gift));
        Assert.That(Data.GetLocalData<BaseItemData>(LocalDataType.DailyGift, 0), Is.SameAs(_gift));
        Assert.That(Data.GetNumberFromMap(LocalDataType.DailyGift), Is.EqualTo(1));
        Assert.That(Data.GetNumberFromMap(LocalDataType.Hero), Is.Zero);
    }

    /// <summary>
    /// Indexes -1 and 1 lie just outside the single row. Index 0 exists but holds a BaseItemData,
    /// so asking for LanguageData fails at the cast, with a different message.
    /// </summary>
    [TestCase(LocalDataType.DailyGift, -1, "[LocalData] Data null:DailyGift index: -1")]
    [TestCase(LocalDataType.DailyGift, 1, "[LocalData] Data null:DailyGift index: 1")]
    [TestCase(LocalDataType.DailyGift, 0, "Unable to cast")]
    [TestCase(LocalDataType.Hero, 0, "Hero was never loaded")]
    public void A_row_that_is_not_there_is_logged_and_gives_nothing(LocalDataType table, int index, string told)
    {
        Assert.That(Data.GetLocalData<LanguageData>(table, index), Is.Null);
        ExpectReport(told);
    }

    [TestCase(LocalDataType.Hero)]
    [TestCase(LocalDataType.DailyGift)]
    public void So_does_a_table_that_is_absent_or_holds_other_records(LocalDataType table)
    {
        Assert.That(Data.GetAllLocalData<LanguageData>(table), Is.Null);
        ExpectReport($"[LocalData] Local data null: {table}");
    }

    /// <summary>
    /// Hero 90 has pictures for skins 0 and 1 only, so skin 2 falls back to 0. Hero 91 has none at
    /// all and gets the placeholder.
    /// </summary>
    [TestCase(90, 1, ExpectedResult = "HerosIcons/Hero_90/hero_icon_90_1")]
    [TestCase(90, 2, ExpectedResult = "HerosIcons/Hero_90/hero_icon_90_0")]
    [TestCase(91, 1, ExpectedResult = "SpentsIcons/item_unknown")]
    public string A_hero_icon_falls_back_to_the_default_skin_and_then_to_the_placeholder(int hero, int skin)
    {
        UsePictures("HerosIcons/Hero_90/hero_icon_90_0", "HerosIcons/Hero_90/hero_icon_90_1");

        return Data.GetHeroImageFromResources(hero, skin).Name;
    }

    public class Prices
    {
        public int gems;
    }

    [Test]
    public void Cached_data_keeps_what_was_written_on_it_when_the_content_lets_go()
    {
        // The world from the setup is disposed first, so that the new one, with prices.xml as its
        // content, takes its place.
        World.Dispose();
        var files = ContentFiles.None(GetType().Assembly).With(("data/prices.xml", "<Prices gems=\"5\" />"));
        using var world = new World(Host, files, SettingsStore.InMemory(), seed: 1);
        // The object is fetched anew on each call and not kept in a variable. After Forget and
        // Collect, only the cache can still hold the raised value: 5 + 1 is 6, while a fresh read
        // would give 5 again.
        Action raise = () => Data.GetDataFromResources<Prices>("prices", isCache: true)!.gems++;

        raise();
        world.Content.Forget();
        GC.Collect();

        Assert.That(Data.GetDataFromResources<Prices>("prices", isCache: true)!.gems, Is.EqualTo(6));
    }

    /// <summary>
    /// An empty path has a message of its own; for a path that leads nowhere, the report names the
    /// path.
    /// </summary>
    [TestCase("", "[Data] Get data from resources path null")]
    [TestCase("ScriptableObject/Nowhere", "ScriptableObject/Nowhere")]
    public void Data_that_is_not_there_is_logged_and_gives_nothing(string path, string told)
    {
        Assert.That(Data.GetDataFromResources<Prices>(path, isCache: true), Is.Null);
        ExpectReport(told);
    }
}
