/*
 * Plays the battle on map 20 through taps, steps of time and direct calls, and checks how Embral
 * arrives, fights, falls and gives way to a steward. Tests of the opening scene start with
 * StartBattle, which leaves the scene running; after Begin she is already in place. Tests of the
 * fight start with Face, which empties the waves and wakes her. Cast then makes one of her skills
 * ready, and SendSteward runs the battle on to the last wave. Neither skills nor scenes take
 * effect until time is stepped or she is updated.
 */
namespace Lampway.Tests;

/// <summary>Tests the campaign's last battle, against Embral on the Lender's Rock.</summary>
public class EmbralTests : BattleTest
{
    const int Rock = 20;

    /// <summary>
    /// Looked up anew at each use, and null until she has been spawned, so a test may read it only
    /// once the scene has brought her or has been skipped.
    /// </summary>
    static Enemy17DragonController Embral => World.Current.First<Enemy17DragonController>()!;
    /// <summary>
    /// Goes by id, since a steward is held here as a plain BaseEnemy. Embral is no match although
    /// her class name has a 17 too: her id differs, and mapCheckEnemy counts the two apart.
    /// </summary>
    static List<BaseEnemy> Stewards => Enemies<BaseEnemy>().FindAll(enemy => enemy.id == 17);

    /// <summary>Starts the battle and calls the first wave, but no other enemies come.</summary>
    Enemy17DragonController Face(params HeroType[] heroes)
    {
        Begin(Rock, heroes);
        // Three waves stay, so that after the first is called there are still waves to come and a
        // test can start the last one when it wants. RemoveRange would throw on a map with fewer
        // than three.
        Battle.enemyWaves.RemoveRange(3, Battle.enemyWaves.Count - 3);
        Battle.enemyWaves.ForEach(wave => wave.listEnemies.Clear());
        // Counts an enemy who does not exist, so the tally cannot reach zero. A test that wants a
        // victory must take him out again with CountOut.
        Waves.CountIn(enemyId: 0);   // otherwise the battle would soon be won
        Controller.CallWave(Vector3.Zero);
        Player.Step(.1f);
        return Embral;
    }

    [Test]
    public void Her_scene_locks_the_battle_and_she_takes_her_seat_before_it_ends()
    {
        // Begin would not do here, as the test has to watch the scene while it runs.
        Startup.StartBattle(World, Rock, [HeroType.Lucius]);
        StepUntil(() => Player.Sees("skip"), atMost: 5);
        Player.Step(.1f);
        Assert.That(Player.Sees("counters"), Is.False);
        Assert.That(CameraController.Instance.IsActive, Is.False);
        Assert.That(Hero.IsActive, Is.False);

        StepUntil(() => World.First<SpawnBossInMap>()!.IsBossSpawned(), atMost: 8);
        Assert.That(Player.Sees("skip"));
        // She is counted as an enemy before any wave has been called, so the battle cannot be won
        // without dealing with her.
        Assert.That(Waves.EnemiesLeft, Is.EqualTo(1));
        Assert.That(Embral.Node.Layer, Is.EqualTo(LayerConstants.DEFAULT));

        StepUntil(() => !Player.Sees("skip"), atMost: 2);
        Player.Step(.1f);
        Assert.That(Player.Sees("counters"));
        Assert.That(CameraController.Instance.IsActive);
        Assert.That(Hero.IsActive);
        // The end of the scene alone does not wake her; the first wave does, hence the check of
        // wave and state together.
        Player.Screen.Tap("callwave", times: 2);
        Player.Step(.1f);
        Assert.That((Battle.CurrentWave, Embral.AIState), Is.EqualTo((1, BaseEnemy.AI_STATE.ATTACK)));
    }

    [Test]
    public void Who_skips_it_meets_her_at_once_and_only_once()
    {
        Begin(Rock);
        Assert.That(Embral.health, Is.EqualTo(Embral.maxHealth));

        // Leaves time for a spawn that the skipped scene might still have pending. A second dragon
        // would show both in the list and in the tally.
        Player.Step(10);
        List<Enemy17DragonController> all = [];
        Map.Node.GetAll(all);
        Assert.That(all, Has.Count.EqualTo(1));
        Assert.That(Waves.EnemiesLeft, Is.EqualTo(1));
    }

