namespace Lampway.Tests;

/// <summary>Tests Zizez, the masked acrobat, on the road beyond the harbour.</summary>
public class ZizezTests : HeroTest
{
    /// <summary>Seconds from his cast until he has vanished (`Gone`), cuts twice, has both hooks in the ground (`Landed`), and has bowed.</summary>
    const float Gone = .35f, FirstCut = .5f, SecondCut = .78f, Landed = 1.45f, Bowed = 1.95f;

    const string Show = "cooldown,range,damage,hp_percent,convert_per";

    static Vector3 Aim => Beside(East, 1.5f);

    Zizez _zizez = null!;

    [SetUp]
    public void BringHim()
    {
        Begin();
        _zizez = Bring<Zizez>(East);
        foreach (var skill in _zizez.skillModule.SkillPassives)
            skill.SetData(-1);
    }

    [TestCase(100, 10, 2000, 20, 60, 60, 180, 60)]
    [TestCase(50, 0, 2000, 0, 10, 10, 30, 0)]
    public void He_cuts_twice_comes_down_on_the_spot_and_pockets_a_share(float damage, float healthPercent, float health, float share, float first, float second, float third, float gain)
    {
        var skill = Teach<ZizezSkill0>(_zizez, Show, $"28,3.5,{damage},{healthPercent},{share}");
        _zizez.maxHealth = health;
        _zizez.health = health / 2;
        var enemy = Post(Aim);
        var outside = Post(Beside(Aim, 2));
        _zizez.SetUnitDetectAttack(false);

        _zizez.Skill(Aim);
        Assert.That(skill.LandsAt - World.Clock.Now, Is.EqualTo(.46).Within(.01));
        Player.Step(FirstCut);
        Assert.That(Lost(enemy), Is.EqualTo(first).Within(.01));
        Player.Step(SecondCut - FirstCut);
        Assert.That(Lost(enemy), Is.EqualTo(first + second).Within(.01));
        Player.Step(Landed - SecondCut);
        Assert.That((Lost(enemy), Lost(outside)), Is.EqualTo((first + second + third, 0f)));
        Assert.That(Apart(_zizez.Position, Aim), Is.LessThan(.4f));
        Player.Step(Bowed - Landed);
        Assert.That(_zizez.health - health / 2, Is.EqualTo(gain).Within(.01));
        StepUntil(() => _zizez.myState != StateUnit.SKILL, atMost: 1);
    }

    [Test]
    public void A_stun_does_not_stop_his_show([Values(.1f, Gone)] float after)
    {
        Teach<ZizezSkill0>(_zizez, Show, "28,3.5,100,0,0");
        var enemy = Post(Aim);
        _zizez.SetUnitDetectAttack(false);

        _zizez.Skill(Aim);
        Player.Step(after);
        StunEffect.Put(_zizez, 3);
        Player.Step(Landed - after);

        Assert.That((Lost(enemy), IsOnGround), Is.EqualTo((100f, true)));
    }

    [TestCase(Gone, "falls")]
    [TestCase(1.05f, "falls")]
    [TestCase(Gone, "is frozen")]
    [TestCase(1.05f, "is frozen")]
    [TestCase(1.15f, "is frozen")]
    public void Whatever_catches_him_in_his_leap_he_is_seen_on_the_ground_and_fights_on(float after, string what)
    {
        var skill = Teach<ZizezSkill0>(_zizez, Show, "5,3.5,100,0,0");
        _zizez.Skill(Aim);
        Player.Step(after);

        if (what == "falls")
            Kill(_zizez);
        else
            EffectSpawner.Take<FrozenEffect>(EffectIdConstants.FROZEN).Init(_zizez, 1);
        Player.Step(.3f);

        Assert.That(IsOnGround);
        Assert.That(Map.HasFooting(_zizez.Position));
        Assert.That(_zizez.healthBarBg!.Active, Is.EqualTo(!_zizez.isDead));
        StepUntil(() => !_zizez.isDead && !_zizez.isStun && _zizez.myState != StateUnit.SKILL, atMost: 30);
        StepUntil(() => skill.IsReady, atMost: 5);
        _zizez.Skill(West);
        Assert.That(_zizez.myState, Is.EqualTo(StateUnit.MOVE));
    }

