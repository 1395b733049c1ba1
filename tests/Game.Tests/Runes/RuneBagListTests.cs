namespace Lampway.Tests;

public class RuneBagListTests : RuneRoomTest
{
    [Test]
    public void The_bag_shows_the_best_rune_first_and_turned_over_the_worst()
    {
        Bag.ClearAllRune();
        List<RuneItem> runes = [new(RuneType.Resistance, star: 4), new(RuneType.Life, star: 4), new(RuneType.Damage, star: 5), new(RuneType.Life, star: 4, level: 1)];
        runes.ForEach(Bag.AddRune);
        EnterRuneTab();

        Assert.That(Shown(), Is.EqualTo([runes[2], runes[3], runes[1], runes[0]]));
        Player.Screen.Tap("order");
        Assert.That(Shown(), Is.EqualTo([runes[0], runes[1], runes[3], runes[2]]));
    }

    [Test]
    public void Each_rune_is_marked_as_new_the_first_time_it_is_drawn()
    {
        Bag.ClearAllRune();
        Bag.AddRune(new RuneItem(RuneType.Life, star: 2));
        Bag.AddRune(new RuneItem(RuneType.Life, star: 1));
        EnterRuneTab();
        Assert.That(News(), Is.EqualTo([true, true]));

        Cells()[0].OnClickBtn();
        Assert.That(News(), Is.EqualTo([false, true]));
        Player.Screen.Tap("order");
        Assert.That(News(), Is.EqualTo([false, false]));

        IEnumerable<bool> News() => Cells().Select(cell => cell.newRuneGo.Active);
    }

    [Test]
    public void An_enhanced_rune_keeps_its_place_until_the_bag_is_opened_anew()
    {
        Bag.ClearAllRune();
        List<RuneItem> runes = [new(RuneType.Life, star: 1, level: 1), new(RuneType.Life, star: 1)];
        runes.ForEach(Bag.AddRune);
        User.MoneyData.Topaz = 1000;
        OpenSheet(RuneCallbackType.Enhance, runes[1]);
        for (var level = 0; level < 2; level++)
        {
            Player.Screen.Tap("enhanceOnceBtn");
            Player.Step(1);
        }
        Assert.That(Shown(), Is.EqualTo(runes));
        Assert.That(Cells()[1].cell.enhanceLb.text, Is.EqualTo("+2"));

        Player.Screen.Tap("statsTab");
        Player.Screen.Tap("runesTab");
        Assert.That(Shown(), Is.EqualTo([runes[1], runes[0]]));
    }

    [Test]
    public void Whoever_comes_back_to_the_bag_finds_its_first_runes()
    {
        for (var rune = 0; rune < 50; rune++)
            Bag.AddRune(new RuneItem(RuneType.Life, star: 1));
        EnterRuneTab();
        var view = Player.Find<RuneListItem>().ScrollView;
        view.Scroll(30, duration: 0);
        Assert.That(view.GetIndexCurrent(), Is.Positive);

        Player.Screen.Tap("statsTab");
        Player.Screen.Tap("runesTab");
        Assert.That(view.GetIndexCurrent(), Is.Zero);
    }

    [TestCase(1000, "yes", true)]
    [TestCase(1000, "no", false)]
    [TestCase(0, "yes", false)]
    public void More_places_cost_what_the_button_says_and_the_next_cost_more(int gems, string answer, bool isBought)
    {
        var places = Bag.LimitNumber;
        var price = -RuneUtils.GetExpandPrice()!.Quantity;
        User.MoneyData.Ruby = gems;
        User.MoneyData.AddStackSaveData();
        EnterRuneTab();
        Player.Screen.Tap("expand");
        Player.Step(1);
        Player.Screen.Tap(answer);
        Player.Step(1);
        Reload();

        Assert.That((Bag.LimitNumber - places, User.MoneyData.Ruby), Is.EqualTo(isBought ? (RuneUtils.ExpandPlaces, gems - price) : (0, gems)));
        Assert.That(-RuneUtils.GetExpandPrice()!.Quantity, isBought ? Is.GreaterThan(price) : Is.AtMost(price));
        Assert.That(isBought && RuneUtils.BuyPlaces(expectedPrice: -price), Is.False, "A question that shows an old price shouldn't sell at the new one");
    }

