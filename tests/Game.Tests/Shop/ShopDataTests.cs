/*
 * Checks the player's shop record by changing it through its own methods, moving the clock or
 * loading again, and then asking it questions. Purchases, picks, summoned runes, the membership
 * and the sale bundles all hang on User.ShopData, so a test first sets up whatever its question
 * depends on. The inherited helpers move time and load, and where they stand between two calls is
 * part of what is tested.
 */
namespace Lampway.Tests;

public class ShopDataTests : CalendarTest
{
    static ShopData Shop => User.ShopData;

    [Test]
    public void A_membership_has_the_whole_record_saved()
    {
        Load();
        Shop.MemebershipData.currentDay = 1;
        Shop.MemebershipData.AddStackSaveData();

        AutoSaveData.Instance!.CheckAndSaveData();
        // Wipes the day in memory after the save, so that an open membership can only come from
        // the record that Load reads back.
        Shop.MemebershipData.currentDay = 0;
        Load();

        Assert.That(Shop.MemebershipData.CheckMembershipOpen(), Is.True);
    }

    [Test]
    public void A_purple_tower_is_unlocked_for_its_family_alone([Values] UnlockTowerPurpleType family)
    {
        Shop.SetUnlockTowerPurple(family);

        Assert.That(Enumerable.Range(-1, 6).Where(Shop.CheckUnlockTowerPurple), Is.EqualTo([(int)family]));
    }

    [Test]
    public void A_rune_that_is_picked_replaces_a_pick_of_another_kind()
    {
        var rune = new RuneItem();
        Shop.SetItemSelected("a_0", new BaseItem(7, 1, ItemType.Hero));
        Shop.SetItemSelected("a_0", rune);

        Assert.That(Shop.GetItemSelected("a_0"), Is.SameAs(rune));
    }

    [Test]
    public void The_picks_of_a_product_are_its_own_with_the_runes_last()
    {
        Shop.SetItemSelected("big_box_0", new RuneItem(RuneType.Damage, star: 4));
        foreach (var (key, hero) in new[] { ("big_box_1", 7), ("big_box_2_0", 8), ("box_0", 9), ("", 10) })
            Shop.SetItemSelected(key, new BaseItem(hero, 1, ItemType.Hero));
        StartAgain();

        // The last part of the key is cut off, so "big_box_5" asks for the picks of "big_box".
        // That takes in hero 7 from "big_box_1" and the rune, which was stored first but comes
        // last. Hero 8 belongs to "big_box_2" and hero 9 to "box", so both stay out.
        Assert.That(Shop.GetAllItemSelectedByProduct("big_box_5").Select(pick => (pick.Id, (pick as RuneItem)?.Star)), Is.EqualTo(new (int, int?)[] { (7, null), (0, 4) }));
        Assert.That(Shop.GetAllItemSelectedByProduct(""), Is.Empty, "An offer without a product should have no picks");
    }

    [Test]
    public void Summoned_runes_that_were_left_lying_reach_the_bag_once()
    {
        var before = User.Accessories.RuneData.Runes.Count;
        Shop.OpenRuneReward = [new(RuneType.Damage, 1), new(RuneType.Damage, 2), new(RuneType.Damage, 3)];
        Shop.AddStackSaveData();

        // The second start shows that the first one emptied the list: if the runes were still
        // lying there, the bag would gain six instead of three.
        StartAgain();
        StartAgain();

        Assert.That((User.Accessories.RuneData.Runes.Count - before, Shop.OpenRuneReward.Count), Is.EqualTo((3, 0)));
    }

    [Test]
    public void Only_four_real_hours_or_a_new_run_bring_the_next_free_summon()
    {
        Shop.SetTimeFreeOpenRune(Now + 4 * Hour);
        Shop.AddStackSaveData();
        // Jumps an hour past the time set above, yet the summon stays closed until StartAgain:
        // moving Host.Utc alone doesn't count as waiting.
        Host.Utc += 5 * Hour;
        Assert.That(Shop.CheckCanFreeOpenRune(), Is.False);

        StartAgain();
        Assert.That(Shop.CheckCanFreeOpenRune(), Is.True);
    }