    [Test]
    public void In_his_ring_he_fights_better_and_each_kill_brings_both_shows_nearer()
    {
        var ring = Teach<ZizezSkill1>(_zizez, "cooldown,duration,crit_rate,damage,reduce_time", "20,3,10,4,2");
        var entrance = Teach<ZizezSkill0>(_zizez, Show, "28,3.5,0,0,0");
        entrance.StartCooldown(20);
        Assert.That(ring.IsReady, Is.False);
        var before = (_zizez.maxDamage, _zizez.critChance);

        ring.PlaySkill();
        Player.Step(1);
        Assert.That((_zizez.maxDamage, _zizez.critChance), Is.EqualTo((before.maxDamage + 4, before.critChance + .1f)));
        KillByHim();
        Assert.That((ring.CooldownLeft, entrance.CooldownLeft), Is.EqualTo((17f, 17f)).Within(.05));

        _zizez.Node.WorldPosition = Beside(East, -2);
        Player.Step(.1f);
        Assert.That((_zizez.maxDamage, _zizez.critChance), Is.EqualTo(before));
        KillByHim();
        Assert.That(ring.CooldownLeft, Is.EqualTo(16.9).Within(.05));

        _zizez.Node.WorldPosition = East;
        Player.Step(.1f);
        Assert.That(_zizez.maxDamage, Is.EqualTo(before.maxDamage + 4));
        Player.Step(3);
        Assert.That((_zizez.maxDamage, _zizez.critChance), Is.EqualTo(before), "The bonus should end with his ring");
    }

    [TestCase(AttackType.MELEE, 3000, 16)]
    [TestCase(AttackType.AOE, 3000, 16)]
    [TestCase(AttackType.MELEE, 3011, 0)]
    [TestCase(AttackType.RANGED, 3000, 0)]
    [TestCase(AttackType.DAMAGE_BONUS, 3000, 0)]
    public void Whoever_is_badly_hurt_pays_a_tip(AttackType type, float health, float tip)
    {
        Teach<ZizezSkill2>(_zizez, "hp_per,damage_bonus,atk_per", "30,10,20");
        _zizez.maxDamageInit = 30;
        var enemy = Post(Beside(East, 4));
        enemy.health = health;

        enemy.EventGetAttacked(10, DamageType.DIRECT, type, _zizez, enemy);

        Assert.That(health - enemy.health, Is.EqualTo(10 + tip).Within(.01));
    }

    [Test]
    public void A_blow_may_lead_into_a_spin_that_hurts_and_slows_all_around_him()
    {
        var spin = Teach<ZizezSkill3>(_zizez, "trigger_rate,damage,health_percent,slow_percent,slow_time", "100,30,2,25,2");
        var near = Post(Beside(East, 1));
        var far = Post(Beside(East, 3));
        Assert.That(spin.IsReady, Is.False);
        _zizez.EventAttack(1, DamageType.PHYSICS, AttackType.RANGED, _zizez, far);
        Assert.That(spin.IsReady, Is.False);

        _zizez.EventAttack(1, DamageType.PHYSICS, AttackType.MELEE, _zizez, far);
        Assert.That(spin.IsReady);
        _zizez.SetDetectRange(false);
        spin.PlaySkill();
        StepUntil(() => Lost(near) > 0, atMost: 1);

        Assert.That((Lost(near), Lost(far)), Is.EqualTo((230f, 2f)));
        Assert.That(SlowOf(near), Is.EqualTo((25f, 2f)));
        Assert.That(spin.IsReady, Is.False);
    }

    /// <summary>False while his clips show him in the air, until his hooks hit the ground.</summary>
    bool IsOnGround => _zizez.myAnimSkeleton!.Now() is { } playing && playing.Clip != AnimationConstants.SKILL_ACTIVE_NAME
        && (playing.Clip != AnimationConstants.SKILL_ACTIVE2_NAME || playing.Time >= .25f);

    void KillByHim()
    {
        var victim = Post(Beside(East, 5), health: 1);
        victim.EventGetAttacked(10, DamageType.DIRECT, AttackType.OTHER, _zizez, victim);
    }
}
