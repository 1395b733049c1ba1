using static Lampway.Enemy16Controller;

namespace Lampway.Tests;

public class OsslaTests : EnemyTest
{
    const int Ossla = 16;
    const string Claws = "cooldown,value";

    [Test]
    public void Only_a_hit_below_half_her_health_costs_her_the_bear_and_hurts_nobody()
    {
        var ossla = Ready();
        Hit(ossla, 550);
        Assert.That((ossla.health, ossla.isChangePhase), Is.EqualTo((450f, false)));

        Hit(ossla, 9999);
        Assert.That(ossla.health, Is.EqualTo(450));
        Assert.That(ossla.isChangePhase);
        Assert.That(ossla.Node.Layer, Is.EqualTo(LayerConstants.DEFAULT));
        Hit(ossla, 9999);
        var place = ossla.Position;
        Player.Step(ossla.GetAnimationLength("phase_1/pet_die") - .1f);
        Assert.That((ossla.currPhase, ossla.health, ossla.Position), Is.EqualTo((PhaseEnemy16.Phase1, 450f, place)));

        Player.Step(.2f);
        Assert.That(ossla.currPhase, Is.EqualTo(PhaseEnemy16.Phase2));
        Assert.That(ossla.health, Is.EqualTo(450));
        Assert.That(ossla.Node.Layer, Is.EqualTo(LayerConstants.ENEMY));
        Player.Step(1);
        Assert.That(ossla.Position.X, Is.GreaterThan(place.X + .9f));
        Hit(ossla, 100);
        Assert.That(ossla.health, Is.EqualTo(350));
    }

    [Test]
    public void One_that_kills_from_above_half_kills_her_on_her_bear()
    {
        var ossla = Ready();
        Hit(ossla, 400);
        Hit(ossla, 600);
        Assert.That((ossla.currPhase, ossla.AIState, ossla.IsAnimating("phase_1/pet_die")), Is.EqualTo((PhaseEnemy16.Phase1, BaseEnemy.AI_STATE.DIE, true)));
    }

    [TestCase(.5f)]   // sent back to the pool while she changes
    [TestCase(3f)]    // sent back after she has changed
    public void She_comes_back_from_the_pool_on_her_bear_and_can_lose_it_again(float seconds)
    {
        var ossla = Ready();
        LoseBear(ossla);
        Player.Step(seconds);
        ossla.PushEnemy();

        var again = Ready();
        Assert.That(again, Is.SameAs(ossla));
        Assert.That(again.currPhase, Is.EqualTo(PhaseEnemy16.Phase1));
        Assert.That(again.disableAtkMelee, Is.False);
        Assert.That(again.IsDead, Is.False);
        Player.Step(2);
        Assert.That(again.currPhase, Is.EqualTo(PhaseEnemy16.Phase1));
        LoseBear(again);
        Player.StepUntil(() => again.currPhase == PhaseEnemy16.Phase2, atMost: 2);
    }

    [Test]
    public void With_the_bear_she_loses_her_blocker_but_nothing_that_is_on_her_and_then_only_shoots()
    {
        var ossla = Ready();
        var guard = Block(ossla);
        StunEffect.Put(ossla, 9);
        LoseBear(ossla);
        Assert.That(guard.target, Is.Null);
        Assert.That(ossla.target, Is.Null);

        Player.StepUntil(() => !ossla.isChangePhase, atMost: 2);
        Assert.That((ossla.isStun, ossla.IsAnimating(ossla.clips.stun)), Is.EqualTo((true, true)));
        Player.StepUntil(ossla.IsMove, atMost: 4);
        Player.StepUntil(() => ossla.IsAnimating(ossla.clips.run), atMost: 4);

        guard.Hits.Clear();
        guard.target = ossla;
        ossla.GetChallenged(guard);
        ossla.OnTargetComeClose(guard);
        Player.StepUntil(() => guard.Hits.Count > 1, atMost: 8);
        Assert.That(guard.Hits, Is.All.EqualTo(AttackType.RANGED));
    }

    [Test]
    public void Her_claws_find_their_victims_wherever_they_go_and_nobody_else()
    {
        var ossla = Ready();
        var stays = Keepers<BaseHero>(ossla, 1)[0];
        var leaves = Keepers<BaseHero>(ossla, 1)[0];
        Player.Step(.05f);
        Teach<Enemy16Skill1>(ossla, Claws, "60,50").PlaySkill();
        Player.Step(1.5f);
        leaves.Node.Position += new Vector3(0, 5, 0);
        var bystander = GuardAt(stays.Position);

        Player.Step(.7f);
        Assert.That(Lost(stays), Is.Zero);
        Player.Step(.2f);
        Assert.That(Lost(stays), Is.EqualTo(50));
        Assert.That(Lost(leaves), Is.EqualTo(50));
        Assert.That(Lost(bystander), Is.Zero);
    }

