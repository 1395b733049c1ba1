using Lampway.Item;

namespace Lampway.Tests;

/// <summary>Tests Asura, the bronze guardian, whom a horn from the bag calls to the toll bridge.</summary>
public class AsuraTests : HeroTest
{
    /// <summary>Seconds from the call until he can be seen (`Seen`), lands (`Landed`), and stands and fights (`Standing`).</summary>
    const float Seen = .5f, Landed = .8f, Standing = 1.5f;

    /// <summary>How many seconds he lies or flies away before he is gone.</summary>
    const float Farewell = .833f;

    AsuraItemData _record = null!;
    AsuraItem _horn = null!;

    static Vector3 Bridge => Map.GetPositionByPercent(0, 0, .45f);

    [SetUp]
    public void BringTheHorn()
    {
        Begin(map: 4);
        _horn = new Node("horn", Controller.Node).Add<AsuraItem>();
        TuneHorn(stunPercent: 0);
    }

    [Test]
    public void He_lands_once_on_all_within_two_units_and_then_fights_where_he_stands()
    {
        var near = Post(Beside(Bridge, .5f));
        var edge = Post(Beside(Bridge, -1.8f));
        var far = Post(Beside(Bridge, 2.4f));

        var asura = Call();
        Player.Step(Landed - .05f);
        Assert.That((Lost(near), asura.IsVisible), Is.EqualTo((0f, true)));
        Player.Step(.15f);
        var late = Post(Beside(Bridge, .9f));
        Player.Step(.3f);
        Assert.That(new[] { Lost(near), Lost(edge), Lost(far), Lost(late) }, Is.EqualTo([asura.maxDamage, asura.maxDamage, 0, 0]).Within(.01));

        StepUntil(() => near.target == asura, atMost: 1);
        StepUntil(() => Lost(near) > asura.maxDamage + 1, atMost: 2);
    }

    [Test]
    public void Nothing_harms_holds_or_moves_him_before_he_stands()
    {
        var asura = Call();
        Player.Step(Standing - .1f);
        Kill(asura);
        StunEffect.Put(asura, 5);
        asura.HandleOnSelectPosition(Beside(Bridge, 1));
        Player.Step(.2f);

        Assert.That(asura.HealthPercent, Is.EqualTo(1));
        Assert.That(asura.isStun, Is.False);
        Assert.That(Apart(asura.Position, Bridge), Is.LessThan(.01f));
        Kill(asura);
        Assert.That(asura.isDead);
    }

    [Test]
    public void He_learns_from_the_deaths_around_him_as_any_hero_does()
    {
        var asura = Call();
        var enemy = Post(Beside(Bridge, 2.5f));
        asura.health = 10;
        enemy.expGain = 100;
        Player.Step(.1f);

        Kill(enemy);

        Assert.That(asura.HealthPercent, Is.EqualTo(1));
    }

    [Test]
    public void When_his_time_is_up_he_flies_out_and_no_hero_is_mourned()
    {
        var mourned = 0;
        EventManager.KillAnHero += _ => mourned++;
        var asura = Call();

        Player.Step(Seen + _record.TimeExpire - .1f);
        Assert.That(asura.isDead, Is.False);
        Player.Step(.2f);
        Assert.That((asura.isDead, asura.myAnimSkeleton!.Now()?.Clip), Is.EqualTo((true, "fly_out")));

        Player.Step(Farewell);
        Assert.That((asura.IsActive, mourned), Is.EqualTo((false, 0)));
    }

    [Test]
    public void Felled_at_any_moment_he_leaves_whole_and_for_good([Values(0, .3f, .7f, 1.2f, 1.9f, 3.1f, 4)] float after)
    {
        Post(Beside(Bridge, .5f));
        var asura = Call();
        Player.Step(after);
        asura.SetImportal(false);
        asura.timeRevive = .2f;

        Kill(asura);
        Player.Step(Farewell - .1f);
        Assert.That(asura.IsActive);
        Assert.That(asura.IsVisible, Is.EqualTo(after >= Seen));
        Assert.That(asura.myAnimSkeleton!.Now()?.Clip, Is.EqualTo("die"));
        Assert.That(asura.Node.Layer, Is.EqualTo(LayerConstants.DEFAULT));

        Player.Step(.2f);
        Assert.That(asura.IsActive, Is.False);
        Player.Step(_record.TimeExpire);
        Assert.That((asura.IsActive, asura.IsPooled), Is.EqualTo((false, true)));
    }

