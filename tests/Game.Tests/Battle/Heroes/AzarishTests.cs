namespace Lampway.Tests;

public class AzarishTests : HeroTest
{
    Azarish _azarish = null!;

    [SetUp]
    public void BringHim()
    {
        Begin(map: 1);
        _azarish = Bring<Azarish>(East);
        Settle();
    }

    [TestCase(3.4f, false), TestCase(3.6f, true)]
    public void A_long_way_he_flies_and_lands_as_a_man(float distance, bool isFlight)
    {
        var goal = Beside(East, distance);
        var wasDragon = false;
        var seconds = 0f;
        _azarish.HandleOnSelectPosition(goal);

        StepUntil(() =>
        {
            wasDragon |= _azarish.IsDragon;
            seconds += _azarish.myState == StateUnit.MOVE ? 1 / 60f : 0;
            return _azarish is { myState: not StateUnit.MOVE, IsDragon: false };
        }, atMost: 5);

        Assert.That(wasDragon, Is.EqualTo(isFlight));
        Assert.That(Apart(_azarish.Position, goal), Is.LessThan(.01f));
        Assert.That(distance / seconds, Is.EqualTo(isFlight ? _azarish.moveSpeedFast : _azarish.moveSpeed).Within(.1));
    }

    [Test]
    public void Only_to_breathe_his_fire_he_flies_over_the_harbour_and_else_round_it([Values] bool casts)
    {
        var wasOverWater = false;
        if (casts)
            _azarish.Skill(West);
        else
            _azarish.HandleOnSelectPosition(West);

        StepUntil(() =>
        {
            wasOverWater |= !Map.IsTerrain(_azarish.Position);
            return _azarish.myState != StateUnit.MOVE;
        }, atMost: 6);

        Assert.That(wasOverWater, Is.EqualTo(casts));
    }

    [Test]
    public void All_that_hangs_on_him_follows_his_shape()
    {
        StunEffect.Put(_azarish, 0.1f);
        Player.Step(.5f);
        var shield = EffectSamples.Put(EffectIdConstants.FIRE_ARMOR, _azarish, _azarish, seconds: 30);
        var bar = _azarish.bar.WorldPosition.Y - _azarish.Position.Y;
        var shieldUp = shield.Node.WorldPosition.Y - _azarish.Position.Y;

        _azarish.HandleOnSelectPosition(Beside(East, 5));
        StepUntil(() => _azarish.IsDragon, atMost: 1);
        Player.Step(.1f);
        Assert.That(_azarish.bar.WorldPosition.Y - _azarish.Position.Y, Is.EqualTo(bar + _azarish.dragonRise).Within(.01));
        Assert.That(shield.Node.WorldPosition.Y - _azarish.Position.Y, Is.EqualTo(shieldUp + _azarish.dragonRise).Within(.01));
        Assert.That(new TapFinder(World).At((_azarish.Position + new Vector3(.6f, .8f, 0)).AsVector2()), Is.SameAs(_azarish), "A tap on his wings should find him");

        StepUntil(() => !_azarish.IsDragon, atMost: 5);
        Player.Step(.1f);
        Assert.That(_azarish.bar.WorldPosition.Y - _azarish.Position.Y, Is.EqualTo(bar).Within(.01));
        Assert.That(shield.Node.WorldPosition.Y - _azarish.Position.Y, Is.EqualTo(shieldUp).Within(.01));
    }

    // Every half second for two seconds: 10 damage and a fifth of his resistance of 50. And 1 % of 10,000 health at once, and after each of two seconds.
    [TestCase(0, 4 * 20 + 3 * 100)]
    [TestCase(1, 2 * 20 + 3 * 100)]
    public void His_fire_goes_with_him_and_burns_whoever_is_in_it_or_comes_into_it(float entersAfter, float damage)
    {
        Teach<AzarishSkill0>(_azarish, "cooldown,range,damage,resistance_percent,interval,duration,burn_time,hp_percent", "40,0.5,10,20,0.5,2,2.9,1");
        _azarish.resistance = 50;
        var aim = Beside(East, -1);
        var enemy = Post(entersAfter == 0 ? aim : West);
        enemy.resistance = 0;

        _azarish.Skill(aim);
        StepUntil(() => BulletSpawner.Instance.Node.GetBelow<AzarishFire>() != null, atMost: 3);
        Assert.That(Apart(_azarish.Position, aim + new Vector3(2.05f, .86f, 0)), Is.LessThan(.01));
        Player.Step(entersAfter);
        enemy.Node.WorldPosition = aim;
        Player.Step(.1f);
        Assert.That(Apart(BulletSpawner.Instance.Node.GetBelow<AzarishFire>()!.Node.WorldPosition, _azarish.Position), Is.LessThan(.2));
        Player.Step(4.4f - entersAfter);

        Assert.That(enemy.maxHealth - enemy.health, Is.EqualTo(damage));
    }

