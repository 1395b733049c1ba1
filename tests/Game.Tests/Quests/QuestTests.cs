using static Lampway.QUEST_TYPE;
using static Lampway.TARGET_TYPE;

namespace Lampway.Tests;

/// <summary>Tests that every step of every quest can be finished by playing, and in no other way.</summary>
public class QuestTests : DeedTest
{
    const int Lucius = (int)HeroType.Lucius, Plenty = 1_000_000;

    bool _hasFought;

    static IEnumerable<TestCaseData> Quests =>
        from list in new (QuestType Type, string Table)[]
        {
            (QuestType.Daily, "daily"), (QuestType.Weekly, "weekly"), (QuestType.Achievement, "achievements"),
            (QuestType.GrowthPackage, "growth"), (QuestType.NewYearDailyQuest, "newyear_daily"), (QuestType.NewYearAchievementQuest, "newyear_achievements"),
        }
        from row in Startup.Files.Lines($"design/quests/{list.Table}.csv").Select(line => line[0].Split(','))
        where row is [var id, "0", ..] && id != ""
        select new TestCaseData(list.Type, int.Parse(row[0])).SetArgDisplayNames($"{list.Table} {row[0]}", string.Join(' ', row.Skip(4).Take(3)));

    static int Casts => ListOf(QuestType.Daily).Quests.Single(quest => quest.questType == CAST).currentCount;

    static QuestList ListOf(QuestType type) => QuestManager.Instance.GetQuest(type);

    [TestCaseSource(nameof(Quests))]
    public void Each_step_is_finished_by_the_last_deed_that_it_asks_for(QuestType type, int id)
    {
        User.ShopData.GrowthData.IsOpen = true;
        var list = ListOf(type);
        list.CalculateQuest();
        var design = list.Kind.Table().Single(quest => quest.Id == id);
        var quest = list.Quests.Single(quest => quest.id == id);
        for (var step = 0; step < design.Counts.Count; step++)
        {
            Assert.That((quest.data.Level, quest.data.IsComplete), Is.EqualTo((step, quest.targetType == CHECK_IN)));
            Assert.That(quest.Description.Contains(" more "), Is.EqualTo(step > 0 && quest.currentCount == 0), $"step {step}: {quest.Description} {quest.currentCount}/{quest.Count}");
            Prepare(quest);
            Assert.That(quest.data.IsComplete, Is.EqualTo(quest.targetType == CHECK_IN), "before the last deed");
            DoTheLast(quest);
            Assert.That(quest.data.CanReceive, $"step {step}: {quest.Description} {quest.currentCount}/{quest.Count}");
            Claim(list, quest);
        }
        Assert.That(quest.data.IsReceived);
    }

    [Test]
    public void What_was_counted_in_a_battle_is_kept_from_its_end_on_and_if_the_window_is_closed([Values] bool ends)
    {
        ListOf(QuestType.Daily).CalculateQuest();
        Begin(map: 1, HeroType.Lucius);
        Cast();
        if (ends)
        {
            End(isVictory: false);
            Player.Step(1);
        }

        Restart();
        StartServices();
        Assert.That(Casts, Is.EqualTo(1));
    }

    [Test]
    public void A_battle_over_midnight_counts_whole_for_the_old_day_which_ends_on_the_map()
    {
        ListOf(QuestType.Daily).CalculateQuest();
        ListOf(QuestType.Weekly).CalculateQuest();
        Fight(
            () =>
            {
                Kill(Spawn(Goblin));
                Host.Sleep(TimeSpan.FromDays(1));
                Kill(Spawn(Goblin));
            },
            isVictory: true);
        Assert.That(Kills(QuestType.Daily), Is.EqualTo(2));
        Assert.That(Kills(QuestType.Weekly), Is.EqualTo(2));

        Do(() => Scenes.GoHome());
        Assert.That(Kills(QuestType.Daily), Is.Zero);
        Assert.That(Kills(QuestType.Weekly), Is.EqualTo(2));

        static int Kills(QuestType type) => ListOf(type).Quests.Single(quest => quest.questType == KILL).currentCount;
    }

    [Test]
    public void What_is_done_in_a_battle_is_saved_at_once_but_for_kills()
    {
        ListOf(QuestType.Daily).CalculateQuest();
        ListOf(QuestType.Weekly).CalculateQuest();
        Begin(map: 1, HeroType.Lucius);
        Player.Step(1);
        var weekly = World.Settings.Get(PlayerPrefsConstants.QUEST_WEEKLY, "");
        Cast();
        ListOf(QuestType.Weekly).Quests.Single(quest => quest.questType == KILL_BY).currentCount++;
        Player.Step(1);

        Assert.That(World.Settings.Get(PlayerPrefsConstants.QUEST_DAILY, ""), Does.Contain("\"c\":1,\"00\":0").And.Not.EqualTo(""));
        Assert.That(World.Settings.Get(PlayerPrefsConstants.QUEST_WEEKLY, ""), Is.EqualTo(weekly));
    }

