namespace Lampway.Tests;

/// <summary>Tests how the chosen hero gains a level for gems in the hero room, and what is shown about him.</summary>
public class HeroLevelsTests : ProfileTest
{
    const int Daena = (int)HeroType.Daena;

    static HeroItem Hero => User.InfoData.GetHeroItem(Daena)!;

    static BaseHeroCacheData Stats => BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Daena)!.Total;

    [SetUp]
    public void OwnDaena()
    {
        var prices = Enumerable.Range(0, LockScene.Instance.LimitMaxLevelHero + 1).Select(level => $"{level},{level switch { 2 => 100, 3 => 25, 4 => 27, _ => 999 }},Ruby");
        UseTable(LocalDataType.ShopExpHero, $"id,price,spent_type\n{string.Join('\n', prices)}", row => new ShopItemData(row));
        Hero.SetUnlock(true);
        User.MoneyData.Ruby = 80;
        BaseData.Instance.UpdateCacheHero(Daena);
    }

    [TestCase(1, 0, 100)]
    [TestCase(1, 16, 50)]
    [TestCase(1, 40, 0, Description = "more than the level takes")]
    [TestCase(2, 97, 12, Description = "12.5")]
    [TestCase(3, 337, 14, Description = "13.5")]
    [TestCase(3, 5, 27, Description = "less than his level began with")]
    public void What_he_has_earned_towards_a_level_is_taken_off_its_price(int level, float experience, int price)
    {
        Hero.Level = level;
        Hero.Exp = experience;

        Assert.That(Hero.GetLevelPrice()?.Quantity, Is.EqualTo(price));
    }

    [Test]
    public void A_level_is_paid_once_and_brings_what_was_promised()
    {
        Hero.Exp = 16;
        OpenRoom();
        var promised = BaseData.Instance.GetStatsIf(Hero.Id, level: 2)!;
        Assert.That(Stats.Health, Is.LessThan(promised.Health), "Looking at the next level shouldn't change the hero");

        Press("levelUp");
        var yes = Player.Find<Button>("yes");
        yes.Click();
        yes.Click();
        Player.Step(1);

        Assert.That((Hero.Level, Hero.Exp), Is.EqualTo((2, 32)));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(30));
        Assert.That(Hero.GetPointSkill(), Is.EqualTo(1));
        Assert.That((Stats.Health, Stats.MaxRangedDamage), Is.EqualTo((promised.Health, promised.MaxRangedDamage)));
        Assert.That(Player.Find<UIHeroContentInfo>().textLevel.text, Does.Contain(" 2/"));
    }

    [Test]
    public void Whoever_lacks_gems_for_a_level_is_asked_first_and_keeps_them()
    {
        Hero.Exp = 16;
        OpenRoom();
        User.MoneyData.Ruby = 49;
        Press("levelUp");
        Press("yes");

        Assert.That((Hero.Level, User.MoneyData.Ruby), Is.EqualTo((1, 49)));
    }

    [TestCase(true, 20, "best")]
    [TestCase(true, 1, "textLevel next")]
    [TestCase(false, 1, "unlock")]
    public void The_stage_offers_only_what_he_can_have(bool isOwned, int level, string offer)
    {
        Hero.SetUnlock(isOwned);
        Hero.SetLevel(level);
        OpenRoom();

        Assert.That(string.Join(' ', new[] { "textLevel", "best", "next", "unlock" }.Where(Player.Sees)), Is.EqualTo(offer));
    }

    [TestCase(.2f, .5f, "50.00%", "(+30.00%)")]
    [TestCase(.2f, 1.3f, "100.00%", "(+100.00%)", Description = "all that he has gained, though fewer would do")]
    public void Of_all_hits_no_more_than_all_are_critical(float own, float total, string all, string gained)
    {
        var hero = BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Daena)!;
        hero[CacheType.Base].CritChance = own;
        hero.Total.CritChance = total;
        OpenRoom();
        Press("statsTab");

        Assert.That(Player.Find<ContentInfoHero>().lbCritRate.value.text, Does.StartWith($"{all} ").And.Contain(gained));
    }

    [Test]
    public void What_is_told_of_any_hero_fits([Values] bool isOwned)
    {
        User.InfoData.Heroes.ForEach(hero =>
        {
            hero.Level = LockScene.Instance.LimitMaxLevelHero - 1;
            hero.Unlock = isOwned ? 1 : 0;
        });
        OpenRoom();
        var room = Player.Find<HeroScene>();
        foreach (var tab in new[] { -1, 0, 4 })
        {
            if (tab >= 0)
                room.OpenTab(tab);
            foreach (var language in AllLanguages)
            {
                User.SettingData.Language = language;
                foreach (var hero in User.InfoData.GetListHero())
                {
                    room.Select(hero.Id);
                    Look();
                }
            }
        }
    }

    void OpenRoom()
    {
        SceneManager.Instance.PopUp(SceneNameConstants.HERO_ROOM, Daena);
        Player.Step(1);
    }

    protected override void Press(string widget)
    {
        Player.Screen.Tap(widget);
        Player.Step(1);
    }
}
