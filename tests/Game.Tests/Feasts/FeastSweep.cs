/*
 * Gathers in one iterator, LackingTo, a message for each piece of data, text, screen, map or
 * picture that a feast's name and ids call for and that isn't there. One test runs it over the
 * shipped feasts and expects silence; the other gives it an invented feast and expects the
 * complaints, which shows that the sweep does notice gaps. Messages begin with a path and "(1)",
 * and the second test relies on that form.
 */
namespace Lampway.Tests;

/// <summary>Checks that every feast has all files that are named after it. <see cref="FeastRules"/> checks its tables.</summary>
public class FeastSweep : GameTest
{
    [Test, Category("Content")]
    public void The_shipped_feasts_lack_nothing() => Assert.That(string.Join('\n', FeastKind.All.SelectMany(LackingTo)), Is.Empty);

    [Test]
    public void A_new_feast_is_told_which_files_it_lacks()
    {
        FeastKind feast = new("nowhere", (EventType)9999, GameMode.NONE, HeroType.Lucius) { Energy = default, EnergyItem = default, Currency = default, Bundle = default, PremiumPass = default };

        // Cutting at the first bracket turns "text/en.csv(1): no text 'event/nowhere_title'" into
        // "text/en.csv", and Distinct folds the many missing texts into one entry. The order
        // doesn't matter, but a path too many fails as well as one too few.
        Assert.That(LackingTo(feast).Select(mistake => mistake.Split('(')[0]).Distinct(), Is.EquivalentTo(
        [
            "data/remote.json", "data/mapoffers.xml", "text/en.csv", "objects/Maps/nowhere_map_0.xml", "art/maps/feasts",
            "art/paintings/feast-nowhere.txt", "art/paintings/strip-nowhere.txt", "art/pictures/EventsIcons.txt",
            .. new[] { feast.Hub, feast.LevelPass, feast.Exchange, feast.Bundles }.Select(scene => $"screens/Feasts/{scene}.xml"),
        ]));
    }

    IEnumerable<string> LackingTo(FeastKind feast)
    {
        var name = feast.Name;
        // The search runs over the raw text. The opening quote keeps event 12 from matching
        // "112":, and a space before the colon would hide the key.
        if (!Files.Read("data/remote.json")!.Contains($"\"{(int)feast.Event}\":"))
            yield return $"data/remote.json(1): no days for event {(int)feast.Event}, {name}";
        // Without any offers this check is skipped, so the test of the invented feast passes only
        // while there are some.
        if (MapOffers.All.Count > 0 && !MapOffers.All.OfType<FeastOffer>().Any(offer => offer.feast == feast.Event))
            yield return $"data/mapoffers.xml(1): no offer leads to the feast {feast.Event}";

        (string Name, string Part)[] scenes = [(feast.Hub, "feasthub"), (feast.LevelPass, "feastpass"), (feast.Exchange, "feastexchange"), (feast.Bundles, "feastbundles")];
        foreach (var scene in scenes)
        {
            // A scene gives at most one message: the feast it names is compared only once its
            // template exists, and a template without a FeastScene passes.
            if (!World.Content.TemplateNames.Contains(scene.Name))
                yield return $"screens/Feasts/{scene.Name}.xml(1): there is no such file; it takes one line, <{scene.Part} feast=\"{name}\" />";
            else if (World.Content.Template(scene.Name)?.Get<FeastScene>() is { } screen && screen.feast != name)
                yield return $"screens/Feasts/{scene.Name}.xml(1): its feast is '{screen.feast}', not '{name}'";
        }
        if (!World.Content.TemplateNames.Contains(feast.MapTemplate(0)))
            yield return $"objects/{feast.MapTemplate(0)}.xml(1): there is no such file";

        (string Name, string File)[] pictures =
        [
            ($"paintings/feast-{name}", $"paintings/feast-{name}.txt"), ($"paintings/strip-{name}", $"paintings/strip-{name}.txt"), (feast.MapIcon(0), "maps/feasts"),
            ($"EventsIcons/{feast.CurrencyIcon}", "pictures/EventsIcons.txt"), ($"EventsIcons/energy_{name}", "pictures/EventsIcons.txt"),
        ];
        foreach (var picture in pictures.Where(picture => !World.Content.Has<Picture>(picture.Name)))
            yield return $"art/{picture.File}(1): no picture '{picture.Name}'";

        // Bundle ids count from 0 but their texts from 1: the bundle with id 0 needs
        // event/NAME_package_1. A feast without a table of its name adds no bundle texts.
        string[] texts =
        [
            .. new[] { "title", "desc", "map", "energy", "level_pass", "level_pass_desc", "exchange", "exchange_desc", "bundle", "bundle_desc" }.Select(what => $"event/{name}_{what}"),
            feast.MapNameKey(0), feast.MapDetailsKey(0), feast.CurrencyKey, $"{LocalizeKey.ITEM_AMOUNT_}{(int)feast.Currency}", $"{LocalizeKey.ITEM_DESCRIPTION_}{(int)feast.Currency}_0",
            .. BaseData.Instance.EventData.feastTables.Find(tables => tables.name == name)?.Bundles.Select(bundle => $"event/{name}_package_{bundle.Id + 1}") ?? [],
        ];
        foreach (var key in texts.Where(key => TextTable.Of(Files, Languages.English)!.Find(key) == null))
            yield return $"text/en.csv(1): no text '{key}'";
    }
}
