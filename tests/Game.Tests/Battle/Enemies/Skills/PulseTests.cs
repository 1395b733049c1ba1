namespace Lampway.Tests;

/// <summary>Tests how the Mending Clerk and the Tally Drummer help enemies around them, and the Shellback himself.</summary>
public class PulseTests : EnemyTest
{
    const int Spearman = 4, Clerk = 6, Drummer = 12, Shellback = 20, Twinblade = 28;

    static readonly Vector3 Near = new(.5f, .5f, 0), Far = new(0, 2.2f, 0);

    [Test]
    public void The_clerk_mends_the_hurt_around_him_and_himself_but_nobody_beyond_full_health()
    {
        var clerk = Spawn(Clerk);
        Teach<EnemyMageSkill0>(clerk, "cooldown,value,region", "60,30,1.5");
        var hurt = Beside(clerk, Near);
        var scratched = Beside(clerk, -Near);
        var whole = Beside(clerk, Near);
        var far = Beside(clerk, Far);
        var dead = Beside(clerk, Near);
        foreach (var (unit, lost) in new[] { (clerk, 50), (hurt, 50), (scratched, 10), (far, 50) })
            unit.health -= lost;
        dead.ForceDie();
        clerk.SetUnitDeteckAttackImmediately();
        Block(clerk);

        Player.Step(1.2f);

        Assert.That(new[] { clerk, hurt, scratched, whole, far }.Select(Lost), Is.EqualTo([20, 20, 0, 0, 50]));
        Assert.That(dead.health, Is.Zero);
        Assert.That(new[] { clerk, hurt, scratched, whole, far }.Select(it => it.GetEffect(EffectIdConstants.ENEMY_HEALING) != null), Is.EqualTo([true, true, true, false, false]));
    }

    [Test]
    public void A_clerk_who_mends_nothing_hurts_nobody()
    {
        var clerk = Spawn(Clerk);
        Teach<EnemyMageSkill0>(clerk, "cooldown,value,region", "60,0,1.5");
        clerk.health -= 10;
        Block(clerk);

        Player.Step(1.2f);

        Assert.That(Lost(clerk), Is.EqualTo(10));
    }

    [TestCase(Hob, 1.2f)]
    [TestCase(Twinblade, 1)]   // his present interval of 1 s counts, not his original 1.2 s
    public void The_drummer_cleanses_and_hastens_whoever_is_near_for_a_while(int kind, float intervalThatCounts)
    {
        var drummer = Spawn(Drummer);
        Teach<Enemy12Skill0>(drummer, "cooldown,ratio,time,region", "60,100,2,1.8");
        var friend = Beside(drummer, Near, kind);
        var far = Beside(drummer, Far, kind);
        foreach (var unit in new[] { friend, far })
        {
            unit.maxAttackSpeed = 1.2f;
            unit.attackSpeed = 1;
            SlowEffect.Put(unit, 30, 60);
        }
        Block(drummer);

        Player.Step(1.3f);
        Assert.That(friend.attackSpeed, Is.EqualTo(1 - intervalThatCounts / 2).Within(.001f));
        Assert.That(friend.HasEffect<SlowEffect>(), Is.False);
        Assert.That(far.HasEffect<SlowEffect>());
        Assert.That(far.attackSpeed, Is.EqualTo(1));

        drummer.ForceDie();   // the effect of his beat goes on
        Player.Step(1.3f);
        Assert.That(friend.attackSpeed, Is.LessThan(1));
        Player.Step(1);
        Assert.That(friend.attackSpeed, Is.EqualTo(1).Within(.001f));
    }

    [TestCase(Hob)]
    [TestCase(Twinblade)]
    public void A_second_beat_hastens_as_much_as_the_first(int kind)
    {
        var drummer = Spawn(Drummer);
        var skill = Teach<Enemy12Skill0>(drummer, "cooldown,ratio,time,region", "60,100,6,1.8");
        var friend = Beside(drummer, Near, kind);
        Block(drummer);
        Player.Step(2.5f);
        var hastened = friend.attackSpeed;

        skill.SetReady(true);
        Player.Step(3.5f);
        Assert.That((skill.isReady, friend.attackSpeed), Is.EqualTo((false, hastened)));
        Assert.That(hastened, Is.LessThan(friend.maxAttackSpeed));
    }

    [Test]
    public void Of_a_drum_and_a_spearmans_frenzy_the_newer_counts([Values] bool isDrumFirst)
    {
        var drummer = Spawn(Drummer);
        Teach<Enemy12Skill0>(drummer, "cooldown,ratio,time,region", "60,30,9,1.8");
        var spearman = Beside(drummer, Near, Spearman);
        Teach<EradelSpearmanSkill0>(spearman, "ratio,ratio1,time", "50,60,10").SetReady(false);
        if (!isDrumFirst)
            Madden();
        Block(drummer);

        Player.Step(1.3f);
        if (isDrumFirst)
            Madden();
        Player.Step(.1f);
        Assert.That(spearman.maxAttackSpeed / spearman.attackSpeed, Is.EqualTo(isDrumFirst ? 1.6f : 1.3f).Within(.001f));

        // Brings his health so low that the next hit makes him furious.
        void Madden()
        {
            Hit(spearman, 60);
            Hit(spearman, 1);
        }
    }

    [Test]
    public void In_his_shell_blows_hurt_him_less_and_magic_as_ever()
    {
        var shellback = Spawn(Shellback);
        shellback.armor = 0;
        shellback.resistance = 0;
        Teach<Enemy20Skill0>(shellback, "cooldown,ratio,time", "60,50,2");
        Block(shellback);
        Player.Step(.7f);
        Assert.That(Taken(DamageType.PHYSICS), Is.EqualTo(5));
        Assert.That(Taken(DamageType.MAGIC), Is.EqualTo(10));

        Player.Step(2);
        Assert.That(Taken(DamageType.PHYSICS), Is.EqualTo(10));

        float Taken(DamageType kind)
        {
            var before = shellback.health;
            shellback.EventGetAttacked(10, kind, AttackType.RANGED, null, shellback);
            return before - shellback.health;
        }
    }

    /// <summary>Places another enemy beside this one, who stands still.</summary>
    static BaseEnemy Beside(BaseEnemy enemy, Vector3 offset, int kind = Hob)
    {
        var friend = Spawn(kind);
        friend.skills.ForEach(it => it.SetReady(false));
        friend.AIState = BaseEnemy.AI_STATE.NONE;
        friend.Node.Position = enemy.Position + offset;
        friend.SetUnitDeteckAttackImmediately();
        return friend;
    }
}
