namespace Lampway.Tests;

/// <summary>Tests everything on the shipped maps that acts by itself or when it is tapped.</summary>
public class MapEnvironmentTests : HeroTest
{
    const int Reedwater = 8, Market = 9, KilnTown = 12, Frostmeadow = 13, AvalancheRoad = 18, Flyer = 13;

    /// <summary>`Indoors`: a place under the market's first roof. `Outdoors`: a place on the road beyond it.</summary>
    static readonly Vector3 Indoors = new(-3.25f, 3, .3f), Outdoors = new(-1.35f, 2.35f, .235f);

    MapPower Power => Player.Find<MapPower>();

    [TestCase(Frostmeadow), TestCase(AvalancheRoad)]
    public void It_wakes_with_the_first_wave_and_after_each_use_rests(int map)
    {
        Begin(map);
        var ready = Wakings();
        Tap();
        Player.Step(2);
        Assert.That(Power.isReady, Is.False, "The map's power should rest until the first wave is called");

        CallWave();
        StepUntil(() => Power.isReady, atMost: 2);
        var enemy = Post(Power.Position - Vector3.UnitY);
        Tap();
        Player.Step(1);
        Assert.That((enemy.HasEffect<SlowEffect>() || enemy.isStun, Power.isReady), Is.EqualTo((true, false)));
        Assert.That(ready, Is.GreaterThan(20));

        var before = Controller.Time;
        StepUntil(() => Power.isReady, atMost: 40);
        Assert.That(Controller.Time - before, Is.EqualTo(ready).Within(1.5f));
    }

    [Test]
    public void A_tap_on_a_ready_flower_is_the_flowers_alone_though_a_hero_waits_for_his_order()
    {
        Begin(Frostmeadow, HeroType.Lucius);
        CallWave();
        StepUntil(() => Power.isReady, atMost: 2);
        UIManager.Instance.listBtnHero[0].OnPressed();

        Tap();
        Assert.That((Power.isReady, Hero.movementModule.RallyPoint), Is.EqualTo((false, Hero.Position)));
        Assert.That(UIManager.Instance.currentUnit, Is.SameAs(Hero), "The hero should stay selected, because he still waits for his order");
    }

    [TestCase(Frostmeadow), TestCase(AvalancheRoad)]
    public void A_tap_that_aims_a_skill_is_the_skills_though_it_hits_what_is_ready(int map)
    {
        Begin(map, HeroType.Lucius);
        CallWave();
        StepUntil(() => Power.isReady, atMost: 2);
        Player.Screen.Tap("skill");

        Tap();
        Assert.That(Power.isReady);
        Assert.That(UIManager.Instance.IsAiming, Is.False);
        Assert.That(UIManager.Instance.listBtnHero[0].mySkill.CheckIsSelect());
    }

    [TestCase(Reedwater, EffectIdConstants.POISON), TestCase(KilnTown, EffectIdConstants.EFFECT_IGNITE_YELLOW)]
    public void Bad_ground_harms_whoever_stands_on_it_until_he_leaves(int map, int harm)
    {
        Begin(map, HeroType.Lucius);
        var ground = Player.Find<HarmfulGround>().Node.WorldPosition;
        var enemy = Post(ground, health: 1000);
        var flyer = Spawn(Flyer);
        Hero.Node.WorldPosition = Hero.movementModule.RallyPoint = ground;
        Hero.SetDetectRange(false);
        Assert.That(flyer.IsType(UnitType.FLY));
        flyer.FindPoint(0, ground);
        flyer.moveSpeed = 0;

        Player.Step(5.1f);
        Assert.That(enemy.HasEffect(harm));
        Assert.That(Hero.HasEffect(harm));
        Assert.That(flyer.HasEffect(harm), Is.False);
        Assert.That(Lost(enemy), Is.GreaterThan(4 * 5));

        enemy.FindPoint(0, ground + new Vector3(1.2f, 0, 0));
        Player.Step(.1f);
        Assert.That(enemy.HasEffect(harm), Is.False);
    }

    [Test]
    public void Whoever_leaves_bad_ground_is_rid_of_that_harm_whoever_gave_it()
    {
        Begin(Reedwater);
        var ground = Player.Find<HarmfulGround>().Node.WorldPosition;
        var enemy = Post(ground + new Vector3(2, 0, 0));
        PoisonEffect.Put(enemy, attacker: null, damagePerSecond: 100, seconds: 8);

        enemy.FindPoint(0, ground);
        Player.Step(.1f);
        Assert.That(enemy.HasEffect(EffectIdConstants.POISON));
        enemy.FindPoint(0, ground + new Vector3(2, 0, 0));
        Player.Step(.1f);
        Assert.That(enemy.HasEffect(EffectIdConstants.POISON), Is.False);
    }

