using static Lampway.ItemType;

namespace Lampway.Tests;

/// <summary>Tests that the player doesn't pay for goods that can't be granted.</summary>
public class BuyTests : ProfileTest
{
    static readonly BaseItem Price = new(0, 100, Mileage);

    static RuneData Bag => User.Accessories.RuneData;

    /// <summary>Gives the player the most rune keys possible, hero 4, an outfit, a tower's third specialisation, a pass, some levels, and a full bag.</summary>
    [SetUp]
    public void HaveSomeThings()
    {
        Grant(new(0, 250, Mileage), new(0, Amounts.Most, RuneKey), new(4, 1, Hero), new(0, 1, GaleSkin), new(1, 1, UnlockTowerPurple), new(0, 1, NewYearBattlePassPremium));
        Grant(new(0, 3, CrystalMineLevel), new(0, 5, UpLevelHero), new(2, 3, UnlockMap), new RuneItem(RuneType.Armor, star: 1) { Quantity = Bag.LimitNumber });
    }

    static readonly TestCaseData<BaseItem[], string>[] Refusals =
    [
        Refusal(LocalizeKey.POPUP_NOTIFY_EXIST_UNLOCK_HERO, new BaseItem(4, 1, Hero)),
        Refusal(LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED, new BaseItem(0, 1, GaleSkin)),
        Refusal(LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED, new BaseItem(1, 1, UnlockTowerPurple)),
        Refusal(LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED, new BaseItem(0, 1, NewYearBattlePassPremium)),
        Refusal(LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED, new BaseItem(0, 3, CrystalMineLevel)),
        Refusal(LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED, new BaseItem(0, 5, UpLevelHero)),
        Refusal(LocalizeKey.POPUP_NOTIFY_ALREADY_OWNED, new BaseItem(2, 3, UnlockMap)),
        Refusal(LocalizeKey.POPUP_NOTIFY_EXIST_UNLOCK_HERO, new(5, 1, Hero), new BaseItem(5, 1, Hero)),
        Refusal(LocalizeKey.POPUP_NOTIFY_NOT_FOR_SALE, new BaseItem(99, 1, Hero)),
        Refusal(LocalizeKey.POPUP_NOTIFY_NOT_FOR_SALE, new BaseItem(99, 1, Power)),
        Refusal(LocalizeKey.POPUP_NOTIFY_NOT_FOR_SALE, new BaseItem(0, 1, TournamentEnergy)),
        Refusal(LocalizeKey.POPUP_NOTIFY_NOT_FOR_SALE, new BaseItem(0, 1, RuneClearAll)),
        Refusal(LocalizeKey.POPUP_NOTIFY_NOT_FOR_SALE, new BaseItem(0, 1, RuneKey)),
        Refusal(LocalizeKey.POPUP_NOTIFY_CHOOSE_FIRST, Special(SpecialItemType.SelectedHero)),
        Refusal(LocalizeKey.POPUP_NOTIFY_CHOOSE_FIRST, Special(SpecialItemType.SelectedRune5Star)),
        Refusal(LocalizeKey.POPUP_NOTIFY_CHOOSE_FIRST, new BaseItem(0, 1, HeroSelectedSpecial)),
    ];

    [TestCaseSource(nameof(Refusals))]
    public void Unless_all_goods_can_be_had_nothing_changes_and_the_buyer_hears_why(BaseItem[] goods, string why)
    {
        var before = User.GetDataCloud();

        var isBought = RewardUtils.Buy(Price, [new(0, 5, Topaz), .. goods], "shop");

        Assert.That(isBought, Is.False);
        Assert.That(User.GetDataCloud(), Is.EqualTo(before));
        Settle();
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(LocalizeUtils.GetText(why)));
        Look();
    }

    [Test]
    public void Runes_find_room_in_a_full_bag()
    {
        Assert.That(RewardUtils.Buy(Price, [new RuneItem(RuneType.Health, star: 2) { Quantity = 2 }, Special(SpecialItemType.RandomRune4Star)], "shop"));
        Assert.That(Bag.GetNumberRunes(), Is.EqualTo(Bag.LimitNumber + 3));
    }

    /// <summary>Tries all types of items, including future ones. Those that can't be granted at all or in that number must cost nothing.</summary>
    [Test]
    public void Whoever_pays_gets_something([Values(0, 3, 99)] int id, [Values(0, 1, 6, 3000)] int quantity)
    {
        List<string> wrong = [];
        Assert.That(RewardUtils.Buy(Price, [], "shop"), Is.False);
        foreach (var kind in Enum.GetValues<ItemType>())
        {
            User.MoneyData.Mileage = 0;
            var before = User.GetDataCloud();
            User.MoneyData.Mileage = Price.Quantity;

            var item = kind == Rune ? new RuneItem { Id = id, Quantity = quantity } : new BaseItem(id, quantity, kind);
            var isBought = RewardUtils.Buy(Price, [item], "shop");

            if (!isBought)
                User.MoneyData.Mileage -= Price.Quantity;
            if (isBought == (User.GetDataCloud() == before))
                wrong.Add($"{kind}, bought: {isBought}");
        }
        Host.Reports.Clear();   // reports about items that can't be granted

        Assert.That(wrong, Is.Empty);
    }

    /// <summary>If nothing else was done since the last backup, the player loses it without being asked when they continue on another machine.</summary>
    [Test]
    public void Whatever_the_player_gains_counts_as_progress_except_what_comes_by_itself()
    {
        ItemType[] byItself = [CrystalMineLevel, CrystalMineStorage, UnlockEncylopedia, CampaignEnergy, Stamina, DailyDungeonTopazEnergy, HalloweenEnergy, ChristmasEnergy, NewYearEnergy];
        List<ItemType> passing = [];
        foreach (var kind in Enum.GetValues<ItemType>())
        {
            var (before, deeds) = (User.GetDataCloud(), User.Deeds);
            Grant(kind == Rune ? new RuneItem { Id = 1, Quantity = 1 } : new BaseItem(1, 2, kind));
            if (User.GetDataCloud() != before && User.Deeds == deeds)
                passing.Add(kind);
        }
        Host.Reports.Clear();   // reports about items that can't be granted

        Assert.That(passing, Is.EquivalentTo(byItself));
    }

    [TestCase(0)]
    [TestCase(1)]
    public void Having_spent_everything_is_another_progress_than_having_what_everybody_begins_with(int left)
    {
        User.MoneyData.Ruby = LockScene.Instance.InitialGem;
        var deeds = User.Deeds;
        User.MoneyData.Ruby = left;

        Assert.That(User.Deeds, Is.Not.EqualTo(deeds));
    }

    static BaseItem Special(SpecialItemType kind) => new((int)kind, 1, CustomItem);

    static TestCaseData<BaseItem[], string> Refusal(string why, params BaseItem[] goods) =>
        new(goods, why) { TestName = $"{{m}}({string.Join(" and ", goods.Select(it => $"{it.ItemType} {it.Id} x{it.Quantity}"))})" };

    static void Grant(params BaseItem[] items) => RewardUtils.AddData(items, isSaveData: true, "test");
}
