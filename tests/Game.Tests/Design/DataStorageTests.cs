/*
 * Checks the loading of the real design tables into BaseData: that they are filled, that a
 * repeated load changes no counts, and that languages and countries match their texts and flags.
 * StartServices performs the load, so a test that replaces files with UseFiles does so before it.
 * The last tests reload a single loader and make a load fail.
 */
namespace Lampway.Tests;

public class DataStorageTests : DesignTest
{
    static EnergyCampaignLocalData Energy => Data.GetLocalData<EnergyCampaignLocalData>(LocalDataType.CONFIG_CAMPAIGN_ENERGY, 0)!;
    static List<LanguageData> LanguageRows => Data.GetAllLocalData<LanguageData>(LocalDataType.Language)!;

    [Test]
    public void Every_table_but_those_of_patrons_and_the_older_savings_plans_offer_has_rows()
    {
        StartServices();

        // The tables without rows are listed exactly, so the test fails when another table comes
        // out empty and also when one of these gets rows.
        Assert.That(Enum.GetValues<LocalDataType>().Where(table => Data.GetNumberFromMap(table) == 0), Is.EquivalentTo(
        [
            LocalDataType.None, LocalDataType.ShopInvest,
            LocalDataType.VipBuffItem, LocalDataType.VipItem, LocalDataType.VipCrystalMine,
        ]));
    }

    [Test]
    public void Loading_again_doubles_nothing_and_reads_each_table_once()
    {
        StartServices();
        var first = Counts();
        var read = new List<string>();
        // The listener is added after the first load, so the list holds only the reads of the
        // second. Unique then proves that no path was read twice in it.
        CSVReader.TableRead += table => read.Add(table.Path);

        DataStorage.Instance.LoadData();

        Assert.That(Counts(), Is.EqualTo(first));
        Assert.That(read, Is.Not.Empty.And.Unique);

        // The last line counts collections outside the tables, where a second load could also
        // append entries.
        static List<int> Counts() =>
        [
            .. Enum.GetValues<LocalDataType>().Select(Data.GetNumberFromMap),
            Data.chanllenge_map_data.Count, Data.tournament_map_data.Count, Data.configGuide.MaxNumberTower, IAPManager.Instance.Products.Count,
        ];
    }

    // The fonts only have the letters of the text tables, so a different name in this table might lack letters.
    [Test]
    public void Every_language_has_a_row_with_the_name_that_its_texts_give_it()
    {
        StartServices();

        // The id of a language is its index in Languages.Codes. The sequences are compared in
        // order, so the rows must stand in that order too.
        var expected = Languages.Codes.Select((code, id) => (id, code, TextTable.Of(Files, code)!.Find("language/name")));
        Assert.That(LanguageRows.Select(row => (row.Id, row.code, row.language)), Is.EqualTo(expected));
    }

    [Test]
    public void Every_language_and_country_has_its_flag()
    {
        StartServices();

        var flags = LanguageRows.Select(row => PathUtils.LanguageIcon(row.Id)).Concat(Data.countries.Keys.Select(PathUtils.CountryImagePath));
        // Without this check, an empty list of countries would let the flag test pass with no
        // country flag looked at.
        Assert.That(Data.countries, Is.Not.Empty);
        Assert.That(flags.Where(flag => !World.Content.Has<Picture>(flag)), Is.Empty);
    }

    [Test]
    public void One_loader_makes_its_records_anew_also_after_another_scene_took_the_screen()
    {
        UseFiles(("screens/Elsewhere.xml", "<object />"));
        StartServices();
        // Both records are kept from before the reload, so that identity shows which were made
        // anew: energy belongs to the reloaded loader, language does not.
        var energy = Energy;
        var language = LanguageRows[0];
        World.Load("Elsewhere", alone: true);
        Tick(2);

        DataStorage.Instance.ReloadData<MapDataLoader>();

        Assert.That(Energy, Is.Not.SameAs(energy));
        // The count stays at 1, so the new record replaced the old one instead of joining it.
        Assert.That(Data.GetNumberFromMap(LocalDataType.CONFIG_CAMPAIGN_ENERGY), Is.EqualTo(1));
        Assert.That(LanguageRows[0], Is.SameAs(language));
    }

    [Test]
    public void A_country_that_stands_twice_ends_the_load_with_its_line()
    {
        UseFiles(("design/countries.csv", "code,name\nde,Germany\nde,Denmark"));

        Assert.That(StartServices, Throws.TypeOf<ContentException>().With.Message.EqualTo("design/countries.csv(3): code: 'de' stands here twice"));
    }
}
