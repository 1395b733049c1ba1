/*
 * Plays the encyclopedia as a player would, tapping nodes by name and reading back what the pages
 * show. Each test of the first class starts on the menu, enters a chapter by its card and may then
 * switch by tabs. What the player knows is kept in the profile's GuideData, which tests change
 * directly to lock or unlock entries. Most expected numbers are read from the game's tables, so
 * they follow a change of balance. The second class checks in a battle when building a tower makes
 * it known in that same GuideData.
 */
namespace Lampway.Tests;

public class EncyclopediaTests : DesignTest
{
    static Guide Guide => BaseUser.Instance.GuideData;

    /// <summary>
    /// Leaves the menu open for each test, so a test's first tap must go to a card and not to a
    /// tab.
    /// </summary>
    [SetUp]
    public void Open()
    {
        StartServices();
        SceneManager.Instance.PopUp(SceneNameConstants.ENCYCLOPEDIA);
        Settle();
    }

    [Test]
    public void It_closes_from_any_chapter_and_always_opens_on_its_menu()
    {
        Player.Screen.Tap("towersCard");
        Player.Screen.Tap("runesTab");
        Assert.That(Player.Sees("runes"));
        Assert.That(Player.Sees("towers"), Is.False);
        Assert.That(Player.Sees("towersCard"), Is.False);

        Player.Press(Key.Escape);
        Settle();
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.Empty);

