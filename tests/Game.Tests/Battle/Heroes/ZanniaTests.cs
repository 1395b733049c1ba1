namespace Lampway.Tests;

public class ZanniaTests : HeroTest
{
    Zannia _zannia = null!;

    [SetUp]
    public void BringZannia()
    {
        Begin(map: 1);
        _zannia = Bring<Zannia>(East);
        _zannia.minRangedDamage = 20;
        _zannia.maxRangedDamage = 20;
        _zannia.resistance = 40;
    }

    [Test]
    public void A_loaf_hurts_and_burns_all_whom_it_hits_each_by_its_own_health()
    {
        Teach<ZanniaSkill0>(_zannia, "cooldown,range,damage,max_atk_percent,burn_time,hp_percent", "30,3,100,100,3,2");
        var aim = Beside(East, 2.5f);
        var middle = Post(aim, health: 1000);
        var rim = Post(Beside(aim, 1.2f), health: 5000);
        var outside = Post(Beside(aim, 2.2f));
        _zannia.SetDetectRange(false);

        _zannia.Skill(aim);
        StepUntil(() => Lost(rim) > 0, atMost: 2);
        Player.Step(3.5f);

        Assert.That(Lost(middle), Is.EqualTo(120 + 3 * 20));
        Assert.That(Lost(rim), Is.EqualTo(120 + 3 * 100));
        Assert.That(Lost(outside), Is.Zero);
    }

    [Test]
    public void Who_comes_after_a_loaf_has_landed_is_spared([Values(1, 3)] float gameSpeed)
    {
        World.Clock.Scale = gameSpeed;
        Teach<ZanniaSkill0>(_zannia, "cooldown,range,damage,max_atk_percent,burn_time,hp_percent", "30,3,100,100,0,0");
        var aim = Beside(East, 2.5f);
        var victim = Post(aim);
        var late = Post(Beside(aim, 4));
        _zannia.SetDetectRange(false);

        _zannia.Skill(aim);
        StepUntil(() => Lost(victim) > 0, atMost: 2);
        Player.Step(.1f / gameSpeed);
        late.Node.WorldPosition = aim;
        Player.Step(1);

        Assert.That(Lost(late), Is.Zero);
    }

    [Test]
    public void All_her_loaves_are_as_strong_as_the_first()
    {
        Teach<ZanniaSkill0>(_zannia, "cooldown,range,damage,max_atk_percent,burn_time,hp_percent", "2,3,100,100,0,0");
        _zannia.SetDetectRange(false);
        var enemy = Post(Beside(East, 2.5f));

        Assert.That(Bake(), Is.EqualTo(120).Within(.01));
        _zannia.maxRangedDamage = 90;
        Player.Step(2);
        Assert.That(Bake(), Is.EqualTo(120).Within(.01));

        float Bake()
        {
            var before = Lost(enemy);
            _zannia.Skill(enemy.Position);
            Player.Step(1.7f);
            return Lost(enemy) - before;
        }
    }

    [Test]
    public void Whoever_dies_of_a_loaf_burns_and_is_hit_no_more()
    {
        Teach<ZanniaSkill0>(_zannia, "cooldown,range,damage,max_atk_percent,burn_time,hp_percent", "30,3,100,100,3,2");
        _zannia.SetDetectRange(false);
        var victim = Post(Beside(East, 2.5f), health: 50);
        var hits = 0;
        _zannia.OnAttack += _ => hits++;

        _zannia.Skill(victim.Position);
        StepUntil(() => victim.isDead, atMost: 2);
        Player.Step(2);

        Assert.That(hits, Is.EqualTo(1));
    }

    [Test]
    public void Her_first_hit_on_each_enemy_turns_some_of_its_resistance_into_her_attack()
    {
        Teach<ZanniaSkill1>(_zannia, "reduce_resistance_percent,duration", "20,5");
        var enemy = Post(West);
        var plain = Post(West);
        enemy.resistance = 50;
        plain.resistance = 0;

        Burn(enemy);
        Burn(enemy);
        Burn(plain);
        Assert.That((enemy.resistance, plain.resistance), Is.EqualTo((40f, 0f)));
        Assert.That(_zannia.maxRangedDamage, Is.EqualTo(30));
        Player.Step(5.1f);
        Assert.That((enemy.resistance, _zannia.maxRangedDamage), Is.EqualTo((50f, 20f)));

        Burn(enemy);
        Assert.That(enemy.resistance, Is.EqualTo(50), "Each enemy should lose resistance only once");
    }

