/*
 * Builds enemies in code around a counting skill of fixed length, and checks when they cast and
 * when they fight or walk on. Caster puts together the unit, its skeleton and the Spell; Pilgrim
 * casts while walking, and Statue casts in the attack state without a real opponent. Each test
 * then steps time just short of or past the end of the cast.
 */
namespace Lampway.Tests;

/// <summary>Tests enemies who use a skill in a fight, while walking, or with nobody to fight.</summary>
public class EnemyCastTests : EnemyTest
{
    const float CastSeconds = 1.5f;

    [Test]
    public void In_a_fight_it_strikes_no_blow_until_the_time_of_its_skill_is_over()
    {
        var (enemy, spell) = Caster<BaseEnemy>();
        var guard = Block(enemy);

        Player.Step(CastSeconds);
        Assert.That((spell.Casts, guard.Hits.Count), Is.EqualTo((1, 0)));

        Player.StepUntil(() => guard.Hits.Count > 0, atMost: 1);
    }

    [TestCase(1)]
    [TestCase(.5f)]   // slowed
    public void On_its_way_it_stands_until_its_skill_is_over_and_then_walks_on(float pace)
    {
        var (enemy, spell) = Caster<Pilgrim>();
        var place = enemy.Position;
        enemy.SetAnimationSpeed(pace);

        // A slowed animation stretches the cast: at half pace it lasts 1.5 / .5 = 3 s, and this
        // step ends .1 s before that.
        Player.Step(CastSeconds / pace - .1f);
        Assert.That(spell.Casts, Is.EqualTo(1));
        Assert.That(enemy.Position, Is.EqualTo(place));
        // Whoever aims ahead must also be told that the enemy is not going anywhere during its
        // cast.
        Assert.That(enemy.GetFuturePosition(1), Is.EqualTo(place));

        Player.Step(1.1f);
        // Of the 1.1 s, .1 belongs to the cast, and the remaining second is worth one unit, at
        // either pace.
        Assert.That(enemy.Position.X - place.X, Is.EqualTo(1).Within(.05f));
    }

    [Test]
    public void Stunned_on_its_way_out_of_its_skill_it_walks_on_as_soon_as_it_can()
    {
        var (enemy, _) = Caster<Pilgrim>();
        var place = enemy.Position;
        Player.Step(.1f);

        StunEffect.Put(enemy, .5f);
        // The stun takes .5 of these .9 s, which leaves .4 s of walking. The cast would have
        // lasted until 1.5 s, so the stun has ended it and it is not resumed.
        Player.Step(.9f);

        Assert.That(enemy.Position.X - place.X, Is.EqualTo(.4f).Within(.05f));
    }

    [Test]
    public void With_nobody_to_fight_it_casts_whenever_it_can()
    {
        var (enemy, spell) = Caster<Statue>();
        enemy.AIState = BaseEnemy.AI_STATE.ATTACK;
        Player.Step(CastSeconds + .1f);
        Assert.That(spell.Casts, Is.EqualTo(1));

        spell.SetReady(true);
        Player.Step(.1f);
        Assert.That(spell.Casts, Is.EqualTo(2));
    }

    /// <summary>Creates an enemy whose skill is ready from the start.</summary>
    static (T Enemy, Spell Spell) Caster<T>() where T : BaseEnemy, new()
    {
        var enemy = Unit<T>(it =>
        {
            it.myAnimSkeleton!.skin = "enemies/hob";
            it.myAnimSkeleton.Node.Add<SkeletonAnimatorAdapter>().animator = it.myAnimSkeleton;
            it.clips.melee = ["attack_melee_1"];
            // The Spell is added while the unit is being set up, so that it is there when the
            // skill data are handed out and can be taken from the skills below.
            it.Node.Add<Spell>().enemy = it;
        });
        enemy.SetSkillData(EnemySpawner.Instance.GetEnemyData(Hob)!.GetSkills());
        enemy.Init(Lane);
        return (enemy, (Spell)enemy.skills[0]);
    }

    sealed class Pilgrim : BaseEnemy
    {
        protected override void Walk(float seconds)
        {
            // The skill goes first, and the enemy takes a step only if none has begun.
            if (!TryBeginSkill())
                base.Walk(seconds);
        }
    }

    sealed class Statue : BaseEnemy
    {
        /// <summary>
        /// Claims an opponent though there is none, and its blows do nothing, so that only skills
        /// can happen in the attack state.
        /// </summary>
        protected override bool HasOpponent => true;

        protected override void BeginAttack() { }
    }

    sealed class Spell : BaseSkillEnemy
    {
        public int Casts { get; private set; }

        public override float GetDurationSkill() => CastSeconds;

        public override void PlaySkill()
        {
            base.PlaySkill();
            Casts++;
            enemy.SetAnimation("skill_1", loop: false, enemy.clips.idle, loopAnimEnd: true);
        }
    }
}
