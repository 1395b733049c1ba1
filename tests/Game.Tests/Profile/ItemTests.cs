namespace Lampway.Tests;

public class ItemTests : GameTest
{
    [Test]
    public void Every_skin_and_nothing_else_has_a_hero()
    {
        var skins = Enum.GetValues<ItemType>().Where(RewardUtils.IsTypeHeroSkin).ToList();

        Assert.That(skins.Select(skin => (int)skin), Is.EqualTo(Enumerable.Range(57, 25)));
        Assert.That(skins.Where(skin => !skin.ToString().StartsWith($"{RewardUtils.GetHeroType(skin)}Skin")), Is.Empty);
        Assert.That(RewardUtils.GetHeroType(ItemType.ShopSkinBundle), Is.EqualTo(HeroType.None));
        ExpectReport("Skin type not found: ShopSkinBundle");
    }

    [Test]
    public void A_rune_keeps_star_and_level_from_table_to_saved_text()
    {
        BaseItem rune = new RuneItem();
        rune.ParseData(CSVReader.Read(new TextFile("gifts.csv", "id,quantity,star,level\n3,2,4,7"))[0]);

        Assert.That(RecordJson.Write(rune.Clone()), Is.EqualTo("""{"2":0.0,"3":0,"4":0,"i":3,"q":2,"t":12,"0":4,"1":7}"""));
    }

    [TestCase(3, 4, 7, true, true)]
    [TestCase(3, 4, 0, true, false)]
    [TestCase(3, 0, 7, false, false)]
    [TestCase(0, 4, 7, false, false)]
    public void Runes_are_the_same_by_kind_and_star_and_merge_only_at_one_level(int id, int star, int level, bool isSame, bool merges)
    {
        var rune = new RuneItem { Id = 3, Quantity = 1, Star = 4, Level = 7 };
        var other = new RuneItem { Id = id, Quantity = 2, Star = star, Level = level };

        Assert.That(rune.CheckSame(other), Is.EqualTo(isSame));
        Assert.That(rune.GetKeyCheckSame(), merges ? Is.EqualTo(other.GetKeyCheckSame()) : Is.Not.EqualTo(other.GetKeyCheckSame()));
    }
}