    [Test]
    public void Under_a_roof_nobody_is_shot_at_but_all_can_be_fought()
    {
        Begin(Market, HeroType.Lucius);
        var tower = Build(spot: 6, TowerType.Archer);
        var enemy = Post(Indoors);
        Player.Step(3);
        Assert.That((Lost(enemy), tower.target), Is.EqualTo((0f, (BaseUnit?)null)));
        Assert.That(enemy.Light, Is.Not.EqualTo(Color.White), "An enemy under a roof should look shaded");

        Hero.Node.WorldPosition = Beside(Indoors, .5f);
        Hero.movementModule.RallyPoint = Beside(Indoors, .5f);
        Player.Step(4);
        Assert.That(Lost(enemy), Is.GreaterThan(0), "The hero should fight the enemy under the roof");
        Assert.That(Hero.Light, Is.EqualTo(enemy.Light));

        Hero.Node.WorldPosition = West;
        Hero.movementModule.RallyPoint = West;
        enemy.FindPoint(0, Outdoors);
        StepUntil(() => tower.target == enemy, atMost: 2);
        Assert.That(enemy.Light, Is.EqualTo(Color.White));
        Assert.That(Hero.Light, Is.EqualTo(Color.White));

        enemy.FindPoint(0, Indoors);
        Player.Step(.1f);
        Kill(enemy);
        Player.Step(.2f);
        Assert.That((enemy.Node.Layer, tower.target), Is.EqualTo((LayerConstants.DEFAULT, (BaseUnit?)null)), "An enemy who dies under a roof shouldn't become a target for towers");
    }

    [Test]
    public void A_roof_hides_flyers_too()
    {
        Begin(Market);
        var flyer = Spawn(Flyer);
        flyer.FindPoint(0, Indoors);
        flyer.SetUnitDeteckAttackImmediately();
        flyer.moveSpeed = 0;
        Player.Step(.2f);
        Assert.That(flyer.Node.Layer, Is.EqualTo(LayerConstants.IGNORE_RAYCAST));
    }

    [TestCase(Frostmeadow), TestCase(AvalancheRoad)]
    public void A_resting_one_takes_its_tap_from_whoever_is_selected(int map)
    {
        Begin(map, HeroType.Lucius);
        Hero.SelectUnit();
        Tap();
        Assert.That((Power.isReady, UIManager.Instance.myUIState), Is.EqualTo((false, UI_STATE.TARGET)));
    }

    [TestCase(Frostmeadow), TestCase(AvalancheRoad), TestCase(Reedwater), TestCase(KilnTown), TestCase(Market)]
    public void What_the_land_does_is_told_once_in_a_life_and_takes_no_click(int map)
    {
        Begin(map);
        Assert.That(Hint(), Is.Null);

        MeetTheLand();
        var hint = Hint()!;
        Look();
        Assert.That(hint.plate.WorldArea.Within(Player.Find<LandRule>().Area).IsEmpty);
        World.Input.Press(hint.plate.WorldArea.Centre);
        Player.Step(.1f);
        Assert.That((World.Taps.Owns(World.Input.Primary), Hint()), Is.EqualTo((false, hint)));

        Player.Step(10);
        Assert.That(Hint(), Is.Null);
        MeetTheLand();
        Assert.That(Hint(), Is.Null);

        void MeetTheLand()
        {
            CallWave();
            Post(Player.Find<LandRule>().Node.WorldPosition);
            Player.Step(3);
        }

        TutorialOverlay? Hint() => World.First<TutorialOverlay>();
    }

    [TestCase(Reedwater), TestCase(KilnTown)]
    public void A_crowd_on_bad_ground_makes_no_garbage(int map)
    {
        Begin(map);
        var ground = Player.Find<HarmfulGround>().Node.WorldPosition;
        for (var i = 0; i < 10; i++)
            Post(ground, health: 1_000_000);
        var player = Player;
        Assert.That(LeastGarbageOf(() => player.Step(10), rounds: 6), Is.Zero);
    }

    void Tap() => Player.Map.Tap(Power.Position.X, Power.Position.Y + .6f);

    float Wakings() => Power is FrozenFlower flower ? flower.cooldown : DataStorage.Instance.GetDataLoader<EnvironmentDataLoader>()!.PinealExplodeItem.Cooldown;
}
