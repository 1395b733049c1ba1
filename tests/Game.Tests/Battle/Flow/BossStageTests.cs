namespace Lampway.Tests;

public class BossStageTests : BattleTest
{
    const int Goblin = 0, Barduck = 8, Harold = 9, Quarry = 5;

    static Color Land => Map.Node.Get<Daylight>()?.color ?? Color.White;

    static object Mood => new { Land, Tune = SoundManager.Instance.bgm.clip?.Name, IsMuted = SoundManager.Instance.bgm.muted };

    [SetUp]
    public void BeginInTheQuarry() => Begin(Quarry, HeroType.Lucius);

    [TestCase(true)]
    [TestCase(false)]
    public void Land_and_tune_are_his_until_he_falls_or_is_through(bool falls)
    {
        var before = Mood;
        var boss = Spawn(Barduck);
        boss.cost = 1;
        Player.Step(2.1f);
        Assert.That(Mood, Is.EqualTo(new { Land = StayOf(Barduck).light, Tune = "music/boss", IsMuted = false }));

        if (falls)
            Kill(boss);
        else
            boss.FindPoint(boss.path!.points.Count - 2, boss.path.points[^1]);
        Player.Step(4);

        Assert.That(Mood, Is.EqualTo(before));
    }

    [Test]
    public void He_is_announced_when_he_can_be_seen()
    {
        var boss = Spawn(Barduck);
        StepUntil(() => World.First<BossNotice>() != null, atMost: 8);
        Assert.That(boss.Position.X, Is.EqualTo(CameraController.Instance.Field.Min.X).Within(.1f));
    }

    [Test]
    public void Each_boss_has_his_stay_and_a_notice_that_fits([Values] LanguageType language)
    {
        Languages.Use(World, $"{language}");
        foreach (var id in ConfigStatics.listBossEnemyId)
        {
            Spawn(id).Node.Position = MapController.OnMap(Vector2.Zero);
            Player.Step(1);
            Assert.That(Player.Find<BossNotice>().title.text, Is.EqualTo(LocalizeUtils.GetEnemyName(id)));
            Assert.That(Land, Is.Not.EqualTo(Color.White));
            Look();
        }
    }

    [Test]
    public void His_notice_lies_clear_of_the_selected_units_figures()
    {
        var boss = Spawn(Barduck);
        StepUntil(() => World.First<BossNotice>() != null, atMost: 8);
        EventManager.OnSelectUnit(boss);
        Player.Step(.5f);

        var notice = Player.Find<BossNotice>().saying.Node;
        var sheet = UIManager.Instance.unitInfo!.sheet;
        Assert.That(CameraController.Instance.myCamera.ToScreen(notice.WorldPosition).Y, Is.GreaterThan(sheet.offset.Y + sheet.size.Y));
    }

    [Test]
    public void What_is_announced_goes_when_the_battle_ends()
    {
        Spawn(Barduck);
        StepUntil(() => World.First<BossNotice>() != null, atMost: 8);
        while (Battle.HasWavesToCome)
            Waves.StartNextWave();
        Assert.That(World.First<FinalWaveEffect>(), Is.Not.Null);

        Controller.UpdateUI(isVictory: false);
        Tick(3);
        Assert.That(World.First<Announcement>(), Is.Null);
    }

    [Test]
    public void Of_several_the_last_to_come_has_the_land_and_leaves_it_to_the_one_before()
    {
        var first = Spawn(Barduck);
        var second = Spawn(Harold);
        var third = Spawn(Barduck);
        Kill(third);
        Player.Step(4);
        Assert.That(Land, Is.EqualTo(StayOf(Harold).light));

        Kill(first);
        Player.Step(4);
        Assert.That(Mood, Is.EqualTo(new { Land = StayOf(Harold).light, Tune = "music/boss", IsMuted = false }));

        Kill(second);
        Player.Step(4);
        Assert.That(Land, Is.EqualTo(Color.White));
    }