    [TestCase(0, 6, 0, 5)]
    [TestCase(2, 4, 2, 3)]
    [TestCase(6, 2, 6, 0)]
    public void They_are_for_five_heroes_first(int heroes, int soldiers, int heroesHit, int soldiersHit)
    {
        var ossla = Ready();
        List<BaseUnit> both = [.. Keepers<Soldier>(ossla, soldiers), .. Keepers<BaseHero>(ossla, heroes)];
        Player.Step(.05f);
        Teach<Enemy16Skill1>(ossla, Claws, "60,50").PlaySkill();

        Player.Step(2.5f);
        Assert.That(both.Count(it => it is BaseHero && Lost(it) == 50), Is.EqualTo(heroesHit));
        Assert.That(both.Count(it => it is Soldier && Lost(it) == 50), Is.EqualTo(soldiersHit));
    }

    /// <summary>If a stun comes before she has marked her victims, the claws fall where those of her last cast did.</summary>
    [TestCase(1, 1.1f, 0)]
    [TestCase(1, 1.4f, 20)]   // after she has marked them
    [TestCase(2, 1.1f, 40)]
    [TestCase(2, 1.4f, 40)]
    public void A_stun_prevents_only_the_first_and_only_until_her_victims_are_marked(int casts, float stunAt, float lost)
    {
        var ossla = Ready();
        var hero = Keepers<BaseHero>(ossla, 1)[0];
        Player.Step(.05f);
        var skill = Teach<Enemy16Skill1>(ossla, Claws, "60,20");
        ossla.readyToAttack = false;
        for (; casts > 1; casts--)
        {
            skill.PlaySkill();
            Player.Step(3);
        }
        skill.PlaySkill();
        Player.Step(stunAt);

        StunEffect.Put(ossla, 20);
        Player.Step(8);
        Assert.That(Lost(hero), Is.EqualTo(lost));
    }

    [Test]
    public void Alone_on_her_way_she_looks_round_and_walks_on()
    {
        var ossla = Ready();
        Player.Step(1);
        var skill = Teach<Enemy16Skill1>(ossla, Claws, "60,50");
        Player.Step(.1f);
        Assert.That((skill.isReady, ossla.IsAnimating(ossla.clips.idle)), Is.EqualTo((false, true)));

        var place = ossla.Position;
        Player.Step(2.9f);
        Assert.That(ossla.Position.X, Is.EqualTo(place.X + 1).Within(.1f));
    }

    /// <summary>The frame rates make her clip end at different moments between two frames.</summary>
    [Test]
    public void After_a_cast_on_her_way_she_walks_on([Values(12, 15, 23, 30, 37, 60, 61)] int framesPerSecond)
    {
        var ossla = Ready();
        Player.Step(.5f);
        Teach<Enemy16Skill0>(ossla, "cooldown,time", "60,4");
        var place = ossla.Position;
        for (var frame = 0; frame < 4 * framesPerSecond; frame++)
            World.Step(1d / framesPerSecond);
        Assert.That(ossla.Position.X, Is.GreaterThan(place.X + 1));
    }

    [TestCase(PhaseEnemy16.Phase1)]
    [TestCase(PhaseEnemy16.Phase2)]
    public void Her_people_are_proof_against_blows_but_not_against_magic_and_as_long_also_without_her(PhaseEnemy16 phase)
    {
        var ossla = Ready();
        if (phase == PhaseEnemy16.Phase2)
        {
            LoseBear(ossla);
            Player.StepUntil(() => ossla.currPhase == phase, atMost: 2);
        }
        var friend = Unit<BaseEnemy>();
        var far = Unit<BaseEnemy>();
        friend.Node.Position = ossla.Position + new Vector3(0, 1, 0);
        far.Node.Position = ossla.Position + new Vector3(0, 3, 0);
        Teach<Enemy16Skill0>(ossla, "cooldown,time", "60,4");
        Player.Step(1.5f);
        Assert.That(friend.armor, Is.EqualTo(1_000_000));
        Assert.That(far.armor, Is.Zero);
        Assert.That(ossla.HasEffect(EffectIdConstants.ENEMY_16_SHEILD), Is.False);

        Hit(friend, 50, DamageType.PHYSICS);
        Assert.That(Lost(friend), Is.LessThan(.1f));
        Hit(friend, 50, DamageType.MAGIC);
        Assert.That(Lost(friend), Is.EqualTo(50).Within(.1f));

        Kill(ossla);
        Player.Step(1);
        Assert.That(friend.armor, Is.EqualTo(1_000_000));
        Player.Step(4);
        Assert.That(friend.armor, Is.Zero);
    }

    /// <summary>Sends Ossla with 1000 health, no defence and no skill ready.</summary>
    static Enemy16Controller Ready()
    {
        var ossla = (Enemy16Controller)EnemySpawner.Instance.GetEnemy(Ossla)!;
        ossla.maxHealth = 1000;
        ossla.maxMoveSpeed = 1;
        ossla.maxCritChance = 0;
        ossla.Init(Lane);
        ossla.SetUnitDeteckAttackImmediately();
        return ossla;
    }

    static void LoseBear(Enemy16Controller ossla)
    {
        ossla.health = 400;
        Hit(ossla, 1);
        Assert.That(ossla.isChangePhase);
    }

    static List<BaseUnit> Keepers<T>(BaseEnemy near, int count) where T : BaseUnit, new() => [.. Enumerable.Range(0, count).Select(i =>
    {
        BaseUnit unit = Unit<T>();
        unit.Node.Position = near.Position + new Vector3(.1f * i, -1, 0);
        return unit;
    })];
}