    [TestCase(-.3f, false), TestCase(-7, true)]
    public void From_where_and_when_he_will_breathe_is_known_and_only_far_he_flies_fast(float distance, bool isFast)
    {
        var aim = Beside(East, distance);
        var begun = World.Clock.Now;
        var place = _azarish.skillModule.GetPointSkill(aim);
        var at = World.Clock.Now + _azarish.skillModule.SecondsToBlow(aim);

        _azarish.Skill(aim);
        StepUntil(() => _azarish.myState == StateUnit.SKILL, atMost: 3);
        Assert.That(Apart(East, place) / (World.Clock.Now - begun), Is.EqualTo(isFast ? _azarish.moveSpeedFast : _azarish.moveSpeed).Within(.1));
        StepUntil(() => BulletSpawner.Instance.Node.GetBelow<AzarishFire>() != null, atMost: 3);

        Assert.That(Apart(_azarish.Position, place), Is.LessThan(.1));
        Assert.That(World.Clock.Now, Is.EqualTo(at).Within(.1));
    }

    [Test]
    public void Frozen_before_he_could_breathe_he_does_so_when_he_thaws()
    {
        _azarish.Skill(Beside(East, -2));
        StepUntil(() => _azarish.myState == StateUnit.SKILL, atMost: 3);

        EffectSpawner.Take<FrozenEffect>(EffectIdConstants.FROZEN).Init(_azarish, 5);

        StepUntil(() => BulletSpawner.Instance.Node.GetBelow<AzarishFire>() != null, atMost: 6);
    }

    [Test]
    public void Once_he_has_breathed_he_lands_below_him_or_where_nobody_can_stand_there_by_his_fire([Values] bool isOverWater)
    {
        var aim = Enumerable.Range(0, 80).Select(step => Beside(West, step * .1f))
            .First(aim => Map.HasFooting(aim) && Map.HasFooting(_azarish.WayToCast(aim).Place) != isOverWater);
        var place = _azarish.WayToCast(aim).Place;

        _azarish.Skill(aim);
        StepUntil(() => _azarish.myState == StateUnit.SKILL, atMost: 5);
        StepUntil(() => !_azarish.IsDragon, atMost: 8);
        Player.Step(3);

        Assert.That(Apart(_azarish.Position, isOverWater ? aim : place), Is.LessThan(.02f));
    }

    [Test]
    public void He_casts_as_a_dragon_even_from_where_he_stands()
    {
        _azarish.Skill(Beside(East, -2.05f) - new Vector3(0, .86f, .086f));
        StepUntil(() => _azarish.myState == StateUnit.SKILL, atMost: 1);

        Assert.That(_azarish.IsDragon);
        Assert.That(Apart(_azarish.Position, East), Is.LessThan(.01f));
    }

    /// <summary>He sets off across the harbour again and again, and each time the mishap comes a little later.</summary>
    [Test]
    public void Whatever_comes_between_he_is_soon_a_man_on_dry_ground_who_walks_fights_and_casts([Values] Mishap mishap, [Values] bool isCast)
    {
        var skill = _azarish.skillModule.GetSkillCurrent()!;
        var aim = Beside(East, -1);
        var enemy = Post(Beside(West, -1));
        for (var after = 0f; after < (isCast ? 9 : 3); after += .23f)
        {
            _azarish.Node.WorldPosition = _azarish.movementModule.RallyPoint = West;
            _azarish.movementModule.Reset();
            skill.StopCooldown();
            if (isCast)
                _azarish.Skill(aim);
            else
                _azarish.HandleOnSelectPosition(East);
            Player.Step(after);

            Suffer(mishap);
            StepUntil(() => _azarish is { IsDragon: false, isDead: false, isStun: false, myState: not StateUnit.MOVE } && !_azarish.movementModule.CheckCanMoveBack(), atMost: 30);
            Player.Step(1.7f);

            Assert.That(Map.IsTerrain(_azarish.Position), $"after {after:0.00} s");
            Assert.That(_azarish.healthBarBg!.Active, $"after {after:0.00} s");
            Assert.That(_azarish.movementModule.CanControl, $"after {after:0.00} s");
            Assert.That(_azarish.GetAnimationSpeed(), Is.EqualTo(1), $"after {after:0.00} s");
            _azarish.HandleOnSelectPosition(Beside(enemy.Position, 1));
            var before = enemy.health;
            StepUntil(() => enemy.health < before, atMost: 15);
        }
    }