    /// <summary>Prepares everything that the quest needs, except for its last deed.</summary>
    static void Prepare(BaseQuest quest)
    {
        User.MoneyData.Ruby = Plenty;
        User.MoneyData.Topaz = Plenty;
        User.MoneyData.RuneKey = Plenty;
        Bag.Runes.Clear();
        switch (quest.questType, quest.targetType)
        {
            case (COUNT, STARS):
                User.InfoData.Maps.ForEach(map => map.Star = map.Id > 0 && map.Id < quest.Count / 3 ? 3 : 0);
                break;
            case (COUNT or BUY, HERO):
                User.InfoData.GetListHero().Index().ToList().ForEach(hero => hero.Item.SetUnlock(hero.Index < quest.Count - 1));
                break;
            case (COUNT, ANY_HERO_LEVEL):
                User.InfoData.GetListHero().Index().ToList().ForEach(hero => Raise(hero.Item, hero.Index < quest.Count - 1 ? quest.Victim + 1 : quest.Victim));
                break;
            case (UPGRADE, CRYSTAL_MINE):
                User.CrystalMine.SetLevel(quest.Count - 1);
                break;
            case (EQUIP_RUNE, _):
                for (var slot = 0; slot < quest.Count - 1; slot++)
                    Wear(quest.Victim, slot);
                break;
            case (COMPLETE, COMPLETE_STAR_SILVER or COMPLETE_STAR_GOLD or COMPLETE_STAR_PURPLE):
                User.InfoData.Maps.ForEach(map => map.Star = 9);
                User.MoneyData.UpdateStar();
                break;
            case (UPGRADE, _):
                User.InfoData.Maps.ForEach(map => map.Star = 9);
                User.MoneyData.UpdateStar();
                quest.currentCount = quest.Count - 1;
                break;
            case (ENHANCE, _) when quest.Victim >= 0:
            case (COUNT, CHECK_IN):
                break;
            default:
                quest.currentCount = quest.Count - 1;
                break;
        }
    }

    void DoTheLast(BaseQuest quest)
    {
        var victim = Math.Max(quest.Victim, 0);
        switch (quest.questType, quest.targetType)
        {
            case (KILL, _):
                Fight(() => Kill(Spawn(victim)));
                break;
            case (KILL_BY, _):
                Fight(() => LetFall((TowerType)victim));
                break;
            case (BUILD, TOWER):
                Fight(() => Press(3, "archer"));
                break;
            case (BUILD, MAGE_TOWER):
                Fight(() => Press(3, ["mage", .. Enumerable.Repeat("upgrade", victim)]));
                break;
            case (SELL, _):
                Fight(() => Sell(quest.Count));   // this quest counts for a single battle
                break;
            case (CAST, _):
                Fight(Cast, heroes: HeroType.Lucius);
                break;
            case (USE, _):
                Fight(() =>
                {
                    CallWave();
                    Player.Screen.Tap("bag");
                    Player.Screen.Tap("itemBar/jar");
                    Player.Map.Tap(East.X, East.Y);
                });
                break;
            case (QUEST_TYPE.PLAY, TOURNAMENT):
                EventDispatcher.Instance.PostEvent(Scenes, EventID.TournamentResult, new GamePlayData());
                break;
            case (COUNT, TOURNAMENT_RANK):
                EventDispatcher.Instance.PostEvent(Scenes, EventID.LoadCompleteTournament, quest.Victim);
                break;
            case (_, TRIAL_HERO):
                Begin(new Battleground(GameMode.HERO_TRIAL, 0), HeroType.Lucius);
                Controller.UpdateUI(isVictory: true);
                Player.Step(1);
                break;
            case (QUEST_TYPE.PLAY, _):
                Fight(() => { });
                break;
            case (SURVIVAL, _):
                Fight(() => { }, heroes: HeroType.Lucius);
                break;
            case (PLAY_VICTORY, MAP_NIGHTMARE):
                Fight(() => { }, isVictory: true, DifficultyType.NIGHTMARE);
                break;
            case (PLAY_VICTORY, MAP_CHALLENGE):
                Fight(() => { }, isVictory: true, DifficultyType.HELL);
                break;
            case (PLAY_VICTORY, _):
                Fight(() => { }, isVictory: true);
                break;
            case (COMPLETE, MAP_CAMPAIGN_ANY):
                Fight(() => { }, isVictory: true, map: Math.Max(quest.Victim, 1));
                break;
            case (COUNT, STARS):
                _hasFought = false;
                Do(() => Scenes.GoHome());
                Fight(() => { }, isVictory: true, map: quest.Count / 3);
                break;
            case (COUNT, WAVE):
                Fight(() =>
                {
                    CallWaves(3);
                    StepUntil(() => Battle.CurrentWave == 3);
                });
                break;
            case (COMPLETE, COMPLETE_STAR_SILVER or COMPLETE_STAR_GOLD or COMPLETE_STAR_PURPLE):
                while (Info.GetNodes(TreeOf(quest)).Any(node => node.TryBuy())) { }
                break;
            case (UPGRADE, CRYSTAL_MINE):
                RaiseMine();
                break;
            case (UPGRADE, _):
                Assert.That(Info.GetNodes(TreeOf(quest)).Any(node => node.TryBuy()));
                break;
            case (COUNT or BUY, HERO):
                RewardUtils.AddData(new BaseItem(User.InfoData.GetListHero().Find(hero => !hero.IsUnlock)!.Id, 1, ItemType.Hero), isSaveData: true, "test");
                break;
            case (COUNT, ANY_HERO_LEVEL):
                Assert.That(User.InfoData.GetListHero()[quest.Count - 1].BuyLevel(quest.Victim + 1));
                break;
            case (BUY, _):
                Assert.That(RewardUtils.Buy(new BaseItem(0, 10, ItemType.Ruby), [new BaseItem(0, 1, ItemType.Power)], "shop"));
                break;
            case (SPENT, _):
                Assert.That(RewardUtils.Pay([new BaseItem(0, 1, quest.targetType == GEM ? ItemType.Ruby : ItemType.Topaz)], "shop"));
                break;
            case (SUMMON, _):
                var chest = BaseData.Instance.RowsOf<RuneSummomItemData>(LocalDataType.RuneSummon).Single(chest => RuneChest.IsSmall(chest) == (quest.targetType == ANY_RUNE));
                Assert.That(RuneChest.Open(chest, RuneChest.PriceOf(chest)), Is.Not.Null);
                break;
            case (ENHANCE, _):
                foreach (var deed in Enhance(new RuneItem(RuneType.Life, star: 0), level: Math.Max(quest.Victim, 1)))
                    deed();
                break;
            case (COMPOSE, _):
                var three = Enumerable.Range(0, 3).Select(_ => new RuneItem(RuneType.Life, star: Math.Max(quest.Victim - 1, 0))).ToList();
                three.ForEach(Bag.AddRune);
                Assert.That(Bag.ComposeRune(three[0]));
                break;
            case (EQUIP_RUNE, _):
                Wear(quest.Victim, slot: quest.Count - 1);
                break;
            case (EARN, _):
                Bag.AddRune(new RuneItem(RuneType.Life, star: 0));
                Assert.That(RuneUtils.Sell([Bag.Runes[^1]]), Is.Positive);
                break;
            case (COMPLETE, ALL_DAILY_QUEST or ALL_WEEKLY_QUEST or NEW_YEAR_ALL_DAILY_QUEST):
                var list = QuestListKind.All.Select(kind => ListOf(kind.Type)).Single(list => list.Quests.Contains(quest));
                var other = list.Quests.First(it => it != quest);
                other.currentCount = other.Count;
                Claim(list, other);
                break;
            case (COUNT, CHECK_IN):
                break;
            default:
                Assert.Fail($"DoTheLast has no case for the quest '{quest.Description}'");
                break;
        }
    }

