namespace Lampway.Tests;

/// <summary>Tests the advice that players get after a defeat.</summary>
public class DefeatTests : BattleTest
{
    const int Footman = 3, Rider = 2, Safe = 10, Oath = 7, Flyer = 13, Boss = 8;

    /// <summary>After so many seconds, gold that the player still has counts as unused.</summary>
    const float LongEnough = 45;

    [TestCase("", 250, Flyer, Description = "there was gold left")]
    [TestCase("_flyers", 0, Flyer, Flyer, Footman)]
    [TestCase("_riders", 0, Rider)]
    [TestCase("_armour", 0, Safe, Safe, Rider)]
    [TestCase("_resistance", 0, Oath)]
    [TestCase("_crowd", 0, Footman, Footman, Safe)]
    [TestCase("_boss", 0, Footman, Footman, Boss)]
    [TestCase("_crowd", 0, Footman, Footman, Footman, Footman, Footman, Footman, Footman, Footman, Footman, Footman, Footman, Boss, Description = "the boss found nine of twenty flames")]
    public void The_advice_fits_those_who_took_most_flames(string advice, int gold, params int[] thieves)
    {
        Begin(map: 3);
        Battle.Gold = gold;
        Player.Step(LongEnough);
        Array.ForEach(thieves, WalkThroughTheGate);
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Controller.Result != null);
        Assert.That(Controller.Result!.Advice, Is.EqualTo("gameplay/defeat_advice" + advice));
    }

    [Test]
    public void Gold_from_the_last_kills_does_not_count_as_unused()
    {
        Begin(map: 3);
        Battle.Gold = 0;
        Player.Step(LongEnough);
        Battle.Gold = 1000;
        WalkThroughTheGate(Rider);
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Controller.Result != null);
        Assert.That(Controller.Result!.Advice, Is.EqualTo("gameplay/defeat_advice_riders"));
    }

    [TestCase(GameMode.CHALLENGE, 12, Rider, "_riders")]
    [TestCase(GameMode.CHALLENGE, 13, Rider, "", Description = "the rules of hell forbid barracks there")]
    [TestCase(GameMode.CAMPAIGN, 1, Safe, "", Description = "mages can't be built yet")]
    public void No_advice_asks_for_what_is_forbidden(GameMode mode, int map, int thief, string advice)
    {
        Begin(new Battleground(mode, map));
        Battle.Gold = 0;
        WalkThroughTheGate(thief);
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Controller.Result != null);
        Assert.That(Controller.Result!.Advice, Is.EqualTo("gameplay/defeat_advice" + advice));
    }

    [TestCase(true, "gameplay/defeat_advice_riders")]
    [TestCase(false, "gameplay/defeat_advice")]
    public void Nobody_is_told_to_spend_gold_that_would_have_bought_nothing(bool isLocked, string advice)
    {
        Begin();
        for (var spot = 0; spot < Map.Spots.Count; spot++)
            Build(spot, TowerType.Archer);
        Battle.listLock.Clear();
        if (isLocked)
            Battle.listLock.Add(new((int)TowerType.Archer, 1, 0));
        Battle.Gold = 1000;
        Player.Step(LongEnough);
        WalkThroughTheGate(Rider);
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Controller.Result != null);

        Assert.That(Controller.Result!.Advice, Is.EqualTo(advice));
    }

    [TestCase("_upgrade", "stars", 2)]
    [TestCase("_rune", "rune", 2)]
    [TestCase("_level", "gems", 2)]
    [TestCase("_enhance", "worn rune, crystals", 2)]
    [TestCase("_crowd", "worn rune", 2)]
    [TestCase("_crowd", "stars, rune, gems, crystals", 1, Description = "he lost there for the first time")]
    public void Whoever_loses_again_hears_first_of_what_he_has_and_does_not_use(string advice, string has, int mapLostBefore)
    {
        Begin(map: 2, HeroType.Lucius);
        var user = BaseUser.Instance;
        var runes = user.Accessories.RuneData;
        user.MoneyData.Ruby = has.Contains("gems") ? 10000 : 0;
        user.MoneyData.Topaz = has.Contains("crystals") ? 10000 : 0;
        user.InfoData.GetMap(1)!.Star = has.Contains("stars") ? 3 : 0;
        user.MoneyData.RefreshData();
        if (has.Contains("rune"))
            RewardUtils.AddData([new RuneItem(RuneType.Health, star: 4)], isSaveData: false, "test");
        if (has.Contains("worn"))
            runes.PutOn(runes.Runes[^1], (int)HeroType.Lucius, slotIndex: 0);
        StartGameData.selectedMapId = mapLostBefore;
        Defeats.Note(isVictory: false);
        StartGameData.selectedMapId = 2;

        WalkThroughTheGate(Footman);
        Battle.Gold = 0;
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Controller.Result != null);
        Assert.That(Controller.Result!.Advice, Is.EqualTo("gameplay/defeat_advice" + advice));
    }

    [Test]
    public void Every_advice_fits_where_it_is_read([Values] LanguageType language,
        [Values("", "_boss", "_flyers", "_riders", "_armour", "_resistance", "_crowd", "_upgrade", "_rune", "_level", "_enhance")] string advice)
    {
        StartServices();
        BaseUser.Instance.SettingData.Language = language;
        Scenes.PopUp(SceneNameConstants.REWARD_POPUP, new RewardGamePlayData { Advice = "gameplay/defeat_advice" + advice });
        Settle();
        Look(Readable);
    }
}
