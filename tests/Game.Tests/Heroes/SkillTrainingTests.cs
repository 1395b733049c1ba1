using static Lampway.TrainingLimit;

namespace Lampway.Tests;

/// <summary>Tests the skills tab of the hero room, and the rules behind its buttons.</summary>
public class SkillTrainingTests : ProfileTest
{
    const int Gems = 80;

    static HeroItem Lucius => User.InfoData.GetHeroItem((int)HeroType.Lucius)!;
    static int GemsLeft => (int)User.MoneyData.Ruby;

    ContentSkillHero Tab => Player.Find<ContentSkillHero>();

    [TestCase(1, 5, 1, None)]
    [TestCase(1, 4, 1, HeroLevel)]
    [TestCase(1, 9, 2, HeroLevel)]
    [TestCase(1, 2, 0, None, Description = "to learn one, any level will do")]
    [TestCase(1, 1, 0, NoPoints)]
    [TestCase(1, 20, 5, HighestLevel)]
    [TestCase(0, 20, 1, NotOwned)]
    public void A_skill_rises_only_if_hero_and_points_allow_it(int owned, int level, int trained, TrainingLimit limit)
    {
        var slot = trained == 0 ? 1 : 0;
        Lucius.Level = level;
        Lucius.Unlock = owned;
        Lucius.GetSkill(slot).level = trained;
        var points = Lucius.UpdatePointSkill();

        Assert.That((Lucius.GetTrainingLimit(slot), Lucius.TrainSkill(slot)), Is.EqualTo((limit, limit == None)));
        Assert.That((Lucius.GetSkill(slot).level, Lucius.GetPointSkill()), Is.EqualTo(limit == None ? (trained + 1, points - 1) : (trained, points)));
    }

    [Test]
    public void Training_spends_a_point_on_the_chosen_skill_and_is_kept()
    {
        OpenTab(level: 4);
        Player.Screen.Tap("train");   // a message says that the first skill can't be trained before level 5
        Settle();
        Assert.That((SceneManager.Instance.GetCurrentScreen(), Lucius.GetSkill(0).level), Is.EqualTo((SceneNameConstants.NOTIFY_POPUP, 1)));
        Do(SceneManager.Instance.CloseAllPopUp);

        Assert.That(Player.Sees("lbTraining"), Is.False, "Nothing should say that the skill can't be trained while the button can be pressed");
        Player.Screen.Tap("skill[1]");
        Player.Screen.Tap("train");
        Settle();

        Assert.That(Lucius.GetSkill(0).level, Is.EqualTo(1));
        Assert.That(Lucius.GetSkill(1).level, Is.EqualTo(1));
        Assert.That(Lucius.GetPointSkill(), Is.EqualTo(2));
        Restart();
        StartServices();
        Assert.That(Lucius.GetSkill(1).level, Is.EqualTo(1));
    }

    [Test]
    public void The_choice_lasts_until_another_hero_is_chosen()
    {
        OpenTab(level: 4);
        Player.Screen.Tap("skill[2]");
        Player.Press(Key.Escape);
        Settle();
        Player.Screen.Tap("skillsTab");
        Settle();
        Assert.That(Chosen(), Is.EqualTo([2]));

        Player.Screen.Tap("hero_3");
        Assert.That(Chosen(), Is.EqualTo([0]));

        IEnumerable<int> Chosen() => Enumerable.Range(0, 4).Where(slot => Tab.listSkill[slot].check.Active);
    }

    [Test]
    public void A_reset_is_paid_once_and_gives_all_points_back()
    {
        OpenTab(level: 6);
        Lucius.TrainSkill(1);
        Tab.SetData(Lucius.Id);

        Player.Screen.Tap("reset");
        Tab.btnResetSkill.Node.Get<Button>()!.Click();
        Settle();
        Reload();

        Assert.That(GemsLeft, Is.EqualTo(Gems - HeroItem.GemsForReset));
        Assert.That(Lucius.GetPointSkill(), Is.EqualTo(5));
        Assert.That(Lucius.GetSkill(1).level, Is.Zero);

        Lucius.TrainSkill(1);
        Assert.That(Lucius.BuySkillReset(), Is.False, "too few gems are left");
        Assert.That(GemsLeft, Is.EqualTo(Gems - HeroItem.GemsForReset));
        Assert.That(Lucius.GetSkill(1).level, Is.EqualTo(1));
    }

    [Test]
    public void A_hero_who_is_not_the_players_shows_his_skills_but_no_buttons()
    {
        OpenTab(level: 6);
        Player.Screen.Tap("hero_3");

        Assert.That(Tab.btnTrain.Node.Active, Is.False);
        Assert.That(Tab.btnResetSkill.Node.Active, Is.False);
        Assert.That(Tab.listSkill.Select(row => row.content.text), Has.All.Not.Empty);
    }

    void OpenTab(int level)
    {
        Lucius.Level = level;
        RewardUtils.AddData(new BaseItem(0, Gems - GemsLeft, ItemType.Ruby), isSaveData: true, "test");
        SceneManager.Instance.Screen(SceneNameConstants.HERO_ROOM);
        Settle();
        Player.Screen.Tap("skillsTab");
        Settle();
    }
}