    [Test]
    public void Whoever_he_leaves_behind_fights_on_at_once_and_alone()
    {
        var boss = Spawn(Barduck);
        var goblin = Spawn(Goblin);
        Player.Step(2);
        boss.health = .4f * boss.maxHealth;
        Player.Step(6);
        Kill(boss);
        var before = goblin.Position;
        Player.Step(.5f);

        Assert.That(Enemies<BaseEnemy>().FindAll(enemy => enemy != boss), Is.EqualTo(new[] { goblin }));
        Assert.That(Vector3.Distance(goblin.Position, before), Is.EqualTo(.5f * goblin.moveSpeed).Within(.1f));
        Assert.That(World.Clock.Scale, Is.EqualTo(1));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void At_his_fall_a_keeper_cheers_unless_his_opponent_fights_on(bool isStunned)
    {
        var boss = Spawn(Barduck);
        var other = Spawn(Goblin);
        Hero.health = Hero.maxHealth = other.health = other.maxHealth = 1e6f;
        other.Node.Position = Hero.Position + Vector3.UnitX;
        other.SetUnitDetectAttack(true);
        StepUntil(() => Hero.target == other, atMost: 2);

        Kill(boss);
        if (isStunned)
            StunEffect.Put(other, 3);
        Player.Step(1.5f);
        Assert.That(Hero.myAnimSkeleton!.Now(track: 2), isStunned ? Is.Not.Null : Is.Null);
    }

    [Test]
    public void The_cheer_ends_and_leaves_no_listener_behind()
    {
        var listeners = ListenersOf(Hero);
        Kill(Spawn(Barduck));
        StepUntil(() => Hero.myAnimSkeleton!.Now(track: 2) != null, atMost: 2);
        StepUntil(() => Hero.myAnimSkeleton!.Now(track: 2) == null, atMost: 4);
        Assert.That(ListenersOf(Hero), Is.EqualTo(listeners));
    }

    [TestCase(.3f, false), TestCase(1.5f, false), TestCase(2, true)]
    public void The_keepers_cheer_on_after_a_victory_and_not_after_a_defeat(float secondsAfterHisFall, bool isVictory)
    {
        Kill(Spawn(Barduck));
        Player.Step(secondsAfterHisFall);
        Controller.UpdateUI(isVictory);
        Player.Step(1.5f);
        Assert.That(Hero.myAnimSkeleton!.Now(track: 2), isVictory ? Is.Not.Null : Is.Null);
    }

    [TestCase(.3f)]
    [TestCase(8)]
    public void A_battle_that_ends_or_is_left_while_he_is_there_leaves_nothing_behind(float seconds)
    {
        Spawn(Barduck);
        Player.Step(seconds);
        Controller.UpdateUI(isVictory: false);
        Player.Step(3);
        Assert.That(Land, Is.EqualTo(Color.White));
        Player.Step(3);

        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        StepUntil(() => !GameController.IsNull && GameController.IsReady, atMost: 20);
        Assert.That(Mood, Is.EqualTo(new { Land = Color.White, Tune = Map.musicSound!.Name, IsMuted = false }));
        Spawn(Barduck);
        Player.Step(2.1f);
        Assert.That(Land, Is.EqualTo(StayOf(Barduck).light));
    }

    [Test]
    public void The_counter_fades_that_his_face_or_bar_is_behind()
    {
        var boss = Spawn(Barduck);
        var height = boss.healthBarModule!.Node.Position.Y;
        var counters = new[] { "lives", "gold", "wave" }.Select(Player.Find<Group>).ToList();

        foreach (var (x, y, behind) in new[] { (-9.2f, 3.4f, 0), (-7.2f, 3.4f, 1), (-6f, 3.4f, 2), (5f, 3.4f, -1) })
        {
            boss.moveSpeed = 0;
            boss.Node.Position = MapController.OnMap(new(x, y));
            Player.Step(.5f);
            Assert.That(counters.FindIndex(it => it.alpha < 1), Is.EqualTo(behind), $"at {x}, {y}");
            Assert.That(boss.healthBarModule.Node.Position.Y, Is.EqualTo(height));
        }
    }

    [Test]
    public void His_stay_makes_no_garbage_once_he_is_there()
    {
        var boss = Spawn(Barduck);
        boss.moveSpeed = 0;
        var player = Player;
        player.Step(10);
        Assert.That(LeastGarbageOf(() => player.Step(5), rounds: 3), Is.Zero);
    }

    BossStay StayOf(int boss) => World.Content.Load<BossStay>(PrefabPathUtils.BossStay(boss))!;
}
