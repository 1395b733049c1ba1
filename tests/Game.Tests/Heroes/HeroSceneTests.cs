namespace Lampway.Tests;

/// <summary>Tests the hero room, and how the player gets new heroes.</summary>
public class HeroSceneTests : CalendarTest
{
    const int Lucius = (int)HeroType.Lucius, Daena = (int)HeroType.Daena, Lydia = (int)HeroType.Lydia, Gale = (int)HeroType.Gale;

    UnlockButtonUI Way => Player.Find<BuyHeroPopupScene>().unlock;
    int Chosen => Player.Find<RuneListHero>().HeroId;
    bool IsOwned(int hero) => User.InfoData.CheckUnlockHero(hero);

    [SetUp]
    public void ComeHome() => ComeToQuietMap();

    void Enter(int? heroId = null)
    {
        Scenes.AddScreen(SceneNameConstants.HERO_ROOM, heroId);
        Settle();
    }

    void Escape()
    {
        Player.Press(Key.Escape);
        Settle();
    }

    void Offer(int heroId, int gems)
    {
        Enter();
        User.MoneyData.Ruby = gems;
        BuyHeroPopupScene.Offer(heroId);
        Settle();
    }

    static int PriceOf(int hero) => User.InfoData.GetHeroItem(hero)!.JoiningPrice!.Quantity;

    [TestCase(8, false)]
    [TestCase(9, true, Description = "a point is left, though no skill may rise before level 10")]
    public void Dots_lead_to_the_hero_who_has_a_skill_point_left_and_to_his_skills(int level, bool isCalled)
    {
        var hero = User.InfoData.GetHeroItem(Lucius)!;
        hero.SetLevel(level);
        hero.Actives.Concat(hero.Passives).ToList().ForEach(skill => skill.level = 2);
        hero.UpdatePointSkill();
        Press("heroes");
        Assert.That((Front, Chosen), Is.EqualTo((SceneNameConstants.HERO_ROOM, Lucius)));
        Assert.That(Player.Find<HeroItemUI>($"hero_{Lucius}").imgBadge.Active, Is.EqualTo(isCalled));
        Assert.That(Player.Find<BadgeUI>("skillsTab/badge").IsShown, Is.EqualTo(isCalled));
    }

    [TestCase(Gale, Gale)]
    [TestCase((int)HeroType.Asura, Lucius, Description = "Asura is in no list")]
    [TestCase(99, (int)HeroType.Melaena)]
    [TestCase(-3, Lucius)]
    public void It_opens_with_the_hero_who_is_asked_for_and_next_time_with_the_first(int asked, int shown)
    {
        Enter(asked);
        Assert.That(Chosen, Is.EqualTo(shown));

        Escape();
        Enter();
        Assert.That(Chosen, Is.EqualTo(Lucius));
    }

    [Test]
    public void What_came_in_on_a_screen_over_the_room_is_there_when_that_closes()
    {
        Enter(Gale);
        Press("skillsTab");
        Scenes.AddScreen(SceneNameConstants.UPGRADE);
        Settle();
        RewardUtils.AddData([new BaseItem(Gale, 1, ItemType.Hero), new BaseItem(Gale, 5, ItemType.UpLevelHero)], isSaveData: false, "test");

        Escape();
        Press("train");
        Assert.That((Front, User.InfoData.GetHeroItem(Gale)!.Actives[0].level), Is.EqualTo((SceneNameConstants.HERO_ROOM, 2)));
    }

    [Test]
    public void An_open_tab_follows_the_choice_and_escape_closes_it_before_the_room()
    {
        Enter();
        Press("storyTab");
        Press($"hero_{Gale}");
        Assert.That(Chosen, Is.EqualTo(Gale));
        Assert.That(Player.Sees("story"));
        Assert.That(Player.Sees("overview"), Is.False);

        Escape();
        Assert.That((Front, Player.Sees("story")), Is.EqualTo((SceneNameConstants.HERO_ROOM, false)));
        Assert.That(Player.Find<HeroOverview>().textRole.key, Is.EqualTo(LocalizeKey.HERO_ROLE + Gale));
        Escape();
        Assert.That(Front, Is.EqualTo(SceneNameConstants.WORLD_MAP));
    }