    [Test]
    public void Heroes_come_out_of_it_with_the_bonuses_that_they_had_before()
    {
        StartServices();
        // The passives must be learnt before the battle starts, because the heroes are expected to
        // have the bonuses already during the scene.
        foreach (var hero in (HeroType[])[HeroType.Lucius, HeroType.Azarish])
            BaseUser.Instance.InfoData.GetHeroItem((int)hero)!.Passives.ForEach(skill => skill.level = 1);
        Startup.StartBattle(World, Rock, HeroType.Lucius, HeroType.Azarish);
        StepUntil(() => GameController.IsReady, atMost: 5);
        Player.Step(.8f);
        var before = Bonuses();
        // Without this check two empty lists would pass as equal further down.
        Assert.That(before, Does.Contain(EffectIdConstants.LUCIUS_STAT_PASSIVE).And.Contain(EffectIdConstants.AZARISH_TALE));

        Player.Screen.Tap("skip");
        Player.Step(1);
        // Compares the ids in any order but with their number, so a bonus that the scene has lost
        // fails, and so does one that it has given twice.
        Assert.That(Bonuses(), Is.EquivalentTo(before));

        static List<int> Bonuses() => [.. Controller.Heroes.SelectMany(hero => hero.myEffects).Select(effect => effect.id)];
    }

    [Test]
    public void A_notice_tells_of_her_though_she_comes_with_no_wave()
    {
        Begin(Rock);
        // Entries whose node is switched off are left out, so a notice that exists but is hidden
        // does not pass.
        Assert.That(Player.Find<NewEnemyController>().listEnemyUI.Where(it => it.Node.Active).Select(it => it.EnemyId), Does.Contain(29));
    }