    /// <summary>Claims a reward without the video that would double it.</summary>
    void Claim(QuestList list, BaseQuest quest)
    {
        Do(() => list.Claim(quest));
        if (Front == SceneNameConstants.REQUIRE_POPUP_ADS_IMGAME)
            Press("no");
    }

    void Cast()
    {
        Player.Screen.Tap("skill");
        Player.Map.Tap(Hero.Position.X + .3f, Hero.Position.Y);
    }

    static StarType TreeOf(BaseQuest quest) => quest.targetType switch
    {
        STAR_SILVER or COMPLETE_STAR_SILVER => StarType.NORMAL,
        STAR_GOLD or COMPLETE_STAR_GOLD => StarType.HARD,
        _ => StarType.CHALLENGE,
    };

    static void Raise(HeroItem hero, int level)
    {
        hero.SetUnlock(true);
        hero.SetLevel(level);
        hero.Exp = StatsUtils.GetExpHeroUpLevel(level - 1);
    }

    static void Wear(int star, int slot)
    {
        var rune = new RuneItem(RuneType.Life, Math.Max(star, 0));
        Bag.AddRune(rune);
        Assert.That(Bag.PutOn(rune, Lucius, slot));
    }

    /// <summary>Does something in a battle: in a new one the first time, then in the next one on the same map.</summary>
    void Fight(Action deed, bool isVictory = false, DifficultyType difficulty = DifficultyType.NORMAL, int map = 1, params HeroType[] heroes)
    {
        if (_hasFought)
            Again();
        else
            Begin(new Battleground(GameMode.CAMPAIGN, map), difficulty, heroes);
        _hasFought = true;
        Battle.Gold = Plenty;
        User.InfoData.GetItem(0)!.Quantity = 10;
        Battle.listLock.Clear();
        deed();
        End(isVictory);
    }

    /// <summary>Opens the buttons around a build spot and presses some, each twice, because the first press only asks.</summary>
    void Press(int spot, params string[] choices)
    {
        foreach (var choice in choices)
        {
            Player.Map.Tap(Map.Spots[spot].Position.X, Map.Spots[spot].Position.Y + .1f);
            Player.Screen.Tap($"wheel/{choice}", times: 2);
        }
    }

    void LetFall(TowerType family)
    {
        var tower = Build(0, family);
        Player.Step(3);
        var victim = Post(Map.Spots[0].defaultPos, health: 1);
        StepUntil(() => victim.IsDead, atMost: 20);
        Assert.That(tower.Exists());
    }
}