    [Test]
    public void The_next_call_finds_him_as_new([Values(0, 3)] float felledAfter)
    {
        _record.LifeSteal = .1f;
        var shortened = 0;
        _horn.onShorten += _ => shortened++;
        var asura = Call();
        var own = Numbers();
        Player.Step(felledAfter);
        asura.SetImportal(false);
        Kill(asura);
        Player.Step(Farewell + .1f);

        Assert.That(Call(), Is.SameAs(asura));
        Assert.That(Numbers(), Is.EqualTo(own));
        Player.Step(Standing + .1f);
        asura.OnHeroBeginAttack.Raise();
        StunEffect.Put(asura, 1);
        Assert.That(asura.HealthPercent, Is.EqualTo(1));
        Assert.That(asura.isStun);
        Assert.That(asura.movementModule.CanControl);
        Assert.That(shortened, Is.EqualTo(1));

        object Numbers() => new { asura.maxHealth, asura.maxDamage, asura.attackSpeed, asura.lifeSteal };
    }

    [Test]
    public void A_tap_on_him_and_one_on_the_road_send_him_and_one_off_the_road_lets_go_of_him()
    {
        var asura = Call();
        Player.Step(Standing + .1f);
        var goal = Map.GetPositionByPercent(0, 0, .55f);

        Tap(asura.EffectPoint);
        Assert.That(UIManager.Instance.myUIState, Is.EqualTo(UI_STATE.TARGET));
        Tap(Beside(Bridge, 0) - new Vector3(0, 2, 0));   // a place in the river, where he can't go
        Player.Step(1);
        Assert.That(UIManager.Instance.myUIState, Is.EqualTo(UI_STATE.FREE));
        Assert.That(Apart(asura.Position, Bridge), Is.LessThan(.01f));

        Tap(asura.EffectPoint);
        Tap(goal);
        StepUntil(() => Apart(asura.Position, goal) < .1f, atMost: 3);
    }

    [Test]
    public void Who_leaves_while_he_is_selected_lets_go_of_the_next_tap()
    {
        var asura = Call();
        Player.Step(Standing + .1f);
        Tap(asura.EffectPoint);

        Kill(asura);

        Assert.That(UIManager.Instance.myUIState, Is.EqualTo(UI_STATE.FREE));
    }