    [Test]
    public void His_tales_stir_the_heroes_around_him_and_each_kill_of_theirs_heals_once()
    {
        var daena = Bring<Daena>(Beside(East, 1));
        var before = daena.maxRangedDamage;
        Teach<AzarishSkill1>(_azarish, "damage_bonus,hp_percent,hp_regen_each_hit_enemy", "10,2,30");
        Player.Step(.1f);
        var bonus = 10 + .02f * _azarish.maxHealth;
        Assert.That(daena.maxRangedDamage - before, Is.EqualTo(bonus).Within(.01));
        Assert.That(_azarish.HasEffect<AzarishTaleEffect>());

        Kill(_azarish);
        Assert.That(daena.maxRangedDamage, Is.EqualTo(before).Within(.01));
        StepUntil(() => !_azarish.isDead, atMost: _azarish.timeRevive + 1);
        Player.Step(.1f);
        Assert.That(daena.maxRangedDamage - before, Is.EqualTo(bonus).Within(.01));

        daena.health = 50;
        var prey = Post(East);
        prey.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.RANGED, daena, prey);
        Assert.That(daena.health, Is.EqualTo(80));

        daena.Node.WorldPosition = West;
        Player.Step(.1f);
        Assert.That(daena.maxRangedDamage, Is.EqualTo(before).Within(.01));
    }

    [Test]
    public void Borrowed_scales_soften_blows_for_him_and_those_near_him_and_burn_whoever_strikes()
    {
        var near = Bring<Daena>(Beside(East, 1));
        var far = Bring<Lucius>(Beside(East, 3));
        _azarish.maxHealth = 400;
        var skill = Teach<AzarishSkill2>(_azarish, "cooldown,range,duration,ratio,bonus_percent,hp_convert,burn_time,hp_percent", "24,2,5,20,5,200,2,1");
        Assert.That((skill.IsReady, skill.CooldownLeft), Is.EqualTo((false, skill.cooldown)));

        skill.PlaySkill();
        Player.Step(1);

        Assert.That(new BaseHero[] { _azarish, near, far }.Select(Taken), Is.EqualTo([70f, 70, 100]).Within(.01));
        var enemy = Post(West);
        near.EventGetAttacked(1, DamageType.PHYSICS, AttackType.MELEE, enemy, near);
        Assert.That(enemy.HasEffect<BurningEffect>());
    }

    [Test]
    public void Scales_that_do_not_grow_with_his_health_still_soften_blows()
    {
        Teach<AzarishSkill2>(_azarish, "cooldown,range,duration,ratio,bonus_percent,hp_convert,burn_time,hp_percent", "24,2,5,20,5,0,2,1").PlaySkill();
        Player.Step(1);

        Assert.That(Taken(_azarish), Is.EqualTo(80).Within(.01));
    }

    [Test]
    public void Whoever_catches_fire_near_him_pays_for_his_great_shots()
    {
        var skill = Teach<AzarishSkill3>(_azarish, "stack,range,limit_number,damage,percent_convert_resist", "30,3,3,100,50");
        _azarish.resistance = 50;
        var near = Post(Beside(East, 2));
        var far = Post(West);
        Player.Step(.1f);

        Burn(far);
        Burn(near, times: 3);
        Assert.That((skill.StackCurrent, skill.IsReady), Is.EqualTo((90f, false)));
        Burn(near, times: 2);
        Assert.That((skill.StackCurrent, skill.IsReady), Is.EqualTo((120f, true)));

        List<float> shots = [];
        near.resistance = 0;
        near.RemoveAllEffect();
        near.OnTakeDamage += hit => shots.Add(hit.Damage);
        StepUntil(() => shots.Count(shot => shot == 125) == 3 && shots[^1] < 100, atMost: 10);
        Assert.That((skill.StackCurrent, skill.IsReady), Is.EqualTo((0f, false)));
    }

    public enum Mishap { Death, Stun, Ice, Silence, Order, Recall }

    static float Taken(BaseHero hero)
    {
        hero.armor = 0;
        hero.health = hero.maxHealth;
        hero.EventGetAttacked(100, DamageType.DIRECT, AttackType.MELEE, null, hero);
        return hero.maxHealth - hero.health;
    }

    static void Burn(BaseEnemy enemy, int times = 1)
    {
        for (; times > 0; times--)
            EffectSamples.Put(EffectIdConstants.BURNING, enemy, enemy, seconds: 1, strength: 0);
    }

    void Suffer(Mishap mishap)
    {
        switch (mishap)
        {
            case Mishap.Death:
                _azarish.timeRevive = 2;
                Kill(_azarish);
                break;
            case Mishap.Stun: StunEffect.Put(_azarish, 1); break;
            case Mishap.Ice: EffectSamples.Put(EffectIdConstants.FROZEN, _azarish, _azarish, seconds: 1); break;
            case Mishap.Silence: EffectSamples.Put(EffectIdConstants.SILENT, _azarish, _azarish, seconds: 1); break;
            case Mishap.Order: _azarish.HandleOnSelectPosition(Bend); break;
            case Mishap.Recall: _azarish.CancelSkill(); break;
        }
    }
}