    [TestCase(true, 40)]
    [TestCase(false, 50)]
    public void Whoever_returns_from_the_pool_has_a_new_glaze_only_if_she_felled_the_last(bool byHer, float resistance)
    {
        Teach<ZanniaSkill1>(_zannia, "reduce_resistance_percent,duration", "20,5");
        var enemy = Post(West);
        Burn(enemy);
        enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.MELEE, byHer ? _zannia : null, enemy);
        StepUntil(() => enemy.IsPooled, atMost: 10);

        var next = Post(West);
        next.resistance = 50;
        Burn(next);

        Assert.That(next, Is.SameAs(enemy));
        Assert.That(next.resistance, Is.EqualTo(resistance));
    }

    [TestCase(10, 10, 1 + 4, .12f)]
    [TestCase(0, 0, 1, .08f)]
    public void A_kill_stokes_her_kiln_by_her_resistance(int hasteStep, int attackStep, float damage, float haste)
    {
        Teach<ZanniaSkill2>(_zannia, "duration,aspd_bonus,aspd_convert_percent,value_convert0,attack_increase,damage_bonus,value_convert1", $"3,8,1,{hasteStep},1,1,{attackStep}");
        var interval = _zannia.attackSpeed;

        Slay();
        Player.Step(2);
        Slay();
        Player.Step(2);
        Assert.That(_zannia.GetEffects(EffectIdConstants.BUFF_ZANNIA_SKILL2), Has.Count.EqualTo(1));
        Assert.That((_zannia.maxRangedDamage, _zannia.attackSpeed), Is.EqualTo((20 + damage, interval / (1 + haste))).Within(.001));

        Player.Step(1.1f);
        Assert.That((_zannia.maxRangedDamage, _zannia.attackSpeed), Is.EqualTo((20f, interval)));
    }

    [Test]
    public void What_still_burns_when_she_has_fallen_heats_her_no_more()
    {
        Teach<ZanniaSkill1>(_zannia, "reduce_resistance_percent,duration", "20,5");
        Teach<ZanniaSkill2>(_zannia, "duration,aspd_bonus,aspd_convert_percent,value_convert0,attack_increase,damage_bonus,value_convert1", "3,8,1,10,1,1,10");
        var enemy = Post(West);
        enemy.resistance = 50;
        Kill(_zannia);

        Burn(enemy);
        Slay();

        Assert.That(_zannia.myEffects, Is.Empty);
    }

    [Test]
    public void A_coal_marks_its_victims_and_whoever_of_them_falls_brings_the_next_loaf_closer()
    {
        var loaf = _zannia.skillModule.GetSkillCurrent()!;
        var coal = LearnCoal(cooldown: 1);
        var enemy = Post(Beside(East, 2.5f));
        loaf.StartCooldown(30);
        Assert.That(coal.IsReady, Is.False, "The first coal should be ready only after a full cooldown");

        StepUntil(() => enemy.HasEffect<ZanniaSkill3Mark>(), atMost: 5);
        var left = loaf.CooldownLeft;
        enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.MELEE, null, enemy);
        Assert.That(left - loaf.CooldownLeft, Is.EqualTo(2).Within(.01));
    }

    [Test]
    public void Without_a_victim_she_keeps_her_coal()
    {
        var coal = LearnCoal(cooldown: 1);
        var enemy = Post(Beside(East, 2.5f));
        StepUntil(() => _zannia.myAnimSkeleton!.Now()?.Clip == "skill_passive_3", atMost: 5);

        Kill(enemy);
        Player.Step(.6f);

        Assert.That(coal.IsReady);
    }

    [Test]
    public void The_kiln_on_her_head_goes_out_when_she_falls_and_is_lit_when_she_returns()
    {
        _zannia.timeRevive = 1;
        Assert.That(Kiln, Is.EqualTo("fx"));

        Kill(_zannia);
        Assert.That(Kiln, Is.Null);

        StepUntil(() => !_zannia.isDead, atMost: 2);
        Assert.That(Kiln, Is.EqualTo("fx"));
    }

    string? Kiln => _zannia.myAnimSkeleton!.Now(track: 1)?.Clip;

    void Burn(BaseUnit enemy) => enemy.EventGetAttacked(1, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, _zannia, enemy);

    void Slay()
    {
        var enemy = Post(West);
        enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.MELEE, _zannia, enemy);
    }

    ZanniaSkill3 LearnCoal(int cooldown) =>
        Teach<ZanniaSkill3>(_zannia, "cooldown,damage,percent_convert_resist,reduce_time,duration", $"{cooldown},30,50,2,4");
}