    [Test]
    public void Escape_closes_a_tab_with_the_sheet_that_is_open_in_it()
    {
        Enter();
        Press("runesTab");
        var runes = Player.Find<RuneSceneContent>();
        runes.Show(new RuneItem(RuneType.Damage, star: 0));
        runes.composeController.ShowSellRune();

        Escape();
        Assert.That((Front, Player.Sees("runes")), Is.EqualTo((SceneNameConstants.HERO_ROOM, false)));
        Press("runesTab");
        Assert.That(Player.Sees("runes"));
        Assert.That(Player.Sees("runes/sell"), Is.False);
    }

    [Test]
    public void Beside_the_next_level_stands_what_it_adds()
    {
        Enter(Gale);
        User.InfoData.GetHeroItem(Gale)!.SetUnlock(true);
        Player.Find<HeroScene>().UpdateUI();

        var growth = BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Gale)!.UpgradeLevelData!;
        float[] gains = [growth.health, growth.maxDamage, growth.armor, growth.resistance];
        Assert.That(Player.Find<UIHeroContentInfo>().gain.Select(it => it.amount.text), Is.EqualTo(gains.Select(gain => $"+{gain:0.#}")));
    }

    [Test]
    public void Whoever_is_chosen_answers_in_turn_with_all_he_has_to_say()
    {
        Enter();
        List<string> heard = [];
        foreach (var hero in new[] { Gale, Lydia, Gale, Daena, Gale, Daena, Gale })
        {
            Player.Step(.1f);   // the voice before is still speaking
            Player.Screen.Tap($"hero_{hero}");
            Tick();
            Tick();
            heard.Add(Voices());
        }

        Assert.That(heard, Is.EqualTo(["gale-agrees", "lydia-agrees", "gale-goes", "daena-agrees", "gale-ready", "daena-goes", "gale-agrees"]));
    }

    string Voices()
    {
        List<Heard> all = [];
        World.Sound.Listen(all);
        return string.Join(' ', all.Select(it => it.Take.File).Where(file => file.Contains("voices/")).Select(file => file.Split('/', '.')[^3]));
    }

    [Test]
    public void Whoever_agrees_at_the_second_time_pays_a_hero_once_and_he_is_welcomed()
    {
        Offer(Gale, gems: 3 * PriceOf(Gale));
        Press("buy");
        Press("no");
        Assert.That((Front, IsOwned(Gale), User.MoneyData.Ruby), Is.EqualTo((SceneNameConstants.HERO_ROOM, false, 3 * PriceOf(Gale))));

        Player.Find<HeroScene>().Select(Gale);
        Press("buy");
        var yes = Player.Find<Button>("yes");
        Assert.That(yes.interactable);
        Player.Screen.Tap("yes");
        yes.Click();
        Player.Step(.6f);
        Assert.That((IsOwned(Gale), User.MoneyData.Ruby), Is.EqualTo((true, 2 * PriceOf(Gale))));
        Assert.That((Chosen, Player.Sees("welcome")), Is.EqualTo((Gale, true)));
    }

    [Test]
    public void A_hero_paid_with_money_is_welcomed_at_once()
    {
        Offer(Gale, gems: 0);
        Press("purchase");
        Press("yes");
        Player.StepUntil(() => IsOwned(Gale), atMost: 3);
        Player.Step(.6f);

        Assert.That((Front, Chosen, Player.Sees("welcome")), Is.EqualTo((SceneNameConstants.HERO_ROOM, Gale, true)));
    }

    [Test]
    public void Who_has_left_the_room_before_the_payment_arrives_is_shown_whom_he_got()
    {
        Offer(Gale, gems: 0);
        Backend.Get<LocalStore>().PaymentSeconds = 40;
        Press("purchase");
        Press("yes");
        Player.Step(31);
        Do(Scenes.CloseAllPopUp);
        Escape();
        Player.StepUntil(() => IsOwned(Gale), atMost: 20);
        Settle();

        Assert.That(Front, Is.EqualTo(SceneNameConstants.REWARD_GIFT_POPUP));
    }

    [TestCase(Gale, 20, "buy", SceneNameConstants.REQUIRE_POPUP, Description = "a gem too few: he may go to the shop")]
    [TestCase(Lydia, 1, "condition", SceneNameConstants.NOTIFY_POPUP, Description = "map 2 isn't won")]
    public void Who_cant_have_a_hero_yet_is_told_why_and_keeps_his_gems(int hero, int won, string pressed, string told)
    {
        WinMaps(won);
        Enter(hero);
        var gems = User.MoneyData.Ruby = PriceOf(hero) - 1;
        Press(pressed);

        Assert.That((Front, IsOwned(hero), User.MoneyData.Ruby), Is.EqualTo((told, false, gems)));
    }

    [Test]
    public void Whoever_may_join_stands_there_in_colour_also_for_money_and_whoever_waits_for_a_map_in_grey()
    {
        WinMaps(1);
        Enter();
        foreach (var (hero, look) in new[] { (Gale, Runtime.Look.Normal), (Lydia, Runtime.Look.Grey) })
        {
            Player.Find<HeroScene>().Select(hero);
            Assert.That(Player.Find<HeroItemUI>($"hero_{hero}").img.look, Is.EqualTo(look), $"{(HeroType)hero}");
            Assert.That(Player.Find<UIHeroContentInfo>().splashArt.figure.look, Is.EqualTo(look), $"{(HeroType)hero}");
            Assert.That(Player.Sees("purchase"), Is.EqualTo(hero == Gale));
        }
    }

    [Test]
    public void Every_hero_says_in_every_language_what_he_joins_for()
    {
        Offer(Gale, gems: 0);
        foreach (var language in AllLanguages)
        {
            User.SettingData.Language = language;
            foreach (var hero in User.InfoData.GetListHero().Where(hero => !hero.IsUnlock))
            {
                Player.Find<BuyHeroPopupScene>().OnSet(hero.Id);
                Look();
                Assert.That(Way.lbNote.text, Does.Not.Contain("/"), $"{hero.GetHeroType()} in {language}");
            }
        }
    }

    [Test]
    public void A_stranger_can_be_tried_and_the_way_back_leads_to_the_map()
    {
        Offer(Gale, gems: 0);
        Player.Screen.Tap($"{SceneNameConstants.BUY_HERO_POPUP}/trial");
        Player.Step(5);
        Assert.That((Front, StartGameData.selectedMode), Is.EqualTo((SceneNameConstants.GAME_PLAY, GameMode.HERO_TRIAL)));
        Assert.That(StartGameData.selectedHeroes, Is.EqualTo([Gale]));

        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Quit);
        Settle();
        Assert.That((Front, IsOwned(Gale)), Is.EqualTo((SceneNameConstants.WORLD_MAP, false)));
    }

    [TestCase(0, true, SceneNameConstants.HeroLevelUpScene)]
    [TestCase(-1, true, SceneNameConstants.HERO_ROOM)]
    [TestCase(0, false, SceneNameConstants.HERO_ROOM)]
    public void Only_the_highest_level_is_celebrated_while_he_may_be_asked_for_a_rating(int levelsFromTop, bool mayBeAsked, string front)
    {
        if (!mayBeAsked)
            User.EventData.SetRate();
        Enter();
        Escape();
        Rise();
        Assert.That(Front, Is.EqualTo(SceneNameConstants.WORLD_MAP), "Only the heroes' room should ask: in a battle the question would be in the way");

        Enter();
        Rise();
        Assert.That(Front, Is.EqualTo(front));

        void Rise()
        {
            EventDispatcher.Instance.PostEvent(EventID.HeroLevelUp, new HeroItem { Id = Lucius, Level = LockScene.Instance.LimitMaxLevelHero + levelsFromTop });
            Settle();
        }
    }
}
