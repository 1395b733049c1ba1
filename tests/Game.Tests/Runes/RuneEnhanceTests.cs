namespace Lampway.Tests;

public class RuneEnhanceTests : RuneRoomTest
{
    const int Hero = 2, Highest = 20;

    RuneItem _rune = null!;

    [SetUp]
    public void AddRune()
    {
        _rune = new RuneItem(RuneType.Damage, star: 0);
        Bag.AddRune(_rune);
        User.MoneyData.Topaz = 25;
        User.MoneyData.Ruby = 3;
    }

    [TestCase(0, 0, .5f)]
    [TestCase(100, 1, 0)]
    public void A_try_is_paid_for_and_a_success_reaches_the_hero_who_wears_the_rune(int chance, int level, float bonus)
    {
        UseLevels((chance, 0, 10));
        Bag.EquipRune(_rune, Hero, 0);
        BaseData.Instance.UpdateCacheHero(Hero);
        var damage = DamageFromRunes;

        Assert.That(Bag.EnhanceRune(_rune), Is.EqualTo(level > 0));

        Assert.That(_rune.Level, Is.EqualTo(level));
        Assert.That(_rune.EnhanceRatioBonus, Is.EqualTo(bonus));
        Assert.That(User.MoneyData.Topaz, Is.EqualTo(15));
        Assert.That(DamageFromRunes, level > 0 ? Is.GreaterThan(damage) : Is.AtMost(damage));
    }

    [Test]
    public void Failures_make_a_success_certain_in_the_end()
    {
        UseLevels((0, 0, 0));
        _rune.EnhanceRatioBonus = 100;

        Assert.That(Bag.EnhanceRune(_rune), Is.True);
        Assert.That(_rune.EnhanceRatioBonus, Is.Zero);
        Assert.That(Bag.EnhanceRune(_rune), Is.Null, "There should be no second level, because the table has none");
    }

    [TestCase(0, 0, 5, 3)]
    [TestCase(100, 2, 5, 2)]
    public void Who_keeps_trying_goes_on_whatever_comes_of_it_until_he_cannot_pay(int chance, int level, int crystals, int gems)
    {
        UseLevels((chance, 0, 10), (chance, 1, 10), (chance, 0, 10));
        OpenSheet(RuneCallbackType.Enhance, _rune);

        Player.Screen.Tap("enhanceAll");
        Player.Step(6);

        Assert.That(_rune.Level, Is.EqualTo(level));
        Assert.That(User.MoneyData.Topaz, Is.EqualTo(crystals));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems));
        Assert.That(Player.Sees("stopMultiEnhanceGo"), Is.False);
    }

    [TestCase("stopMultiEnhanceGo")]
    [TestCase("enhance/back", "menu/enhance")]
    public void Who_keeps_trying_can_stop_or_leave(params string[] pressed)
    {
        UseLevels([.. Enumerable.Repeat((100, 0, 1), Highest)]);
        OpenSheet(RuneCallbackType.Enhance, _rune);

        Player.Screen.Tap("enhanceAll");
        Player.Step(2);
        Array.ForEach(pressed, button => Player.Screen.Tap(button));
        Player.Step(4);

        Assert.That((_rune.Level, Player.Sees("enhanceAll")), Is.EqualTo((2, true)));
    }

    [TestCase(false, SceneNameConstants.HeroLevelUpScene)]
    [TestCase(true, SceneNameConstants.NOTIFY_POPUP)]
    public void At_the_highest_level_he_is_told_so_and_whoever_may_still_rate_the_game_first_sees_the_rune_celebrated(bool hasRated, string front)
    {
        UseLevels([.. Enumerable.Repeat((100, 0, 1), Highest)]);
        _rune.SetLevel(Highest - 2);
        if (hasRated)
            User.EventData.SetRate();
        OpenSheet(RuneCallbackType.Enhance, _rune);

        Player.Screen.Tap("enhanceAll");
        Player.Step(3.5f);

        Assert.That(_rune.Level, Is.EqualTo(Highest));
        Assert.That(User.MoneyData.Topaz, Is.EqualTo(23));
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(front));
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

    static void UseLevels(params (int Chance, int Gems, int Crystals)[] levels)
    {
        var rows = string.Join('\n', levels.Prepend((100, 0, 0)).Select((level, index) => $"{index},{level.Item1},{level.Item2},{level.Item3}"));
        BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, (int)RuneType.Damage)!.enhance =
            CSVReader.ReadAndParseData(new TextFile("test.csv", $"level,chance,gem_price,crystal_price\n{rows}"), row => new RuneEnhanceItemData(row));
    }
}