    [Test]
    public void After_the_last_rune_the_way_to_more_of_them_asks_before_it_leads_to_the_shop()
    {
        Bag.ClearAllRune();
        UsualPlayer.GrowUpTo(map: 10);
        Bag.ClearAllRune();
        EnterRuneTab();
        Assert.That((Player.Sees("more"), Player.Sees("toChest"), Player.Sees("toFirstChest")), Is.EqualTo((false, false, true)), "An empty bag should show its own button");

        Bag.AddRune(new RuneItem(RuneType.Life, star: 1));
        EventDispatcher.Instance.PostEvent(EventID.ReloadHeroScene);
        Assert.That((Player.Sees("toChest"), Player.Sees("toFirstChest")), Is.EqualTo((true, false)));
        Player.Screen.Tap("more");
        Player.Step(1);
        Assert.That(Scenes.IsSceneActive(SceneNameConstants.SHOP), Is.False);
        Player.Screen.Tap("yes");
        Player.Step(1);
        Assert.That(Scenes.IsSceneActive(SceneNameConstants.SHOP));
    }

    [Test]
    public void The_largest_bag_sells_no_more_places()
    {
        Bag.LimitNumber = LockScene.Instance.LimitMaxInventory;
        EnterRuneTab();
        bool? isBought = null;
        RuneUtils.ExpandRuneBag(answer => isBought = answer);

        Assert.That((isBought, Player.Sees("expand")), Is.EqualTo((false, false)));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Only_testers_see_the_filter_and_the_place_for_special_equipment(bool isTest)
    {
        LockScene.Instance.IsTest = isTest;
        EnterRuneTab();
        Assert.That((Player.Sees("filter"), Player.Sees("equipmentItem")), Is.EqualTo((isTest, isTest)));
    }

    [Test]
    public void A_bag_whose_runes_are_all_filtered_out_still_counts_as_filled()
    {
        LockScene.Instance.IsTest = true;
        UsualPlayer.GrowUpTo(map: 10);
        Bag.ClearAllRune();
        List<RuneItem> runes = [new(RuneType.Life, star: 2), new(RuneType.Armor, star: 2), new(RuneType.Life, star: 1)];
        runes.ForEach(Bag.AddRune);
        EnterRuneTab();
        var list = Player.Find<RuneListItem>();

        Choose("star[2]");
        Assert.That(Shown(), Is.EqualTo([runes[0], runes[1]]));
        Player.Screen.Tap("clear");
        Choose("kind[7]");
        Assert.That(Shown(), Is.EqualTo([runes[0], runes[2]]));
        Player.Screen.Tap("clear");
        Choose("kind[0]");
        Assert.That(Shown(), Is.Empty);
        Assert.That(list.numberItemLb.text, Does.StartWith("3/"));
        Assert.That((Player.Sees("emptyLb"), Player.Sees("sellGo")), Is.EqualTo((false, true)));
        Assert.That(list.FirstItem, Is.Null, "The tutorial would point at the way to the shop, as if it were a rune");
        Player.Screen.Tap("clear");
        Assert.That(Shown(), Is.EqualTo(runes));

        void Choose(string choice)
        {
            Player.Screen.Tap("filter/open");
            Player.Screen.Tap($"choices/{choice}");
        }
    }

    List<RuneBagItemUI> Cells() => [.. Player.Find<RuneListItem>().listItemUI.Cast<RuneBagItemUI>().Where(cell => cell is { Node.Active: true, more.Active: false }).OrderBy(cell => cell.DataIndex)];

    IEnumerable<RuneItem?> Shown() => Cells().Select(cell => cell.cell.Data);
}
