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
    public void A_rune_is_new_until_it_is_tapped_or_the_bag_is_closed()
    {
        Bag.ClearAllRune();
        Bag.AddRune(new RuneItem(RuneType.Life, star: 2));
        Bag.AddRune(new RuneItem(RuneType.Life, star: 1));
        EnterRuneTab();
        EventDispatcher.Instance.PostEvent(EventID.ReloadHeroScene);
        Assert.That(News(), Is.EqualTo([true, true]));

        Cells()[0].OnClickBtn();
        Assert.That(News(), Is.EqualTo([false, true]));
        Player.Screen.Tap("statsTab");
        Player.Screen.Tap("runesTab");
        Assert.That(News(), Is.EqualTo([false, false]));

        bool[] News() => [.. Cells().Select(cell => cell.newRuneGo.Active)];
    }

    [Test]
    public void Nothing_new_is_marked_for_a_hero_who_wears_better()
    {
        const int Lucius = 0, Daena = 2;
        Bag.ClearAllRune();
        User.InfoData.GetHeroItem(Daena)!.SetUnlock(true);
        for (var slot = 0; slot < ConfigStatics.RUNE_MAX_NUMBER_EQUIP; slot++)
        {
            var worn = new RuneItem(RuneType.Damage, star: 5);
            Bag.AddRune(worn);
            Bag.PutOn(worn, Lucius, slot);
        }
        Bag.AddRune(new RuneItem(RuneType.Damage, star: 0));
        EnterRuneTab();

        Assert.That(Cells()[0].newRuneGo.Active, Is.False);
        Player.Screen.Tap($"hero_{Daena}");
        Assert.That(Cells()[0].newRuneGo.Active, Is.True);
    }

    [TestCase(1000, "yes", true)]
    [TestCase(1000, "no", false)]
    [TestCase(0, null, false)]
    public void More_places_cost_what_the_button_says_and_the_next_cost_more(int gems, string? answer, bool isBought)
    {
        var (places, price) = (Bag.LimitNumber, -RuneUtils.GetExpandPrice()!.Quantity);
        User.MoneyData.Ruby = gems;
        User.MoneyData.AddStackSaveData();
        Fill(free: 0);
        EnterRuneTab();
        Player.Screen.Tap("expand");
        Player.Step(1);
        if (answer != null)
            Player.Screen.Tap(answer);
        Player.Step(1);
        Reload();

        Assert.That((Bag.LimitNumber - places, User.MoneyData.Ruby), Is.EqualTo(isBought ? (RuneUtils.ExpandPlaces, gems - price) : (0, gems)));
        Assert.That(-RuneUtils.GetExpandPrice()!.Quantity > price, Is.EqualTo(isBought));
        Assert.That(isBought && RuneUtils.BuyPlaces(expectedPrice: -price), Is.False, "a question that was asked before doesn't sell at another price");
    }

    /// <summary>Nobody meets a row of prices before he has any use for what they buy.</summary>
    [TestCase(null, false, 0)]
    [TestCase(10, false, 1)]
    [TestCase(9, true, 1)]
    public void Room_is_sold_when_the_bag_is_nearly_full_and_pages_one_by_one_while_it_holds_runes(int? free, bool sellsRoom, int pages)
    {
        Bag.ClearAllRune();
        var worn = new RuneItem(RuneType.Damage, star: 1);
        Bag.AddRune(worn);
        Bag.PutOn(worn, (int)HeroType.Lucius, 0);
        if (free != null)
            Fill(free.Value);
        EnterRuneTab();

        Assert.That((Player.Sees("expand"), Player.Find<RuneSetController>().pages.Count(page => page is { Node.Active: true, unlockGo.Active: true })), Is.EqualTo((sellsRoom, pages)));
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

    static void Fill(int free)
    {
        while (Bag.GetRunes().Count < Bag.LimitNumber - free)
            Bag.AddRune(new RuneItem(RuneType.Life, star: 1));
    }

    List<RuneBagItemUI> Cells() => [.. Player.Find<RuneListItem>().listItemUI.Cast<RuneBagItemUI>().Where(cell => cell.Node.Active).OrderBy(cell => cell.DataIndex)];

    IEnumerable<RuneItem?> Shown() => Cells().Select(cell => cell.cell.Data);
}
