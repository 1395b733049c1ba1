namespace Lampway.Tests;

/// <summary>Tests enemies' skills that strike an area: how they are announced, how far they reach, and what prevents them.</summary>
public class AreaSkillTests : EnemyTest
{
    const int Barduck = 8, Priest = 11, Pitcher = 14, Mortar = 15, Steward = 17, Weaver = 21, Drake = 23, Ogre = 25, Collector = 27;

    /// <summary>Where the opponent stands, in range of all these enemies.</summary>
    static readonly Vector3 Post = new(.5f, .8f, 0);

    [TestCase(Barduck)]
    [TestCase(Priest)]
    [TestCase(Pitcher)]
    [TestCase(Mortar)]
    [TestCase(Drake)]
    [TestCase(Ogre)]
    public void A_stun_prevents_what_is_announced(int id)
    {
        var (enemy, guard, _) = Cast(id);
        Player.Step(.3f);
        StunEffect.Put(enemy, 5);
        Player.Step(.25f);
        Assert.That(Effects<ThreatMark>(), Is.Empty);
        Player.Step(3);
        Assert.That(guard.Hits, Is.Empty);
    }

    /// <summary>Two bystanders as wide as a hero stand with their feet just inside and just outside the marked area.</summary>
    [TestCase(Barduck)]
    [TestCase(Priest)]
    [TestCase(Pitcher)]
    [TestCase(Mortar)]
    [TestCase(Steward)]
    [TestCase(Weaver)]
    [TestCase(Drake)]
    [TestCase(Ogre)]
    [TestCase(Collector)]
    public void It_strikes_as_far_as_its_mark_shows(int id)
    {
        const float Hair = .03f;
        var (_, guard, mark) = Cast(id);
        var edge = mark.Node.WorldPosition + Vector3.UnitY * mark.Radius;
        var inside = GuardAt(edge - Vector3.UnitY * Hair);
        var outside = GuardAt(edge + Vector3.UnitY * Hair);
        inside.Node.Get<CircleShape>()!.radius = outside.Node.Get<CircleShape>()!.radius = ThreatMark.HalfBody;

        Player.Step(mark.SecondsLeft + 1.15f);
        Assert.That(Lost(guard), Is.Positive);
        Assert.That(Lost(inside), Is.Positive);
        Assert.That(Lost(outside), Is.Zero);
    }

    [Test]
    public void A_ring_walks_with_its_priest_burns_who_comes_and_outlasts_him()
    {
        var (priest, guard, mark) = Cast(Priest);
        Player.Step(mark.SecondsLeft + .1f);
        Assert.That(guard.HasEffect<BurningEffect>());

        priest.Node.Position += new Vector3(-3, 0, 0);
        var met = GuardAt(priest.Position);
        Player.Step(.1f);
        Assert.That(met.HasEffect<BurningEffect>());

        Kill(priest);
        Player.Step(.5f);
        var late = GuardAt(priest.Position);
        Player.Step(.2f);
        Assert.That(late.HasEffect<BurningEffect>());
    }

    [Test]
    public void Pitch_goes_off_only_where_its_target_has_stayed([Values] bool leaves)
    {
        var (_, guard, mark) = Cast(Pitcher);
        var mate = GuardAt(Post + new Vector3(.5f, 0, 0));
        Player.StepUntil(() => BulletSpawner.Instance.Count > 0, atMost: 2);
        if (leaves)
            guard.Node.Position += new Vector3(0, 1.5f, 0);

        Player.Step(mark.SecondsLeft + .1f);

        const float BlowAndBurn = 10 + .01f * 100_000;
        Assert.That(Lost(guard), Is.EqualTo(leaves ? 0 : BlowAndBurn));
        Assert.That(Lost(mate), Is.EqualTo(leaves ? 0 : BlowAndBurn));
    }

    [TestCase(Pitcher)]
    [TestCase(Mortar)]
    [TestCase(Weaver)]
    public void Its_mark_goes_with_its_victim_and_there_it_comes_down(int id)
    {
        var (_, guard, mark) = Cast(id);
        var mate = GuardAt(Post);
        Player.Step(.3f);
        guard.Node.Position += new Vector3(-.8f, 0, 0);
        Player.Step(.1f);
        Assert.That(mark.Node.WorldPosition.X, Is.EqualTo(guard.Position.X));

        Player.Step(mark.SecondsLeft + .1f);
        Assert.That(Lost(guard), Is.Positive);
        Assert.That(SlowOf(guard), Is.EqualTo(id == Mortar ? (30f, 2f) : default));
        Assert.That(Lost(mate), Is.Zero);
    }

    [Test]
    public void A_breath_comes_down_on_its_mark_whatever_becomes_of_drake_and_victim()
    {
        var (drake, guard, mark) = Cast(Drake);
        var mate = GuardAt(Post);
        guard.Node.Position += new Vector3(0, 2, 0);
        Player.StepUntil(() => BulletSpawner.Instance.Count > 0, atMost: 2);
        Kill(drake);

        Player.Step(mark.SecondsLeft + .1f);
        Assert.That(mate.moveSpeed, Is.EqualTo(.7f));
        Assert.That(guard.moveSpeed, Is.EqualTo(1));
        Assert.That(guard.Hits, Is.Empty);
        Assert.That(Lost(mate), Is.EqualTo(10));
    }