    [Test]
    public void The_battle_can_be_left_in_the_middle_of_it()
    {
        Startup.StartBattle(World, Rock, HeroType.Lucius);
        StepUntil(() => Player.Sees("skip"), atMost: 5);

        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Quit);
        StepUntil(() => GameController.IsNull, atMost: 5);
        // The battle is gone by now, and these ten seconds let whatever the scene had still
        // planned run into the void, where it must neither throw nor bring the scene back.
        Player.Step(10);
        Assert.That(World.First<MapCutScene>(), Is.Null);
    }

    [Test]
    public void A_wave_that_was_called_before_she_came_wakes_her()
    {
        Startup.StartBattle(World, Rock);
        StepUntil(() => GameController.IsReady, atMost: 5);
        // The order matters: the wave is called while the scene still runs, so she must learn on
        // her arrival that it has begun, as no second call follows.
        Controller.CallWave(Vector3.Zero);
        Player.Screen.Tap("skip");
        Player.Step(.1f);

        Assert.That((Embral.AIState, Embral.Node.Layer), Is.EqualTo((BaseEnemy.AI_STATE.ATTACK, LayerConstants.ENEMY)));
    }

    [Test]
    public void Beaten_she_pays_nothing_lies_dazed_and_rises_in_full_health()
    {
        var embral = Face();
        var gold = Battle.Gold;
        var kills = 0;
        EventManager.UnitKillAnEnemy += (enemy, _) => kills += enemy == embral ? 1 : 0;

        // Two rounds show that her rising can be repeated and leaves nothing behind that spoils
        // the next fall.
        for (var times = 0; times < 2; times++)
        {
            Kill(embral);
            // She is still down after eight seconds and up after nine, so her daze ends in
            // between. While dazed she is on the default layer, and she returns to that of the
            // enemies when she rises.
            Player.Step(8);
            Assert.That((embral.isDead, embral.Node.Layer), Is.EqualTo((true, LayerConstants.DEFAULT)));

            Player.Step(1);
            Assert.That(embral.isDead, Is.False);
            Assert.That(embral.health, Is.EqualTo(embral.maxHealth));
            Assert.That(embral.Node.Layer, Is.EqualTo(LayerConstants.ENEMY));
        }
        Assert.That((kills, Battle.Gold), Is.EqualTo((0, gold)));
    }

    [Test]
    public void No_stun_and_no_taunt_holds_her_but_a_slow_does()
    {
        var embral = Face(HeroType.Graldur);

        StunEffect.Put(embral, 3);
        var taunt = EffectSpawner.Take<TauntEffect>(EffectIdConstants.TauntEffect);
        taunt.SetDataTaunt(3, timeMove: .1f, embral.Position, embral, Hero);
        taunt.Init();
        // The slow is the counterproof: it shows that effects do reach her, and that stun and
        // taunt are refused for what they are.
        SlowEffect.Put(embral, slowAmount: 30, duration: 3);

        Assert.That(embral.isStun, Is.False);
        Assert.That(embral.isTaunt, Is.False);
        Assert.That(embral.HasEffect<SlowEffect>());
    }

    /// <summary>
    /// Runs in four combinations: the scene is skipped or watched, and she is on her feet or
    /// already dazed when the last wave starts.
    /// </summary>
    [Test]
    public void With_the_last_wave_she_gives_way_and_her_steward_comes_once([Values] bool skips, [Values] bool liesDazed)
    {
        var embral = Face();
        if (liesDazed)
            Kill(embral);
        Player.Step(1);
        while (Battle.HasWavesToCome)
            Waves.StartNextWave();
        Player.Step(.2f);
        // She is taken out of the tally as soon as she gives way, so that victory no longer
        // depends on her.
        Assert.That(Waves.mapCheckEnemy[embral.id], Is.Zero);
        Assert.That(Player.Sees("skip"));
        Assert.That(Stewards, Is.Empty);

        if (skips)
        {
            Player.Screen.Tap("skip");
        }
        else
        {
            // With the .2 s from above, .8 s are missing until the steward is due, so only his
            // figure is there. The next step of one second goes .2 s past that moment, and he
            // himself must have taken its place.
            Player.Step(Enemy17DragonController.StewardSeconds - 1);
            Assert.That(World.First<StandIn>()!.Node.WorldPosition.X, Is.EqualTo(embral.posSpawnBoss.WorldPosition.X).Within(.05f), "The steward's figure should stand where he will set out");
            Player.Step(1);
        }
        Assert.That(Stewards, Has.Count.EqualTo(1));
        Assert.That(Player.Find<BossNotice>().Node.WorldPosition.X, Is.LessThan(7), "The notice should be inside the usual view of the battle, although the scene had moved it");
        // Longer than the nine seconds after which she would rise from a common daze, so she must
        // be down for good. It also gives the steward time to walk more than one unit to the left.
        Player.Step(14);

        Assert.That(Stewards, Has.Count.EqualTo(1));
        Assert.That(Waves.mapCheckEnemy[17], Is.EqualTo(1));
        Assert.That(Player.Sees("skip"), Is.False);
        Assert.That(World.First<StandIn>(), Is.Null);
        Assert.That(embral.isDead);
        Assert.That(embral.Node.Layer, Is.EqualTo(LayerConstants.DEFAULT));
        Assert.That(embral.IsAnimating("die_loop"));
        Assert.That(Stewards[0].Position.X, Is.LessThan(embral.posSpawnBoss.WorldPosition.X - 1));
    }

    [Test]
    public void From_then_on_she_does_nothing()
    {
        var embral = Face(HeroType.Lucius);
        SendSteward();
        StepUntil(() => embral.IsAnimating("die_loop"), atMost: 5);
        // Twenty seconds would be enough for her to rise and cast again, and the look at each
        // second also catches what would have vanished by the end.
        for (var seconds = 0; seconds < 20; seconds++)
        {
            Player.Step(1);
            Assert.That(embral.IsAnimating("die_loop"));
            Assert.That(Effects<Enemy17DragonSkill1Impact>(), Is.Empty);
            Assert.That(Effects<ThreatMark>(), Is.Empty);
        }
    }

    [Test]
    public void Her_steward_felled_at_once_and_the_last_wave_win_the_battle_without_her()
    {
        Face();
        var steward = SendSteward();
        // Takes out the enemy whom Face had counted in. From here on only the steward keeps the
        // battle from being won, which the next check confirms.
        Waves.CountOut(enemyId: 0);
        Player.Step(1);
        Assert.That(GameController.isEndGame, Is.False);

        Kill(steward);
        StepUntil(() => GameController.isEndGame, atMost: 3);
        // Full health shows that the victory did not cost a life, and that nobody slipped through
        // to empty the tally.
        Assert.That(Battle.CurrentHealth, Is.EqualTo(Battle.TotalHealth));
        Player.Step(.1f);
        Assert.That(Controller.Result!.Boss, Is.EqualTo(steward.id), "The beaten boss should be there when the victory is celebrated");
    }

    /// <summary>
    /// The battle is lost once early in the scene and once half a second before the steward is due,
    /// when his coming is as good as under way.
    /// </summary>
    [TestCase(2f)]
    [TestCase(Enemy17DragonController.StewardSeconds - .5f)]
    public void A_battle_that_is_lost_meanwhile_has_its_result_and_begins_anew_and_he_stays_away(float seconds)
    {
        Face();
        while (Battle.HasWavesToCome)
            Waves.StartNextWave();
        Player.Step(seconds);
        // Ends the battle as a defeat at once, without any enemy having to reach the gate.
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Player.Sees("replay"), atMost: 3);
        Assert.That(Stewards, Is.Empty);

        Player.Screen.Tap("replay");
        StepUntil(() => !GameController.isEndGame && Player.Sees("skip"), atMost: 8);
        Player.Screen.Tap("skip");
        Player.Step(.1f);
        // The new battle has a scene of its own, which must hand back the counters and the camera
        // as the first one would have.
        Assert.That((Player.Sees("counters"), CameraController.Instance.IsActive), Is.EqualTo((true, true)));
    }

    [Test]
    public void Whoever_was_selected_before_a_scene_has_no_claim_on_the_first_tap_after_it()
    {
        Begin(20, HeroType.Lucius);
        Player.Screen.Tap("hero");
        // Posting the event starts the scene directly, so no wave has to be played. The step after
        // it must be long enough for MapCutScene to exist, or the skip would fail on null.
        EventDispatcher.Instance.PostEvent(Map, EventID.SpawnCutSceneChangePhase20);
        Player.Step(1.5f);
        World.First<MapCutScene>()!.SkipCutScene();
        Player.Step(1);

        // If the hero were still selected, this tap could be taken as an order to him, and the
        // menu of the tower spot would stay shut.
        Player.Map.Tap(Map.Spots[5].Position.X, Map.Spots[5].Position.Y);
        Assert.That(TowerOption.Instance.IsOpen);
    }

    [Test, Category("Content")]
    public void Her_last_wave_outlasts_the_coming_of_her_steward()
    {
        StartServices();
        // Faulty tables make this test inconclusive instead of failed, so that the same mistake is
        // not reported twice.
        Assume.That(Host.Reports.Exists(it => it.How == Severity.Error), Is.False, "The sweep tells what is wrong with the tables");
        var level = World.Content.Load<TextFile>("levels/campaign/map_20")!;
        ReadMapData.StartReadMap(CSVReader.Read(level), Battle);

        // Adds up the times of the entries in the last wave, as if each were waited for after the
        // one before it.
        Assert.That(Battle.enemyWaves[^1].listEnemies.Sum(enemy => enemy.time), Is.GreaterThan(Enemy17DragonController.StewardSeconds),
            $"{level.Path}(1): the last wave is over before her Steward comes, and may be won without him");
    }

    [Test]
    public void Her_fire_runs_along_one_road_and_is_marked_everywhere_before_it_begins()
    {
        var embral = Face();
        Cast(embral, slot: 0);
        StepUntil(() => Effects<Enemy17DragonSkill1Impact>().Count > 0, atMost: 3);

        var marks = Effects<ThreatMark>();
        Assert.That(marks, Has.Count.InRange(8, 10));
        // The sign of Y tells the upper road from the lower one, so a single sign means a single
        // road. A mark at exactly 0 would count as a third value and fail beside the others.
        Assert.That(marks.Select(mark => Math.Sign(mark.Node.WorldPosition.Y)).Distinct().Count(), Is.EqualTo(1));
        // Takes for each mark the distance to the nearest point of any road, which must be below
        // .4.
        Assert.That(marks.Select(mark => Map.plan.roads.SelectMany(road => road.points).Min(step => Vector2.Distance(step, mark.Node.WorldPosition.AsVector2()))), Is.All.LessThan(.4f));
        // The first patch is burning already, yet the last mark has more than 1.3 s to go: the
        // fire advances step by step while the whole way is marked from the start.
        Assert.That(marks.Max(mark => mark.SecondsLeft), Is.GreaterThan(1.3f));

        // The mark with the most time left is the last that the fire reaches. Its place is kept,
        // because the mark is gone when the patch is looked for there.
        var last = marks.MaxBy(mark => mark.SecondsLeft)!.Node.WorldPosition;
        Assert.That(last.X, Is.LessThan(-8), "The fire should reach from her rock to the gate lamps");
        Player.Step(2);
        Assert.That(Effects<ThreatMark>(), Is.Empty);
        Assert.That(Effects<Enemy17DragonSkill1Impact>().Select(patch => patch.Node.WorldPosition), Does.Contain(last));
    }

    [Test]
    public void Who_is_beaten_breathes_no_more()
    {
        var embral = Face();
        Cast(embral, slot: 0);
        // One second into the cast, some of the fire is still to come, and her fall must cancel
        // it.
        Player.Step(1);
        Kill(embral);
        Player.Step(3);

        Assert.That(Effects<ThreatMark>(), Is.Empty);
        Assert.That(Effects<Enemy17DragonSkill1Impact>(), Is.Empty);
    }

    [Test]
    public void The_road_burns_whoever_stands_on_it_and_the_ball_hits_who_stays()
    {
        var embral = Face(HeroType.Lucius, HeroType.Daena);
        var stays = Controller.Heroes[0];
        var leaves = Controller.Heroes[1];
        // The state is set before the heroes are placed by hand, as the test relies on both
        // staying where they are put.
        foreach (var hero in Controller.Heroes)
            hero.SetState(StateUnit.NONE);
        stays.Node.WorldPosition = new(2, 0, 0);
        leaves.Node.WorldPosition = new(2.5f, 0, 0);
        Player.Step(.1f);
        Cast(embral, slot: 1);
        Player.Step(.1f);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.Radius, mark.SecondsLeft), Is.EqualTo((1.5f, 2.5f)).Within(.4f));

        // Four units from the other hero, and so well outside a ball with a radius of about 1.5,
        // whichever of the two it was aimed at.
        leaves.Node.WorldPosition = new(2, 4, 0);
        Player.Step(mark.SecondsLeft + .1f);
        Assert.That(stays.health, Is.LessThan(stays.maxHealth));
        Assert.That(leaves.health, Is.EqualTo(leaves.maxHealth));

        // Puts a patch of fire under the hero who left, without a cast. The other stands four
        // units away and must not burn, which also shows that the ball itself had set no fire to
        // him.
        var patch = EffectSpawner.Take<Enemy17DragonSkill1Impact>(EffectIdConstants.ENEMY_17_DRAGON_SKILL_1_IMPACT);
        patch.SetPosition(leaves.Position);
        patch.InitImpact(embral, interval: 1, burnDamage: 20, burnTime: 4);
        Player.Step(.1f);
        Assert.That(leaves.HasEffect<BurningEffect>());
        Assert.That(stays.HasEffect<BurningEffect>(), Is.False);
    }

    [Test]
    public void Her_ball_is_for_one_of_all_who_are_there()
    {
        var embral = Face(HeroType.Lucius, HeroType.Daena);
        // The heroes stand four units apart, so a ball with a radius of about 1.5 cannot reach
        // both, and exactly one of them must be hurt.
        foreach (var (hero, place) in Controller.Heroes.Zip([new Vector3(2, 2, 0), new Vector3(2, -2, 0)]))
        {
            hero.SetState(StateUnit.NONE);
            hero.Node.WorldPosition = place;
        }
        Player.Step(.1f);
        Cast(embral, slot: 1);
        Player.Step(.1f);

        Player.Step(Effects<ThreatMark>().Single().SecondsLeft + .1f);
        Assert.That(Controller.Heroes.Count(hero => hero.health < hero.maxHealth), Is.EqualTo(1));
    }

    [Test]
    public void With_only_the_dead_in_reach_she_keeps_her_fire_also_while_time_stands()
    {
        var embral = Face(HeroType.Lucius);
        Hero.Node.WorldPosition = new(2, 0, 0);
        Player.Step(.1f);
        // He is killed only after a step in which she could still perceive him alive, so she has
        // to notice his death when she chooses her target.
        Hero.isDead = true;
        World.Clock.Scale = 0;
        Cast(embral, slot: 1);
        // Updates her by hand, since the clock stands still. Cast has just made the skill ready,
        // so it is this update that must put it aside without an animation or a mark.
        embral.UpdateManually();

        Assert.That(embral.skills[1].isReady, Is.False);
        Assert.That(embral.IsAnimating("skill_2"), Is.False);
        Assert.That(Effects<ThreatMark>(), Is.Empty);
    }

    /// <summary>Starts the last wave, skips its scene, and returns the steward who comes with it.</summary>
    BaseEnemy SendSteward()
    {
        while (Battle.HasWavesToCome)
            Waves.StartNextWave();
        // The skip button appears only after a moment. Single then throws unless exactly one
        // steward has come.
        Player.Step(.2f);
        Player.Screen.Tap("skip");
        return Stewards.Single();
    }

    /// <summary>
    /// Does not cast by itself: it leaves one skill ready and the others not, so that her next
    /// update can choose no other. With two skills and slot 1, the first is held back and the
    /// second is free.
    /// </summary>
    static void Cast(BaseEnemy enemy, int slot)
    {
        for (var i = 0; i < enemy.skills.Count; i++)
            enemy.skills[i].SetReady(i == slot);
    }
}
