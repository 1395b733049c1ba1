namespace Lampway.Tests;

public class RuneEnhanceTests : RuneRoomTest
{
    const int Hero = 2, Step = ConfigStatics.RUNE_LEVELS_OF_STEP;

    RuneItem _rune = null!;

    [SetUp]
    public void AddRune()
    {
        _rune = new RuneItem(RuneType.Damage, star: 0);
        Bag.AddRune(_rune);
        (User.MoneyData.Topaz, User.MoneyData.Ruby) = (25, 3);
    }

    [TestCase(0, 0, .5f)]
    [TestCase(100, Step, 0)]
    public void A_try_is_paid_for_and_a_success_reaches_the_hero_who_wears_the_rune(int chance, int level, float bonus)
    {
        UseSteps((chance, 0, 10));
        Bag.EquipRune(_rune, Hero, 0);
        BaseData.Instance.UpdateCacheHero(Hero);
        var damage = DamageFromRunes;

        Assert.That(Bag.EnhanceRune(_rune), Is.EqualTo(level > 0));

        Assert.That((_rune.Level, _rune.EnhanceRatioBonus, User.MoneyData.Topaz), Is.EqualTo((level, bonus, 15)));
        Assert.That(DamageFromRunes > damage, Is.EqualTo(level > 0));
    }

    /// <summary>From when a step was a single level.</summary>
    [TestCase(5, 10, 5)]
    [TestCase(7, 10, 3)]
    [TestCase(9, 10, 1)]
    [TestCase(18, 20, 2)]
    public void A_rune_within_a_step_keeps_its_level_and_pays_only_for_the_rest(int level, int next, int crystals)
    {
        UseLevels(string.Join('\n', Enumerable.Range(1, 20).Select(row => $"{row},100,0,1")));
        _rune.SetLevel(level);

        Assert.That(Bag.EnhanceRune(_rune), Is.True);
        Assert.That((_rune.Level, User.MoneyData.Topaz), Is.EqualTo((next, 25 - crystals)));
    }

    [Test]
    public void Failures_make_a_success_certain_in_the_end()
    {
        UseSteps((0, 0, 0));
        _rune.EnhanceRatioBonus = 100;

        Assert.That(Bag.EnhanceRune(_rune), Is.True);
        Assert.That((_rune.EnhanceRatioBonus, Bag.EnhanceRune(_rune)), Is.EqualTo((0, (bool?)null)), "the tables know no second step");
    }

    [TestCase(0, 0, 5, 3, Description = "until the crystals run out")]
    [TestCase(100, Step, 15, 3, Description = "until it has risen")]
    public void Who_keeps_trying_pays_for_each_try_and_only_what_he_has_agreed_to(int chance, int level, int crystals, int gems)
    {
        UseSteps((chance, 0, 10), (100, 1, 10));
        OpenSheet(RuneCallbackType.Enhance, _rune);

        Player.Screen.Tap("enhanceAll");
        Player.Step(6);

        Assert.That((_rune.Level, User.MoneyData.Topaz, User.MoneyData.Ruby), Is.EqualTo((level, crystals, gems)));
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.HERO_ROOM));
    }

    [Test]
    public void Not_even_the_smallest_step_looks_like_none()
    {
        var rune = new RuneItem(RuneType.Immortality, star: 0, level: 19);
        Bag.AddRune(rune);
        OpenSheet(RuneCallbackType.Enhance, rune);

        var change = Player.Find<RuneStatChange>();
        Assert.That((change.now.text, change.next.text), Is.EqualTo(("−1.26 s", "<color=green>−1.33 s</color>")));
    }

    static float DamageFromRunes => BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Hero)![CacheType.Rune].MaxDamage;

    /// <summary>The last level of each has its price.</summary>
    static void UseSteps(params (int Chance, int Gems, int Crystals)[] steps) => UseLevels(string.Join('\n', steps.Index().SelectMany(step =>
        Enumerable.Range(Step * step.Index + 1, Step).Select(level => level % Step > 0 ? $"{level},100,0,0" : $"{level},{step.Item.Chance},{step.Item.Gems},{step.Item.Crystals}"))));

    static void UseLevels(string rows) => BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, (int)RuneType.Damage)!.enhance =
        CSVReader.ReadAndParseData(new TextFile("test.csv", $"level,chance,gem_price,crystal_price\n0,100,0,0\n{rows}"), row => new RuneEnhanceItemData(row));
}
