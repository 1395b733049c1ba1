using Newtonsoft.Json.Linq;
using static Lampway.ItemType;

namespace Lampway.Tests;

public class RewardTests : ProfileTest
{
    const string Code = RewardUtils.GiftCodeSource;

    static readonly Dictionary<ItemType, (string Category, Func<double> Balance)> Balances = new()
    {
        [Ruby] = ("currency", () => User.MoneyData.Ruby),
        [Topaz] = ("currency", () => User.MoneyData.Topaz),
        [RuneKey] = ("currency", () => User.MoneyData.RuneKey),
        [Mileage] = ("currency", () => User.MoneyData.Mileage),
        [Power] = ("power", () => User.InfoData.Items[2].Quantity),
        [CampaignEnergy] = ("none", () => User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)),
        [Stamina] = ("none", () => User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN)),
        [DailyDungeonTopazEnergy] = ("currency", () => User.EnergyUserData.GetEnergy(EnergyType.DAILY_DUNGEON_TOPAZ)),
        [HalloweenEnergy] = ("none", () => User.EnergyUserData.GetEnergy(EnergyType.HALLOWEEN)),
        [ChristmasEnergy] = ("none", () => User.EnergyUserData.GetEnergy(EnergyType.CHRISTMAS)),
        [NewYearEnergy] = ("none", () => User.EnergyUserData.GetEnergy(EnergyType.NEWYEAR)),
        [HalloweenCandy] = ("none", () => User.EventData.HalloweenEventData.Candy),
        [ChristmasCurrency] = ("none", () => User.EventData.ChristmasEventData.Currency),
        [NewYearCurrency] = ("none", () => User.EventData.NewYearEventData.Currency),
    };

    static IEnumerable<ItemType> AmountKinds => Balances.Keys;
    static IEnumerable<ItemType> Skins => Enum.GetValues<ItemType>().Where(RewardUtils.IsTypeHeroSkin);

    /// <summary>The changes of items in the analytics log: type, category, name, id, value, remaining, source and the source's id.</summary>
    static string[] Reported =>
    [
        .. from line in (LocalBackend.Current.Files.Read(LocalAnalytics.LogFile) ?? "").Split('\n')
           where line.Contains("resource_update")
           select string.Join(' ', JObject.Parse(line)["parameters"]!.Select(pair => pair[1])).Trim(),
    ];

    [SetUp]
    public void SaveWhatTheStartChanged() => AutoSaveData.Instance!.CheckAndSaveData();

    [TestCaseSource(nameof(AmountKinds))]
    public void An_amount_is_earned_and_spent_with_its_report_and_its_record_saved(ItemType kind)
    {
        var (category, balance) = Balances[kind];
        var name = kind.ToString().ToLower();
        var first = balance();

        RewardUtils.AddData(new BaseItem(2, 50, kind), isSaveData: true, "quest", "7");
        RewardUtils.AddSpentData(new BaseItem(2, 30, kind), isSaveData: true, "shop", "1");
        Assert.That(Reported, Is.EqualTo([$"earn {category} {name} 2 50 {first + 50} quest 7", $"spend {category} {name} 2 30 {first + 20} shop 1"]));

        StartAgain();
        Assert.That(balance(), Is.EqualTo(first + 20));
    }

    [TestCaseSource(nameof(AmountKinds))]
    public void An_amount_never_wraps_and_counts_single_pieces_however_large_it_is(ItemType kind)
    {
        Grant(new(2, int.MaxValue, kind), new(2, int.MaxValue, kind));
        RewardUtils.AddSpentData(new BaseItem(2, 1, kind), isSaveData: true, "shop");

        StartAgain();
        Assert.That(Balances[kind].Balance(), Is.EqualTo(int.MaxValue - 1));
    }

    static readonly TestCaseData<BaseItem, string?, Func<object>, object>[] Things =
    [
        Thing(new(4, 1, Hero), "earn character hero 4 1 1", () => User.InfoData.CheckUnlockHero(4), true),
        Thing(new RuneItem(RuneType.Health, star: 2, level: 5) { Quantity = 3 }, "earn equipment rune 3 3 3",
            () => string.Join(' ', User.Accessories.RuneData.Runes.Select(rune => $"{rune.UId}:{rune.GetKeyCheckSame()}")), "0:3_12_2_5 1:3_12_2_5 2:3_12_2_5"),
        Thing(new GiftItem { Id = -1, Quantity = 40, Type = (int)Rune, star = 4 }, "earn equipment rune -1 40 40",
            () => User.Accessories.RuneData.Runes.Where(rune => rune is { Star: 4, Id: >= 0 }).DistinctBy(rune => rune.Id).Count() > 3, true),
        Thing(new(2, 1, UnlockTowerPurple), "earn unlock_tower_purple unlocktowerpurple 2 1 0", () => User.ShopData.UnlockTowerPurpleMage, true),
        Thing(new(3, 99, UnlockMap), "earn none unlockmap 3 99 0", () => (User.InfoData.Maps[2].Star, User.InfoData.Maps[3].Star, User.UserInfoData.IgnoreTracking), (0, 9, true)),
        Thing(new(3, 2, UnlockMapTo), "earn none unlockmapto 3 2 0", () => User.InfoData.Maps.Sum(map => map.Star), 8),
        Thing(new(999, 2, UnlockMapTo), null, () => User.InfoData.GetMapIdCurrent(), -1),
        Thing(new(0, 3, CrystalMineLevel), "earn currency crystalminelevel 0 2 3", () => User.CrystalMine.level, 3),
        Thing(new(0, 1, CrystalMineLevel), null, () => User.CrystalMine.level, 1),
        Thing(new(0, 17, CrystalMineStorage), null, () => User.CrystalMine.currentStorage, 17),
        Thing(new(0, 5, UpLevelHero), null, () => (User.InfoData.Heroes[0].Level, User.InfoData.Heroes[0].Exp), (5, 1250f)),
        Thing(new(0, 999, UpLevelHero), null, () => User.InfoData.Heroes[0].Level == LockScene.Instance.LimitMaxLevelHero, true),
        Thing(new(0, 1, UnlockEncylopedia), null, () => User.GuideData.Enemies.Concat(User.GuideData.Towers.Values).All(page => page.IsUnlock), true),
        Thing(new(0, 30, Invest), "earn none invest 0 1 1", () => User.ShopData.NumberInvestRemain, 30),
        Thing(new(0, 1234, TimeEndSalebundleChampion), null, () => User.ShopData.TimeRemainSalebundleChampion, 1234L),
        Thing(new(0, 1, HalloweenBattlePassPremium), "earn none halloweenbattlepasspremium 0 1 0", Passes, "halloween"),
        Thing(new(0, 1, ChristmasBattlePassPremium), "earn none christmasbattlepasspremium 0 1 0", Passes, "christmas"),
        Thing(new(0, 1, NewYearBattlePassPremium), "earn none newyearbattlepasspremium 0 1 0", Passes, "newyear"),
    ];

    [TestCaseSource(nameof(Things))]
    public void A_thing_is_granted_reported_and_saved(BaseItem item, string? report, Func<object> look, object expected)
    {
        Grant(item);
        Assert.That(Reported, Is.EqualTo(report == null ? [] : new[] { $"{report} test" }));
        var powers = Powers();
        BaseData.Instance.UpdateCacheHero();
        Assert.That(powers, Is.EqualTo(Powers()), "The heroes' strength should be up to date at once");

        StartAgain();
        Assert.That(look(), Is.EqualTo(expected));
    }

    [Test]
    public void Every_outfit_goes_to_its_hero()
    {
        Grant([.. Skins.Select(skin => new BaseItem(0, 1, skin))]);
        Assert.That(Reported, Is.EqualTo(Skins.Select(skin => $"earn skin skin_hero_{(int)RewardUtils.GetHeroType(skin)} {BaseData.Instance.GetSkinId(skin, 0)} 1 0 test")));

        StartAgain();
        Assert.That(User.Accessories.HeroSkin.Values.Sum(hero => hero.List.Count - 1), Is.EqualTo(Skins.Count()));
        Assert.That(Skins.All(User.InfoData.CheckSkinUnlocked));
    }

    [Test]
    public void Quests_and_screens_hear_of_each_change_and_one_that_fails_stops_no_purchase()
    {
        List<string> heard = [];
        EventManager.OnSpentGem += gems => throw new InvalidOperationException($"spent {gems}");
        EventManager.BuyItem += (id, quantity) => heard.Add($"item {id} x{quantity}");
        EventManager.BuyHero += (id, _) => heard.Add($"hero {id}");
        EventDispatcher.Instance.RegisterListener(EventID.HeroUnlock, (_, hero) => heard.Add($"unlocked {((HeroItem)hero!).Id}"));
        EventDispatcher.Instance.RegisterListener(EventID.UpgradeCrystalMine, (_, level) => heard.Add($"mine {level}"));
        foreach (var name in new[] { PushKeyConstants.UPDATE_RESOURCE, PushKeyConstants.UPDATE_RESOURCE_NEWYEAR })
            NotificationCenter.Instance.AddObserver(RootScene.Instance, name, it => heard.Add(it.name!));

        RewardUtils.Buy(new BaseItem(0, 10, Ruby), [new(1, 3, Power), new(5, 1, Hero), new(0, 2, CrystalMineLevel), new(0, 1, NewYearCurrency)], "shop");
        RewardUtils.AddData(new BaseItem(2, 4, Power), isSaveData: true, "chest");
        RewardUtils.AddSpentData(new BaseItem(1, 1, Power), isSaveData: true, "battle");

        ExpectReport("spent 10");
        Assert.That(heard, Is.EqualTo(["UpdateResource", "item 1 x3", "unlocked 5", "hero 5", "mine 2", "UpdateNewYear", "item 2 x4"]));
    }

    [TestCase(Hero, 100, 1)]
    [TestCase(GaleSkin, -100, 1)]
    [TestCase(UnlockTowerPurple, 100, 1)]
    [TestCase(Power, 150, 1, Description = "the gems last for one")]
    [TestCase(Power, 100, 2)]
    [TestCase(Power, 251, 0)]
    public void Two_taps_buy_only_what_can_be_paid_and_had_twice(ItemType kind, int price, int purchases)
    {
        User.MoneyData.Ruby = 250;

        var bought = Enumerable.Range(0, 2).Count(_ => RewardUtils.Buy(new BaseItem(0, price, Ruby), [new BaseItem(3, 1, kind)], "shop"));

        Assert.That((bought, User.MoneyData.Ruby), Is.EqualTo((purchases, 250 - purchases * Math.Abs(price))));
    }

    [TestCase(Hero, 4, -1, "can't be spent")]
    [TestCase(GaleSkin, 0, -1, "can't be spent")]
    [TestCase(UnlockTowerPurple, 0, -1, "can't be spent")]
    [TestCase(Hero, 99, 1, "Hero null: 99")]
    [TestCase(Power, 99, 1, "no power-up 99")]
    [TestCase(Rune, 0, 1, "rune type fail")]
    [TestCase(SaleBundle, 0, 1, "not implement: SaleBundle")]
    [TestCase(ClearData, 0, 1, "only a gift code")]
    [TestCase(UnlockLog, 0, 1, "only a gift code")]
    public void What_cant_be_granted_is_logged_and_costs_nothing_else(ItemType kind, int id, int quantity, string complaint)
    {
        User.TutorialData.NoteFirst(Mileage);
        var before = User.GetDataCloud();

        Grant(new(id, quantity, kind), new(0, 1, Mileage));
        RewardUtils.AddSpentData(new BaseItem(0, 1, Mileage), isSaveData: true, "test");

        ExpectReport(complaint);
        Assert.That(User.GetDataCloud(), Is.EqualTo(before));
        Assert.That(Reported, Has.Length.EqualTo(2));
    }

    [Test]
    public void Unless_it_is_asked_for_nothing_is_saved()
    {
        RewardUtils.AddData(new BaseItem(0, 50, Ruby), isSaveData: false, "test");

        StartAgain();
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(LockScene.Instance.InitialGem));
    }

    [Test]
    public void A_gift_code_can_put_things_right()
    {
        var days = 0;
        EventManager.OnNewDay += () => days++;
        User.Daily.Rollup.Claim(0);
        User.Daily.BackupRestore.IncreaseRestoreNumber(1);
        User.ShopData.SetTimeFreeOpenRune(TimeManager.NowInSeconds + Hour);
        Grant(new RuneItem(RuneType.Armor, star: 1));

        ItemType[] kinds = [ResetNewDay, ResetBackupRestore, RuneResetTimeFree, RuneClearAll, UnlockLogInit];
        RewardUtils.AddData([.. kinds.Select(kind => new BaseItem(0, 1, kind)), new(0, 600, SetTimeInDaySeconds), new BaseItem(0, 59, SetTimeInDaySeconds)], isSaveData: true, Code);
        ExpectReport("59 s is too short");
        Assert.That(days, Is.EqualTo(1));
        Assert.That(RootScene.Instance.LogGo.Active);
        Assert.That(SocialManager.Instance.analytics.IsOpen, Is.False);

        World.Step(2);
        StartAgain();
        Assert.That(User.Daily.Rollup.received, Is.False);
        Assert.That(User.Daily.BackupRestore.number_restore, Is.Zero);
        Assert.That(User.ShopData.CheckCanFreeOpenRune());
        Assert.That(User.Accessories.RuneData.GetNumberRunes(), Is.Zero);
        Assert.That(LockScene.Instance.TimeOfDaySeconds, Is.EqualTo(600));
        Assert.That(LockScene.Instance.ShowLog);
    }

    [Test]
    public void Whatever_the_store_sells_and_the_quests_and_passes_pay_can_be_granted()
    {
        var design = BaseData.Instance;
        var events = BaseData.Instance.EventData;
        LocalDataType[] bundles = [LocalDataType.ShopSaleBundle, LocalDataType.ShopHero, LocalDataType.ShopPromotion, LocalDataType.ShopPromotionFlashSale, LocalDataType.MEMEBERSHIP_BUNDLE];
        LocalDataType[] quests = [LocalDataType.QuestNormal, LocalDataType.QUEST_DAILY, LocalDataType.QUEST_WEEKLY, LocalDataType.NewYearQuestDaily, LocalDataType.NewYearAchievementQuest];
        List<BaseItem> items =
        [
            .. bundles.SelectMany(table => design.GetAllLocalData<BundleItemData>(table)!).SelectMany(bundle => bundle.GetRawGiftsItemsData()).Where(item => item.ItemType is not (Rune or HeroSelectedSpecial)),
            .. quests.SelectMany(table => design.GetAllLocalData<QuestItemData>(table)!).SelectMany(quest => quest.GetRawRewards()!).SelectMany(step => step),
            .. events.Feasts.Select(feast => feast.Pass).Append(events.battlePass).SelectMany(pass => pass.Steps).SelectMany(step => step.free.Concat(step.premium)),
            .. events.Feasts.SelectMany(feast => feast.Bundles.Concat(feast.Tiers.SelectMany(tier => tier.items))).Concat(events.bundleMonthly).SelectMany(offer => offer.gifts),
            .. design.GetAllLocalData<DailyGiftLocalData>(LocalDataType.DailyGift)!.Select(day => day.Gift()),
        ];

        Grant([.. items.Where(item => !RewardUtils.IsCustomSelected(item))]);

        Assert.That(User.Accessories.RuneData.GetNumberRunes(), Is.Positive);
    }

    [Test]
    public void A_purchase_grants_its_bonus_and_a_plan_that_is_bought_again_pays_again()
    {
        UseTable(LocalDataType.ShopGem, "id,quantity,bonus,type\n4,200,25,Ruby", row => new ShopItemData(row));
        User.MoneyData.Ruby = 0;

        IAPManager.Grant(BaseData.Instance.GetLocalData<ShopItemData>(LocalDataType.ShopGem, 0)!);
        Assert.That(Reported, Is.EqualTo(["buy currency ruby 4 250 250 shop_gem 4"]));

        var plan = BaseData.Instance.GetLocalData<InvestItemData>(LocalDataType.ShopSubcription, 1)!;
        IAPManager.Grant(plan);
        User.ShopData.InvestBig.AddDayClaim(1);
        var gifts = IAPManager.Grant(plan);
        StartAgain();
        Assert.That(User.ShopData.InvestBig.CheckCanClaim());
        Assert.That(User.ShopData.InvestSmall.CheckInvestOpen(), Is.False);
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(250 + gifts[0].Quantity + gifts.Where(gift => gift.ItemType == ItemType.Ruby).Sum(gift => gift.Quantity)));
    }

    [Test]
    public void A_bundle_with_heroes_is_had_when_they_are()
    {
        var bundle = BaseData.Instance.GetAllLocalData<ShopHeroItemData>(LocalDataType.ShopHero)!.First(it => it.GetHeros().Count > 0);
        Assert.That(IAPManager.CanBuy(bundle));

        bundle.GetHeros().ForEach(hero => Grant(new BaseItem(hero)));

        StartAgain();
        Assert.That(IAPManager.CanBuy(bundle), Is.False);
    }

    static TestCaseData<BaseItem, string?, Func<object>, object> Thing(BaseItem item, string? report, Func<object> look, object expected) =>
        new(item, report, look, expected) { TestName = $"{{m}}({item.ItemType} {item.Id} x{item.Quantity})" };

    static object Passes() => string.Join(' ', FeastKind.All.Where(feast => feast.Record.IsBattlePassPremium));

    static string Powers() => string.Join(' ', User.InfoData.Heroes.Select(hero => DataUtils.GetCombatPowerHero(hero.Id)));

    static void Grant(params BaseItem[] items) => RewardUtils.AddData(items, isSaveData: true, "test");
}
