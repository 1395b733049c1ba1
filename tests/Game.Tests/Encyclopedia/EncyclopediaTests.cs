namespace Lampway.Tests;

public class EncyclopediaTests : GameTest
{
    static Guide Guide => BaseUser.Instance.GuideData;

    [SetUp]
    public void Open()
    {
        StartServices();
        SceneManager.Instance.PopUp(SceneNameConstants.ENCYCLOPEDIA);
        Settle();
    }

    [Test]
    public void Escape_leads_from_a_chapter_to_the_menu_and_then_out()
    {
        Player.Screen.Tap("towersCard");
        Player.Screen.Tap("runesTab");
        Assert.That((Player.Sees("runes"), Player.Sees("towers"), Player.Sees("towersCard")), Is.EqualTo((true, false, false)));

        Player.Press(Key.Escape);
        Settle();
        Assert.That((Player.Sees("runes"), Player.Sees("towersCard")), Is.EqualTo((false, true)));

        Player.Press(Key.Escape);
        Settle();
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.Empty);
    }

    [Test]
    public void Whom_the_player_has_not_met_keeps_his_name_and_numbers()
    {
        Guide.Enemies[1].Unlock = 0;
        Player.Screen.Tap("enemiesCard");
        Player.Screen.Tap("guide_1");

        var page = Player.Find<GuideContentEnemy>();
        Assert.That((page.nameText.text, page.skillText.text, page.properties.hp.value.text), Is.EqualTo(("???", "???", "?")));

        Guide.Meet(1);
        Player.Screen.Tap("guide_1");
        Assert.That((page.nameText.text, page.properties.hp.value.text), Is.EqualTo((LocalizeUtils.GetEnemyName(1), $"{Health(LocalDataType.EnemyNormal)}")));
    }

    [Test]
    public void An_enemy_stays_open_while_the_difficulties_go_round()
    {
        Guide.UnlockAllEnemy();
        Player.Screen.Tap("enemiesCard");
        Player.Screen.Tap("guide_1");
        var hp = Player.Find<GuideContentEnemy>().properties.hp.value;

        List<string> seen = [];
        foreach (var step in new[] { "easier", "harder", "harder", "harder" })
        {
            Player.Screen.Tap(step);
            seen.Add(hp.text);
        }

        Assert.That(seen, Is.EqualTo(new[] { LocalDataType.EnemyChallenge, LocalDataType.EnemyNormal, LocalDataType.EnemyHard, LocalDataType.EnemyChallenge }
            .Select(table => $"{Health(table)}")));
    }

    [Test]
    public void A_rune_is_shown_at_any_star_and_level_and_past_the_last_comes_the_first()
    {
        Player.Screen.Tap("runesCard");
        Player.Screen.Tap("rune_guide_3");
        var page = Player.Find<GuideContentRune>();
        Assert.That(page.bonusValueText.text, Is.EqualTo(BonusAt(5, 20)));

        Player.Screen.Tap("higher");
        Assert.That(page.bonusValueText.text, Is.EqualTo(BonusAt(5, 0)));

        Player.Screen.Tap("higher");
        page.OnAddRuneStarButtonClick(1);
        Assert.That((page.bonusValueText.text, page.stars.Count(star => star.Active)), Is.EqualTo((BonusAt(0, 1), 1)));

        static string BonusAt(int star, int level) =>
            RuneUtils.GetDetails(BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, 3)!.GetBonus(star, level)[0], valueColor: "");
    }

    [Test]
    public void All_that_is_told_of_anything_fits_in_three_languages([Values("tips", "enemies", "towers", "runes")] string chapter)
    {
        Guide.UnlockAllEnemy();
        Guide.UnlockAllTower();
        Player.Screen.Tap(chapter + "Card");

        var content = Player.Find<GuideContent>();
        var entries = int.Parse(content.Found.Split('/')[1]);
        foreach (var language in AllLanguages)
        {
            BaseUser.Instance.SettingData.Language = language;
            for (var entry = 0; entry < entries; entry++)
            {
                content.Open(entry);
                Look();
            }
        }
    }

    static float Health(LocalDataType table) => BaseData.Instance.GetLocalData<BaseEnemyData>(table, 1)!.health;
}

public class TowerPageTests : BattleTest
{
    [Test]
    public void A_tower_that_was_built_after_the_first_lessons_is_known_in_every_battle_and_after_the_profile_was_loaded_anew()
    {
        StartServices();
        BaseUser.Instance.LoadData();
        Begin();
        Build(0, TowerType.Golem);
        Assert.That(IsKnown(TowerType.Golem), Is.False);

        Array.ForEach([0, 1, 2], BaseUser.Instance.TutorialData.AddFullGroupTutorialFollowId);
        Build(1, TowerType.Golem);

        Assert.That((IsKnown(TowerType.Golem), IsKnown(TowerType.Mage)), Is.EqualTo((true, false)));
    }

    static bool IsKnown(TowerType family) => BaseUser.Instance.GuideData.CheckUnlockTower(family, 0);
}