    [TestCase(.3f)]   // while the mortar aims
    [TestCase(0)]     // while the shell is in the air
    public void No_ice_comes_down_if_the_mortar_has_nobody_left_to_aim_at(float after)
    {
        var (_, guard, mark) = Cast(Mortar);
        var mate = GuardAt(Post + new Vector3(0, 3, 0));
        if (after > 0)
            Player.Step(after);
        else
            Player.StepUntil(() => BulletSpawner.Instance.Count > 0, atMost: 2);
        guard.Node.Position = mate.Position;

        Player.Step(.3f);
        Assert.That(Effects<ThreatMark>(), Is.Empty);
        Player.Step(2);
        Assert.That(guard.Hits, Is.Empty);
        Assert.That(mate.Hits, Is.Empty);
        Assert.That(Effects<Enemy15SkillImpact>(), Is.Empty);
    }

    [Test]
    public void A_mortar_that_is_held_keeps_its_shell()
    {
        var mortar = Spawn(Mortar);
        var skill = TeachOf(mortar);
        var guard = Block(mortar);
        Player.StepUntil(() => guard.Hits.Count == 1, atMost: 4);
        Assert.That((guard.Hits[0], skill.isReady), Is.EqualTo((AttackType.MELEE, true)));
    }

    [Test]
    public void A_hammer_stuns_all_whom_it_hits_or_nobody()
    {
        var (ogre, guard, _) = Cast(Ogre);
        var mate = GuardAt(ogre.Position + new Vector3(0, .5f, 0));
        var stuns = new HashSet<bool>();
        for (var i = 0; i < 20; i++)
        {
            Player.StepUntil(() => Lost(mate) == 10 * (i + 1), atMost: 6);
            Assert.That(mate.isStun, Is.EqualTo(guard.isStun));
            stuns.Add(mate.isStun);
            Player.Step(.6f);
            ogre.skills[0].SetReady(true);
        }
        Assert.That(stuns, Has.Count.EqualTo(2));
    }

    [Test]
    public void A_crowd_of_them_allocates_nothing()
    {
        List<(BaseEnemy Enemy, Guard Opponent)> fights = [.. new[] { Priest, Priest, Pitcher, Mortar, Drake, Ogre }.Select(Meet)];
        fights.ForEach(fight => fight.Enemy.SetImportal(true));

        void Round()
        {
            foreach (var (enemy, opponent) in fights)
            {
                enemy.skills[0].SetReady(true);
                enemy.TakeDamage(new(1, DamageType.DIRECT, AttackType.OTHER, null, enemy));   // otherwise the drake would fly on
                opponent.Hits.Clear();
            }
            for (var tick = 0; tick < 180; tick++)
                World.Tick(1 / 30f);
        }

        Assert.That(LeastGarbageOf(Round, rounds: 6), Is.Zero);
        Assert.That(fights.Select(fight => fight.Enemy.skills[0].isReady), Is.All.False);
    }

    /// <summary>Lets an enemy begin its skill. If it can shoot, its opponent stands at <see cref="Post"/>, otherwise right beside it.</summary>
    (BaseEnemy Enemy, Guard Opponent, ThreatMark Mark) Cast(int id)
    {
        var (enemy, guard) = Meet(id);
        Player.StepUntil(() => Effects<ThreatMark>().Count > 0, atMost: 4);
        return (enemy, guard, Effects<ThreatMark>()[0]);
    }

    static (BaseEnemy Enemy, Guard Opponent) Meet(int id)
    {
        var enemy = Spawn(id);
        TeachOf(enemy);
        enemy.minDamage = 0;
        enemy.maxDamage = 0;
        enemy.minRangedDamage = 0;
        enemy.maxRangedDamage = id == Weaver ? 10 : 0;
        return (enemy, enemy is BaseRangedEnemy ? GuardAt(Post) : Block(enemy));
    }

    /// <summary>Gives an enemy's skill simple numbers, such as 10 damage, and makes it ready.</summary>
    static BaseSkillEnemy TeachOf(BaseEnemy enemy) => enemy.id switch
    {
        Barduck => Teach<BarduckSkill0>(enemy, "cooldown,value,region,time", "60,10,1.3,2"),
        Priest => Teach<Enemy11Skill0>(enemy, "cooldown,value_per_time,time,time1", "60,10,1,4"),
        Pitcher => Teach<Enemy14Skill0>(enemy, "cooldown,value,ratio,time", "60,10,1,2"),
        Mortar => Teach<Enemy15Skill0>(enemy, "cooldown,value,ratio,time", "60,10,30,2"),
        Drake => Teach<Enemy23Skill0>(enemy, "cooldown,value,time_per_time,time,ratio,time1", "60,10,1,2,30,2"),
        Weaver => Teach<Enemy21Skill0>(enemy, "cooldown,ratio", "60,100"),
        Steward => Teach<Enemy17Skill0>(enemy, "cooldown,value", "60,10"),
        Collector => Teach<Enemy27Skill3>(enemy, "cooldown,value,range,ratio", "60,10,1.6,50"),
        _ => Teach<Enemy25Skill0>(enemy, "cooldown,value,ratio,time", "60,10,50,.5"),
    };
}