    [Test]
    public void A_membership_pays_daily_and_ends_after_its_last_day()
    {
        UseTable(LocalDataType.MEMEBERSHIP_BENEFIT, "day_bonus,increase_shoes\n2,5", row => new MemebershipBenefitLocalData(row));
        var member = Shop.MemebershipData;
        NextDay();
        member.Begin();
        member.AddDayClaim(1);
        Assert.That(member.CanReceive(), Is.False);
        // With a day_bonus of 2 the membership lasts until the end of its second day, which leaves
        // 12 hours of the first day and one whole day. The second NextDay below therefore closes
        // it.
        Assert.That(member.GetTimeRemain(), Is.EqualTo(Day + 12 * Hour - 1).Within(1));

        NextDay();
        Assert.That(member.CanReceive(), Is.True);
        NextDay();
        Assert.That(member.CheckMembershipOpen(), Is.False);
        Assert.That(member.CanReceive(), Is.False);
        Assert.That(member.CheckDayClaimed(1), Is.False);
    }

    [Test]
    public void A_membership_that_is_paid_for_while_another_runs_makes_that_longer()
    {
        var member = Shop.MemebershipData;
        var offer = BaseData.Instance.GetLocalData<ShopItemData>(LocalDataType.MEMEBERSHIP_BUNDLE, 0)!;
        IAPManager.Grant(offer);
        var days = member.GetTimeRemain() / Day;
        NextDay();
        IAPManager.Grant(offer);
        Assert.That(member.currentDay, Is.EqualTo(2));
        // Only whole days are compared. A membership of N days leaves N - 1 whole days on its
        // first day. On the second day, with 2N days paid for, 2N - 2 are left, which is exactly
        // twice as many.
        Assert.That(member.GetTimeRemain() / Day, Is.EqualTo(2 * days));
        Assert.That(member.CanReceive());

        Reload();
        Assert.That(member.GetTimeRemain() / Day, Is.EqualTo(2 * days));
    }

    [TestCase(5, 3, "", false)]
    [TestCase(5, 4, "", true)]
    [TestCase(5, 4, "bought", false)]
    [TestCase(5, 4, "bought consumable", true)]
    [TestCase(2, 4, "hero", true)]
    [TestCase(1, 4, "", false, Description = "it gives way to the champion's sale")]
    [TestCase(1, 4, "late", true)]
    [TestCase(1, 4, "late hero", false)]
    [TestCase(12, 0, "", true)]
    [TestCase(12, 9, "hero", false)]
    [TestCase(13, 9, "", false)]
    [TestCase(13, 8, "bought", false)]
    [TestCase(13, 9, "bought", true)]
    public void A_sale_bundle_is_offered_to_whom_it_suits(int id, int lastMapWon, string state, bool isOpen)
    {
        // The words in state are searched for one by one, so they can be combined. The bundle
        // holds the hero whom "hero" unlocks, and the row's id is that hero's, which is why the
        // bundle's own Id is set separately.
        var row = CSVReader.Read(new TextFile("test.csv", $"id,quantity,type,product_id,consumable\n{(int)HeroType.Zizez},1,Hero,box,{(state.Contains("consumable") ? 1 : 0)}")).FirstRow;
        var bundle = new SaleBundleItemData(row) { Id = id };
        bundle.AddData(row);
        WinMaps(lastMapWon);
        Shop.AddItemPurchase(state.Contains("bought") ? "box" : "");
        Shop.SetTimeRemainSalebundleChampion(state.Contains("late") ? Now : 0);
        User.InfoData.GetHeroItem((int)HeroType.Zizez)!.SetUnlock(state.Contains("hero"));

        Assert.That(Shop.CheckOpenSalebundle(bundle), Is.EqualTo(isOpen));
    }

    [Test]
    public void The_special_bundle_may_come_back_three_days_after_its_end()
    {
        SyncClock();
        Shop.AddNumberBuyIAP(1, 5);
        Reload();
        Shop.SetTimeEndSpecialBundle(Now);
        Reload();
        object After(long wait)
        {
            Sleep(wait);
            return new { IsOpen = Shop.CheckOpenSpecialBundleTime(), CanReopen = Shop.CheckCanReOpenSpecialBundleTime() };
        }

        // The waits add up. At the end time itself the bundle is still open, after exactly three
        // days it is closed but can't return, and one step later it can.
        Assert.That(After(0), Is.EqualTo(new { IsOpen = true, CanReopen = false }));
        Assert.That(After(3 * Day), Is.EqualTo(new { IsOpen = false, CanReopen = false }));
        Assert.That(After(1), Is.EqualTo(new { IsOpen = false, CanReopen = true }));
    }
}
