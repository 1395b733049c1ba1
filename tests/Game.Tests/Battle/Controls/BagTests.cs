namespace Lampway.Tests;

public class BagTests : HeroTest
{
    static InventoryButton Bag => InventoryButton.Instance;
    static UI_STATE State => UIManager.Instance.myUIState;
    static int StockOf(int id) => BaseUser.Instance.InfoData.GetItem(id)!.Quantity;

    [TestCase("jar", BulletIdConstants.JUPITER)]
    [TestCase("bloom", BulletIdConstants.FROST_NOVA)]
    [TestCase("lamp", BulletIdConstants.SOL_WARD)]
    [TestCase("seal", BulletIdConstants.NIX_FIELD)]
    public void What_is_chosen_is_used_where_the_player_taps_and_paid_for_once(string name, int bulletId)
    {
        BeginWithBag();
        var used = new List<(int, int)>();
        var button = Bag.myItemButton.Single(it => it.Node.Name == name);
        EventManager.UseItem += (id, quantity) => used.Add((id, quantity));
        var item = button.myItem!;
        var stock = StockOf(button.myItem!.id);
        var allowance = Bag.NumberItem;

        Choose(name);
        Player.Map.Tap(East.X, East.Y);
        Player.Map.Tap(East.X, East.Y);

        Assert.That(BulletSpawner.Instance.Node.Children.Single(it => it.Active && it.Get<BaseBullet>()!.id == bulletId).WorldPosition.X, Is.EqualTo(East.X).Within(.01f));
        Assert.That(used, Is.EqualTo([(item.id, 1)]));
        Assert.That(StockOf(item.id), Is.EqualTo(stock - 1));
        Assert.That(Bag.NumberItem, Is.EqualTo(allowance - 1));
        Assert.That(Battle.PowerUpUsed, Is.EqualTo(1));
        Assert.That(State, Is.EqualTo(UI_STATE.FREE));

        Player.Step(item.cooldown - 1);
        Assert.That(button.isAvailable, Is.False);
        Player.Step(1.1f);
        Assert.That(button.isAvailable);

        Restart();
        StartServices();
        Assert.That(StockOf(item.id), Is.EqualTo(stock - 1), "after a new start of the game");
    }

    [TestCase("bag")]
    [TestCase("hero")]
    [TestCase("skill")]
    [TestCase("callwave")]
    [TestCase("a tap on the water")]
    public void Whatever_else_the_player_does_puts_it_back(string what)
    {
        BeginWithBag(HeroType.Lucius);
        StepUntil(() => Waves.CanCallWave);
        Player.Step(.5f);
        Choose("jar");
        Assert.That((State, Bag.selectedImage.Active), Is.EqualTo((UI_STATE.TARGET, true)));

        if (what == "a tap on the water")
            Player.Map.Tap(Harbour.X, Harbour.Y);
        else
            Player.Screen.Tap(what);
        Player.Map.Tap(East.X, East.Y);

        Assert.That(Bag.IsOpen, Is.False);
        Assert.That(Bag.selectedImage.Active, Is.False);
        Assert.That(Battle.PowerUpUsed, Is.Zero);
        Assert.That(Scenes.IsShieldActive(0), Is.False);
    }

    [Test]
    public void It_opens_only_from_the_first_wave_on_and_never_in_a_trial([Values] bool isTrial)
    {
        Begin();
        if (isTrial)
            StartGameData.selectedMode = GameMode.HERO_TRIAL;
        Player.Screen.Tap("bag");
        Assert.That((Bag.IsOpen, NativeHelper.Instance.toast.plate.Node.Active), Is.EqualTo((false, !isTrial)), "The bag should stay closed, and say when it will open, except in a trial");

        CallWave();
        Player.Screen.Tap("bag");
        Assert.That(Bag.IsOpen, Is.Not.EqualTo(isTrial));
    }

    [Test]
    public void Nothing_is_armed_that_is_used_up_or_not_ready_yet()
    {
        BeginWithBag();
        BaseUser.Instance.InfoData.GetItem((int)PowerType.Glacia)!.Quantity = 0;
        Choose("jar");
        Player.Map.Tap(East.X, East.Y);

        Choose("jar");
        Player.Screen.Tap("itemBar/bloom");
        var jar = Bag.myItemButton[0];
        Assert.That((State, Bag.itemBar.Active), Is.EqualTo((UI_STATE.NORMAL, true)));
        Assert.That((jar.myImage.look, Bag.myItemButton[1].myImage.look), Is.EqualTo((Runtime.Look.Grey, Runtime.Look.Grey)));

        jar.UpdateTimeRemainCooldown(5);
        Assert.That(jar.mask.SecondsLeft, Is.EqualTo(jar.myItem!.cooldown - 5).Within(1));
        jar.UpdateTimeRemainCooldown(1000);
        Player.Step(.1f);
        Assert.That(jar.myImage.look, Is.EqualTo(Runtime.Look.Normal));
        Player.Screen.Tap("itemBar/jar");
        Assert.That(State, Is.EqualTo(UI_STATE.TARGET));
    }

    [Test]
    public void Only_testers_read_how_long_one_cools([Values] bool isTest)
    {
        BeginWithBag();
        LockScene.Instance.IsTest = isTest;
        Choose("jar");
        Player.Map.Tap(East.X, East.Y);

        Player.Screen.Tap("bag");
        Player.Step(1);

        var mask = Bag.myItemButton[0].mask;
        Assert.That(mask.pie.fill, Is.GreaterThan(.9f));
        Assert.That(mask.seconds!.enabled, Is.EqualTo(isTest));
        Assert.That(mask.seconds.text, Is.EqualTo(isTest ? $"{mask.SecondsLeft:0.00}" : ""));
    }

