namespace Lampway.Tests;

/// <summary>Tests the rules that maps have on the hardest difficulty, and what is counted for them.</summary>
public class ChallengeTests : BattleTest
{
    /// <summary>A map whose rules allow no archers and only three power-ups.</summary>
    const int MillPond = 2;

    static CheckConditionService Conditions => CheckConditionService.Instance;

    string[] MarkedRules => [.. Player.Find<ChallengeRuleScene>().conditionsUI.Where(line => line.isPassGo.ActiveInTree).Select(line => line.detailsLb.text)];

    [Test]
    public void A_broken_rule_is_marked_at_once_and_costs_a_star_and_reading_holds_the_battle()
    {
        BeginChallenge(MillPond, HeroType.Lucius);
        Player.Screen.Tap("speed");
        Assert.That(ReadRules(), Is.Empty, "No rule should be broken at the start");

        Player.Screen.Tap("close");
        Settle();
        Assert.That((World.Clock.Scale, Player.Sees("challengebutton/mark")), Is.EqualTo((2f, false)));

        Build(0, TowerType.Archer);
        Assert.That(Player.Sees("challengebutton/mark"));
        Assert.That(ReadRules(), Is.EqualTo(["Build no archers"]));

        Player.Screen.Tap("close");
        Controller.UpdateUI(isVictory: true);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP));
        Assert.That((Controller.Result!.Star, Player.Find<RewardPopupScene>().brokenRules.text), Is.EqualTo((8, "Build no archers")));
    }

    [Test]
    public void Only_a_challenge_has_rules_to_read()
    {
        Begin(MillPond);
        Assert.That(Player.Sees("challengebutton"), Is.False);
    }

    [Test]
    public void Every_rule_fits_where_it_is_read([Values] LanguageType language)
    {
        StartServices();
        BaseUser.Instance.SettingData.Language = language;
        foreach (var rules in BaseData.Instance.RowsOf<ChallengeData>(LocalDataType.ChallengeMode))
        {
            Scenes.PopUp(SceneNameConstants.CHALLENGE_RULE_SCENE, ChallengeRuleItem.ListOf(rules, new(9, 9, 9, 9, 9, 9, Heart: 0)));
            Settle();
            Look(Readable);
            Assert.That(Player.Find<ChallengeRuleScene>().conditionsUI, Has.Count.GreaterThanOrEqualTo(rules.Conditions.Count));

            Scenes.PopUp(SceneNameConstants.REWARD_POPUP, new RewardGamePlayData { IsVictory = true, Star = 7, BrokenRules = rules.BrokenBy(new(9, 9, 9, 9, 9, 9, Heart: 1)).ConvertAll(rule => rule.Details) });
            Settle();
            Look(Readable);
            Assert.That(Player.Find<RewardPopupScene>().brokenRules.PreferredWidth, Is.LessThan(394), language.ToString());
            Scenes.CloseAllPopUp();
            Settle();
        }
    }

    [Test]
    public void Upgrades_count_as_towers_built_and_each_tower_and_hero_is_reported_as_he_ended()
    {
        BeginChallenge(MillPond, HeroType.Lucius);
        Battle.Gold = 10_000;
        Buy(spot: 0, "barracks", "upgrade", "upgrade", "sell");
        Buy(spot: 3, "mage", "upgrade");

        Kill(Hero);
        Assert.That(Conditions.GetConditionData().HeroUse, Is.Zero);
        Hero.Revive();
        Hero.skillModule.GetSkillCurrent()!.PlaySkill(Hero.Position);
        Assert.That(Conditions.GetConditionData(), Is.EqualTo(new MapDataUse(Barrack: 3, Archer: 0, Golem: 0, Mage: 2, PowerUp: 0, HeroUse: 1, Heart: 0)));

        Controller.UpdateUI(isVictory: true);
        StepUntil(() => Controller.Result != null);
        Player.Step(.1f);
        var log = LocalBackend.Current.Files.Read(LocalAnalytics.LogFile);
        Assert.That(log, Does.Contain("""
            "event":"stage_tower","parameters":[["stage",2002],["win",1],["tower_id",2],["tower_level",1],["skill_1",0],["skill_2",0]]
            """.Trim()));
        Assert.That(log, Does.Contain("""
            "event":"stage_tower_sell","parameters":[["stage",2002],["win",1],["tower_id",1],["tower_level",2],["skill_1",0],["skill_2",0]]
            """.Trim()));
        Assert.That(log, Does.Contain("""
            "event":"stage_hero","parameters":[["stage",2002],["win",1],["hero_id",0],["level_hero",1],["skills",1],["revive",1]]
            """.Trim()));
    }

    void BeginChallenge(int map, params HeroType[] heroes)
    {
        Startup.StartBattle(World, map, heroes);
        StartGameData.SetData(GameMode.CHALLENGE, DifficultyType.HELL, map);
        StepUntil(() => GameController.IsReady, atMost: 5);
        Settle();
    }

    string[] ReadRules()
    {
        Player.Screen.Tap("challengebutton/face");
        Settle();
        Assert.That(World.Clock.Scale, Is.Zero);
        return MarkedRules;
    }

    void Buy(int spot, params string[] buttons)
    {
        foreach (var button in buttons)
        {
            Player.Map.Tap(Map.Spots[spot].Position.X, Map.Spots[spot].Position.Y);
            Player.Screen.Tap(button, times: 2);
        }
    }
}