        // Opened a second time to show that the chapter left by Escape isn't remembered.
        SceneManager.Instance.PopUp(SceneNameConstants.ENCYCLOPEDIA);
        Settle();
        Assert.That(Player.Sees("runes"), Is.False);
        Assert.That(Player.Sees("towersCard"));
    }

    [Test]
    public void No_tip_is_open_until_one_is_tapped()
    {
        // The first round enters by the card, the second by the tab. By then tip 1 has been opened
        // and left, so the second round also shows that leaving the chapter closes it.
        foreach (var chapter in new[] { "tipsCard", "tipsTab" })
        {
            Player.Screen.Tap(chapter);
            Assert.That(Player.Sees("TipNameLb"), Is.False, chapter);
            Assert.That(Player.Sees("1/gold"), Is.False, chapter);

            // The tip must be open after two taps, so the second must not close it again.
            Player.Screen.Tap("1", times: 2);
            Assert.That((Player.Find<GameplayTipsContent>().TipNameLb.text, Player.Sees("1/gold")), Is.EqualTo((LocalizeUtils.GetText("tips/tip_name_1"), true)), chapter);
            Player.Screen.Tap("runesTab");
        }
    }

    [Test]
    public void Whom_the_player_has_not_met_keeps_his_looks_his_words_and_his_numbers()
    {
        Guide.Enemies[1].Unlock = 0;
        Player.Screen.Tap("enemiesCard");
        Player.Screen.Tap("guide_1");

        var page = Player.Find<GuideContentEnemy>();
        Assert.That(page.nameText.text, Is.EqualTo("???"));
        Assert.That(page.skillText.text, Is.EqualTo("???"));
        Assert.That(page.descriptionText.text, Is.EqualTo("???"));
        Assert.That(page.properties.hp.value.text, Is.EqualTo("?"));
        Assert.That(page.properties.atk.value.text, Is.EqualTo("?"));
        Assert.That((Player.Sees("stage/puppet"), Icon()), Is.EqualTo((false, PathUtils.GuideUnknown())));

        // The page was filled before this meeting, so the test leaves the chapter and comes back
        // before it reads the same page object again.
        Guide.Meet(1);
        Player.Screen.Tap("enemiesTab");
        Player.Screen.Tap("towersTab");
        Player.Screen.Tap("enemiesTab");
        Player.Screen.Tap("guide_1");
        Assert.That((page.nameText.text, page.properties.hp.value.text), Is.EqualTo((LocalizeUtils.GetEnemyName(1), $"{Health(LocalDataType.EnemyNormal)}")));
        Assert.That((Player.Sees("stage/puppet"), Icon()), Is.EqualTo((true, PathUtils.GuideEnemyIcon(1))));

        // Finds the tile by the enemy it shows and not by its place in the list. First throws if
        // no tile shows enemy 1.
        string Icon() => page.listItemUI.Cast<GuideTile>().First(tile => tile.DataIndex == 1).guideIcon.picture!.Name;
    }

    /// <summary>
    /// The first four numbers are melee and ranged damage. Melee damage wins if there is any (3–4,
    /// not 9–9), else ranged damage is shown (5–6), and without both the atk line is gone. An
    /// attack speed of 2 reads 0.50, and 0 reads as a bare 0.
    /// </summary>
    [TestCase("3,4,9,9,2", "hp=7 atk=3–4 def=0 res=0 atkSpd=0.50 (Slow) moveSpd=0.00 (Slow) range=0.00 (Melee) critRate=0% critDamage=+0%")]
    [TestCase("0,0,5,6,0", "hp=7 atk=5–6 def=0 res=0 atkSpd=0 moveSpd=0.00 (Slow) range=0.00 (Melee) critRate=0% critDamage=+0%")]
    [TestCase("0,0,0,0,0", "hp=7 def=0 res=0 atkSpd=0 moveSpd=0.00 (Slow) range=0.00 (Melee) critRate=0% critDamage=+0%")]
    public void Of_an_enemys_numbers_only_his_damage_may_be_missing(string damageAndSpeed, string lines)
    {
        Player.Screen.Tap("enemiesCard");
        var numbers = Player.Find<UnitProperties>();
        // Columns that are left out count as 0, which is where the zeros for def, res, range and
        // the others come from.
        var row = Rows("health,min_damage,max_damage,min_ranged_damage,max_ranged_damage,attack_speed", $"7,{damageAndSpeed}").FirstRow;

        numbers.Show(new BaseEnemyData(row, EnemyDataType.NORMAL), isKnown: true);

        // Hidden lines are left out, so a missing atk shows up as a shorter string.
        var shown = numbers.Node.Children.Where(line => line.Active);
        Assert.That(string.Join(' ', shown.Select(line => $"{line.Name}={line.Get<GuideStat>()!.value.text}")), Is.EqualTo(lines));
    }

    [Test]
    public void An_enemy_stays_open_while_the_difficulties_go_round()
    {
        Guide.UnlockAllEnemy();
        Player.Screen.Tap("enemiesCard");
        Player.Screen.Tap("guide_1");
        var hp = Player.Find<GuideContentEnemy>().properties.hp.value;

        // Starts at normal. One step easier goes round to challenge, and the steps harder then
        // give normal, hard and challenge again.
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
        // The page opens at star 5 and level 20, the last of both. One step higher therefore goes
        // round to level 0 and leaves the star alone.
        Assert.That(page.bonusValueText.text, Is.EqualTo(BonusAt(5, 20)));

        Player.Screen.Tap("higher");
        Assert.That(page.bonusValueText.text, Is.EqualTo(BonusAt(5, 0)));

        Player.Screen.Tap("higher");
        // Goes from star 5 round to star 0 and keeps level 1. Stars count from 0, so star 0 lights
        // one picture.
        page.OnAddRuneStarButtonClick(1);
        Assert.That((page.bonusValueText.text, page.stars.Count(star => star.Active)), Is.EqualTo((BonusAt(0, 1), 1)));

        static string BonusAt(int star, int level) =>
            RuneUtils.GetDetails(BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, 3)!.GetBonus(star, level)[0], valueColor: "");
    }

    [Test]
    public void All_that_is_told_of_anything_fits_in_three_languages([Values("tips", "enemies", "towers", "runes")] string chapter)
    {
        // Enemies that are still locked would show only question marks, which say nothing about
        // whether the real texts fit.
        Guide.UnlockAllEnemy();
        Guide.UnlockAllTower();
        Player.Screen.Tap(chapter + "Card");

        var content = Player.Find<GuideContent>();
        // Found ends in a slash and the total, which is the number of entries to open.
        var entries = int.Parse(content.Found.Split('/')[1]);
        foreach (var language in AllLanguages)
        {
            // The language changes while the chapter is open, so each entry is opened again to be
            // filled in the new one.
            BaseUser.Instance.SettingData.Language = language;
            for (var entry = 0; entry < entries; entry++)
            {
                content.Open(entry);
                Look();
            }
        }
    }

    /// <summary>
    /// Reads enemy 1, the one behind guide_1, from the table of one difficulty.
    /// </summary>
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

        // The only change between the two builds of a Golem, so these three tutorial groups must
        // be what makes the second one count.
        Array.ForEach([0, 1, 2], BaseUser.Instance.TutorialData.AddFullGroupTutorialFollowId);
        // Uses another place, because the first Golem still stands on 0.
        Build(1, TowerType.Golem);

        Assert.That(IsKnown(TowerType.Golem));
        // No Mage was built, so this shows that the lessons alone don't make towers known.
        Assert.That(IsKnown(TowerType.Mage), Is.False);
    }

    static bool IsKnown(TowerType family) => BaseUser.Instance.GuideData.CheckUnlockTower(family, 0);
}