    [Test]
    public void What_gold_stars_have_opened_is_felt_in_battle([Values(PowerType.Jupiter, PowerType.Glacia, PowerType.Sol, PowerType.Asura, PowerType.Nyx)] PowerType power)
    {
        var before = HarmOf(power);
        Restart();
        StartServices();
        foreach (var tree in BaseUser.Instance.InfoData.PowerUpUpgrades)
        {
            tree.Level = 5;
            tree.itemLevels = [5, 5, 5, 5, 5];
        }
        UpgradeManager.Instance.ApplyUpgrade();

        Assert.That(HarmOf(power), Is.GreaterThan(before));
    }

    [Test]
    public void A_tournament_counts_down_what_may_be_used()
    {
        Startup.StartBattle(World, 1);
        StartGameData.ChooseNumberItem(1);
        StartGameData.selectedMode = GameMode.TOURNAMENT;
        StepUntil(() => !InventoryButton.IsNull && Bag.NumberItem == 1, atMost: 5);
        Assert.That((Bag.allowance.Active, Bag.ItemLb.text), Is.EqualTo((true, "1")));

        Bag.OnItemSelected(0);
        Bag.EventManager_TargetDone(East, isSuccess: true);
        Bag.ShowButton();
        Bag.OnPressed();
        Assert.That((Bag.ItemLb.text, Bag.IsOpen), Is.EqualTo(("0", false)));
    }

    [TestCase(1120, 630)]
    [TestCase(1280, 800)]
    [TestCase(1920, 1080)]
    [TestCase(1920, 800)]
    public void Open_it_lies_whole_on_the_screen_and_covers_no_other_control(int width, int height)
    {
        Host.ScreenSize = new(width, height);
        BeginWithBag(HeroType.Lucius, HeroType.Daena);
        foreach (var button in UIManager.Instance.listBtnHero)
            button.Node.Active = button.mySkill.Node.Active = true;
        Player.Screen.Tap("bag");
        foreach (var button in Bag.myItemButton)
            button.Node.Active = true;
        Tick();
        World.Input.MoveTo(Bag.myItemButton[2].Area.Centre);
        Player.Step(.5f);
        Assert.That(Bag.card.body.text, Does.StartWith("For "));

        var mine = new[] { Bag.card.Node, Bag.itemBar, Bag.face.Node }.Select(AreaOf).ToList();
        var screen = new Rect(Vector2.Zero, World.Screen.Size);
        Assert.That(mine, Has.All.Matches<Rect>(it => it.Within(screen) == it));
        Assert.That(mine.Zip(mine.Skip(1)), Has.All.Matches<(Rect, Rect)>(it => it.Item1.Within(it.Item2).IsEmpty));
        Assert.That(UIManager.Instance.listBtnHero.Select(it => AreaOf(it.Node).Max.X), Has.All.LessThan(mine[1].Min.X));
    }

    [Test]
    public void Its_card_has_room_for_every_power_up([Values] LanguageType language)
    {
        BeginWithBag();
        BaseUser.Instance.SettingData.Language = language;
        Player.Screen.Tap("bag");
        foreach (var button in Bag.myItemButton.Where(it => it.myItem != null))
        {
            World.Input.MoveTo(button.Area.Centre);
            Player.Step(.1f);
            Look();
            Assert.That(Bag.card.title.text, Is.EqualTo(button.myItem!.myName));
            Assert.That(AreaOf(Bag.card.Node).Size.Y, Is.LessThan(112), Bag.card.body.text);
        }
        World.Input.MoveTo(World.Screen.Size / 2);
        Player.Step(.1f);
        Assert.That(Bag.card.Node.Active, Is.False, "The card should be hidden while the pointer is on the battlefield");
    }

    /// <summary>Returns the health that a power-up takes from a crowd of enemies. They count as bosses, so that none dies at once by luck.</summary>
    float HarmOf(PowerType power)
    {
        BeginWithBag();
        Build(0, TowerType.Archer);
        var place = Map.Spots[0].defaultPos;
        var crowd = Enumerable.Range(0, 12).Select(_ => Post(place)).ToList();
        crowd.ForEach(it => it.myType = [.. it.myType, UnitType.BOSS]);
        Bag.OnItemSelected((int)power);
        Bag.EventManager_TargetDone(place, isSuccess: true);
        Player.Step(14);
        return crowd.Sum(it => it.maxHealth - it.health);
    }

    [Test]
    public void It_opens_in_a_lesson_that_began_with_the_tap_which_gave_a_point()
    {
        BeginWithBag();
        StepUntil(() => Waves.EnemiesLeft > 0);
        Choose("jar");
        UIManager.Instance.TapAt(East);
        Scenes.TutorialUi!.FocusUi.ShowFocus(AreaOf(Bag.face.Node), "item_open", Bag.face.Node);

        Player.Step(.5f);
        Assert.That(World.Clock.Scale, Is.Zero);
        Player.Screen.Tap("bag");
        Assert.That(Bag.IsOpen);
    }

    void BeginWithBag(params HeroType[] heroes)
    {
        Begin(1, heroes);
        CallWave();
    }

    void Choose(string item)
    {
        Player.Screen.Tap("bag");
        Player.Screen.Tap("itemBar/" + item);
    }

    static Rect AreaOf(Node node) => node.Get<Box>()!.WorldArea;
}
