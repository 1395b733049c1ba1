namespace Lampway.Tests;

public class RuneEnhanceTests : RuneRoomTest
{
    const int Hero = 2;

    RuneItem _rune = null!;

    [SetUp]
    public void AddRune()
    {
        _rune = new RuneItem(RuneType.Damage, star: 0);
        Bag.AddRune(_rune);
        (User.MoneyData.Topaz, User.MoneyData.Ruby) = (25, 3);
    }

    [TestCase(0, 0, .5f)]
    [TestCase(100, 1, 0)]
    public void A_try_is_paid_for_and_a_success_reaches_the_hero_who_wears_the_rune(int chance, int level, float bonus)
    {
        UseLevels($"1,{chance},0,10");
        Bag.EquipRune(_rune, Hero, 0);
        BaseData.Instance.UpdateCacheHero(Hero);
        var damage = DamageFromRunes;

        Assert.That(Bag.EnhanceRune(_rune), Is.EqualTo(level > 0));

        Assert.That((_rune.Level, _rune.EnhanceRatioBonus, User.MoneyData.Topaz), Is.EqualTo((level, bonus, 15)));
        Assert.That(DamageFromRunes > damage, Is.EqualTo(level > 0));
    }

    [Test]
    public void Failures_make_a_success_certain_in_the_end()
    {
        UseLevels("1,0,0,0");
        _rune.EnhanceRatioBonus = 100;

        Assert.That(Bag.EnhanceRune(_rune), Is.True);
        Assert.That((_rune.EnhanceRatioBonus, Bag.EnhanceRune(_rune)), Is.EqualTo((0, (bool?)null)), "there is no row for a second level");
    }

    [TestCase("1,0,0,10", 0, 5, 3, Description = "until the crystals run out")]
    [TestCase("1,100,0,10\n2,100,1,10", 1, 15, 3, Description = "until a try would cost gems too")]
    public void Who_keeps_trying_pays_for_each_try_and_only_what_he_has_agreed_to(string levels, int level, int crystals, int gems)
    {
        UseLevels(levels);
        OpenSheet(RuneCallbackType.Enhance, _rune);

        Player.Screen.Tap("enhanceAll");
        Player.Step(6);

        Assert.That((_rune.Level, User.MoneyData.Topaz, User.MoneyData.Ruby), Is.EqualTo((level, crystals, gems)));
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.HERO_ROOM));
    }

    [Test]
    public void Not_even_the_smallest_step_looks_like_none()
    {
        var rune = new RuneItem(RuneType.Immortality, star: 0);
        Bag.AddRune(rune);
        OpenSheet(RuneCallbackType.Enhance, rune);

        var change = Player.Find<RuneStatChange>();
        Assert.That((change.now.text, change.next.text), Is.EqualTo(("−0.5 s", "<color=green>−0.52 s</color>")));
    }

    static float DamageFromRunes => BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Hero)![CacheType.Rune].MaxDamage;

    static void UseLevels(string rows) => BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, (int)RuneType.Damage)!.enhance =
        CSVReader.ReadAndParseData(new TextFile("test.csv", $"level,chance,gem_price,crystal_price\n0,100,0,0\n{rows}"), row => new RuneEnhanceItemData(row));
}