    [Test]
    public void Each_call_adds_the_horns_upgrades_to_his_own_strength_and_his_kills_count_for_him_alone()
    {
        var plain = Call();
        _record.Hp = 200;
        _record.Armor = 7;
        _record.Damage = 5;
        _record.AttackSpeed = .5f;
        _record.BonusDamagePerKill = 2;

        var asura = Call();
        var other = Call();
        Assert.That(new[] { asura.health, asura.maxHealth, asura.armor }, Is.EqualTo([plain.health + 200, plain.maxHealth + 200, plain.armor + 7]));
        Assert.That((asura.maxDamage, asura.attackSpeed), Is.EqualTo((plain.maxDamage + 5, plain.attackSpeed / 1.5f)));

        for (var kills = 0; kills < 10; kills++)
        {
            var enemy = Post(East);
            enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.MELEE, asura, enemy);
        }
        Assert.That((asura.minDamage, asura.maxDamage), Is.EqualTo((plain.minDamage + 25, plain.maxDamage + 25)));
        Assert.That(other.maxDamage, Is.EqualTo(plain.maxDamage + 5));
    }

    [TestCase(0, false), TestCase(100, true)]
    public void His_blows_stun_by_the_horns_chance(float percent, bool isStunned)
    {
        TuneHorn(percent);
        var enemy = Post(Beside(Bridge, .5f));

        Call();
        Player.Step(Landed + .1f);

        Assert.That(enemy.isStun, Is.EqualTo(isStunned));
        Player.Step(_record.StunTime);
        Assert.That(enemy.isStun, Is.False);
    }

    [Test]
    public void He_knows_both_his_skills_and_uses_them_on_all_around_him()
    {
        var victim = Post(Beside(Bridge, .5f));
        var bystander = Post(Beside(Bridge, 1.1f));
        var asura = Call();
        asura.critChance = 0;
        Player.Step(Standing);
        var before = Lost(bystander);
        var skills = asura.skillModule.SkillPassives;

        StepUntil(() => Lost(bystander) > before, atMost: 3);
        Assert.That((Lost(bystander) - before, bystander.isStun), Is.EqualTo((ValueOf(skills[0], "value"), false)));

        before = Lost(bystander);
        StepUntil(() => Lost(bystander) > before, atMost: 3);
        Assert.That((Lost(bystander) - before, bystander.isStun), Is.EqualTo((ValueOf(skills[1], "damage"), true)));
        Assert.That(victim.isStun);
    }

    [TestCase(.9f), TestCase(.3f)]
    public void While_he_gongs_and_stamps_he_strikes_on_and_no_wave_is_lost(float interval)
    {
        var victim = Post(Beside(Bridge, .5f));
        var bystander = Post(Beside(Bridge, 1.1f));
        var asura = Call();
        asura.attackSpeed = interval;
        var begun = new List<double>();
        var struck = 0;
        asura.OnHeroBeginAttack += () => begun.Add(World.Clock.Now);

        foreach (var skill in asura.skillModule.SkillPassives)
            skill.StartCooldown(100);
        StepUntil(() => begun.Count > 0, atMost: 4);
        bystander.OnTakeDamage += _ => struck++;
        foreach (var skill in asura.skillModule.SkillPassives)
        {
            var blows = begun.Count;
            skill.StopCooldown();
            StepUntil(() => begun.Count > blows, atMost: 2);
            Assert.That(begun[^1] - begun[^2], Is.EqualTo(2 * interval).Within(.05), "A skill should take the place of one blow, no more and no less");
        }
        Assert.That((struck, victim.isStun), Is.EqualTo((2, true)));
    }

    [Test]
    public void Each_of_his_blows_brings_the_next_call_nearer()
    {
        var blows = 0;
        var seconds = 0f;
        _horn.onShorten += less => seconds += less;
        Post(Beside(Bridge, .5f));
        Call().OnHeroBeginAttack += () => blows++;

        StepUntil(() => blows == 3, atMost: 10);

        Assert.That(seconds, Is.EqualTo(3 * _record.ReduceCooldown));
    }

    [Test]
    public void Called_again_while_he_stands_a_second_one_comes_and_each_stays_his_time()
    {
        var first = Call();
        Player.Step(10);
        var second = Call();

        Player.Step(_record.TimeExpire - 9 + Farewell);
        Assert.That((first.IsActive, second.isDead), Is.EqualTo((false, false)));
        Player.Step(10);
        Assert.That(second.IsActive, Is.False);
    }

    [Test]
    public void A_battle_may_end_or_begin_anew_at_any_moment_of_his_stay([Values(0, .6f, 1, 2)] float after, [Values] bool isReplayed)
    {
        Post(Beside(Bridge, .5f));
        Call().cooldown = 2;
        Player.Step(after);

        if (isReplayed)
            GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        else
            Controller.UpdateUI(isVictory: true);
        Player.Step(6);

        Assert.That(GameController.isEndGame, Is.EqualTo(!isReplayed));
    }

    void TuneHorn(float stunPercent)
    {
        _record = new(CSVReader.Read(new TextFile("horn.csv", $"time_expire,stun_ratio,time_stun,reduce_time\n20,{stunPercent},0.5,0.5")).FirstRow);
        _horn.SetData(_record);
    }

    Asura Call()
    {
        _horn.Init(Bridge);
        return (Asura)HeroSpawner.Instance.listActiveHero[^1];
    }

    void Tap(Vector3 place)
    {
        Player.Map.Tap(place.X, place.Y);
        Player.Step(.1f);
    }

    static float ValueOf(BaseSkillHero skill, string column) => skill.skillData!.GetParam(column, level: 0, isPercent: false);
}
