namespace Lampway.Tests;

public class ElduinTests : HeroTest
{
    const string VolleyColumns = "cooldown,range,damage,max_atk_percent,reduce_time", HasteColumns = "increase_attack_speed_percent,time_expire";
    const string AnswerColumns = "ratio,damage,armor_percent";

    Elduin _elduin = null!;

    [SetUp]
    public void BringElduin()
    {
        Begin();
        _elduin = Bring<Elduin>(Bend);
    }

    // Damage: 100, and half of the greatest damage that he had when the skill was set up. Three fifths come in three shots, the rest in one.
    [TestCase(1, .53f)]
    [TestCase(2, .265f)]
    public void His_volley_goes_through_everyone_in_line(int speed, float secondsToLast)
    {
        _elduin.maxDamage = 40;
        Teach<ElduinSkill0>(_elduin, VolleyColumns, "30,3,100,50,1.5");
        _elduin.maxDamage = 1000;
        var near = Post(Beside(Bend, 1));
        var far = Post(Beside(Bend, 5));
        var aside = Post(Bend + new Vector3(3, 1.2f, 0));
        var behind = Post(Beside(Bend, -1));
        for (var i = 1; i < speed; i++)
            GamePlayScene.Instance.OnClickBtnSpeed();

        _elduin.Skill(Beside(Bend, 2));
        StepUntil(() => near.health <= near.maxHealth - 72, atMost: 2);
        var began = World.Clock.Now;
        Assert.That(near.maxHealth - near.health, Is.EqualTo(72).Within(.1));

        StepUntil(() => near.health < near.maxHealth - 73, atMost: 1);
        Assert.That(World.Clock.Now - began, Is.EqualTo(secondsToLast).Within(.05));
        Player.Step(.5f);
        Assert.That(new[] { near, far, aside, behind }.Select(it => MathF.Round(it.maxHealth - it.health)), Is.EqualTo([120, 120, 0, 0]));
    }

    [TestCase(0)]
    [TestCase(3)]
    public void Each_whom_it_kills_brings_the_next_nearer(int kills)
    {
        var skill = Teach<ElduinSkill0>(_elduin, VolleyColumns, "30,3,100,0,4");
        for (var i = 0; i < 3; i++)
            Post(Beside(Bend, 1 + i), health: i < kills ? 30 : 10_000);

        _elduin.Skill(Beside(Bend, 2));
        Player.Step(2.2f);

        Assert.That(skill.CooldownLeft, Is.EqualTo(30 - 2.2 - 4 * kills).Within(.05));
    }

    [TestCase(.3f, 0)]
    [TestCase(.8f, 20)]
    [TestCase(1.4f, 100, TestName = "After his third shot the last comes, whatever becomes of him")]
    public void A_volley_that_his_fall_cuts_short_takes_nothing_from_the_next(float secondsToFall, float lost)
    {
        var skill = Teach<ElduinSkill0>(_elduin, VolleyColumns, "1,3,100,0,0");
        var enemy = Post(Beside(Bend, 2));
        _elduin.Skill(enemy.Position);
        Player.Step(secondsToFall);
        _elduin.Dead();
        Player.Step(1.3f);
        Assert.That(Lost(enemy), Is.EqualTo(lost).Within(.01));

        _elduin.Revive();
        _elduin.attackModule.canAttack = false;
        enemy.health = enemy.maxHealth;
        _elduin.Skill(enemy.Position);
        Player.Step(2.1f);
        Assert.That((skill.IsReady, enemy.maxHealth - enemy.health), Is.EqualTo((true, 100f)));
    }

    [TestCase(10, 1, .1f)]
    [TestCase(10, 10, 1)]
    [TestCase(10, 12, 1)]
    [TestCase(30, 3, .9f)]
    [TestCase(30, 6, 1.2f)]
    public void Each_attack_quickens_him_until_he_pauses(int percent, int attacks, float faster)
    {
        Teach<ElduinSkill1>(_elduin, HasteColumns, $"{percent},2");
        var enemy = Post(East);
        var usual = _elduin.attackSpeed;

        for (var i = 0; i < attacks; i++)
        {
            _elduin.EventAttack(1, DamageType.PHYSICS, AttackType.MELEE, _elduin, enemy);
            Player.Step(.1f);
        }
        Assert.That(_elduin.attackSpeed, Is.EqualTo(usual / (1 + faster)).Within(.001));

        Player.Step(2);
        Assert.That(_elduin.attackSpeed, Is.EqualTo(usual));
    }

    [Test]
    public void He_dodges_whatever_harms_him_and_answers_it_and_nothing_harms_him_meanwhile([Values(AttackType.MELEE, AttackType.DAMAGE_OVER_TIME)] AttackType by)
    {
        var enemy = Fight("100,30,50");
        enemy.armor = 40;
        enemy.health = enemy.maxHealth;

        _elduin.EventGetAttacked(10, DamageType.DIRECT, by, enemy, _elduin);
        Player.Step(.3f);
        Strike(enemy);
        Assert.That((_elduin.HealthPercent, enemy.HealthPercent), Is.EqualTo((1f, 1f)));

        Player.Step(.3f);
        Assert.That(enemy.maxHealth - enemy.health, Is.EqualTo(30 + 20));

        StepUntil(() => !_elduin.riposte.IsSafe, atMost: .3f);
        Teach<ElduinSkill2>(_elduin, AnswerColumns, "0,30,50");
        Strike(enemy);
        Assert.That(_elduin.HealthPercent, Is.LessThan(1));
    }

    [TestCase(.8f, 0, 30)]
    [TestCase(0, .8f, 0)]
    public void His_answer_flies_straight_ahead(float ahead, float aside, float lost)
    {
        var enemy = Fight("100,30,0");
        enemy.health = enemy.maxHealth;
        enemy.Node.WorldPosition = _elduin.Position + ElduinShot.Ahead(_elduin) * ahead + new Vector3(0, aside, 0);

        Strike(enemy);
        Player.Step(.6f);

        Assert.That(enemy.maxHealth - enemy.health, Is.EqualTo(lost));
    }

    [Test]
    public void On_his_way_to_an_opponent_he_dodges_too_and_runs_on()
    {
        Teach<ElduinSkill2>(_elduin, AnswerColumns, "100,0,0");
        var enemy = Post(Beside(Bend, 1.6f));
        StepUntil(() => _elduin is { target: not null, movementModule.IsMove: true }, atMost: 1);

        Strike(enemy);
        Assert.That((_elduin.HealthPercent, _elduin.riposte.IsPlaying), Is.EqualTo((1f, true)));
        Teach<ElduinSkill2>(_elduin, AnswerColumns, "0,0,0");
        StepUntil(() => !_elduin.riposte.IsPlaying, atMost: 2);
        Player.Step(.1f);
        Assert.That(_elduin.movementModule.IsMove && _elduin.animationModule.IsIdle, Is.False, "He shouldn't move on while he is drawn standing");
        StepUntil(() => enemy.HealthPercent < 1, atMost: 4);
    }

    [TestCase(false, 1)]
    [TestCase(true, .6f)]
    public void A_pause_at_his_third_shot_costs_him_the_last(bool isPaused, float share)
    {
        Teach<ElduinSkill0>(_elduin, VolleyColumns, "30,3,100,0,0");
        var enemy = Post(Beside(Bend, 2));
        _elduin.Skill(enemy.Position);
        _elduin.attackModule.canAttack = false;

        TimeManager.SetTimeScale(isPaused ? 0 : 1);
        for (var shot = 0; shot < 3; shot++)
            _elduin.onTriggerAnimation.Raise(AnimationConstants.SKILL_ACTIVE_NAME);
        TimeManager.SetTimeScale(1);
        Player.Step(1.2f);

        Assert.That(Lost(enemy), Is.EqualTo(100 * share).Within(.01));
    }

    [Test]
    public void Only_what_hurts_him_makes_him_cry_out()
    {
        var enemy = Fight("100,30,50");
        _elduin.soundModule!.cues.Find(cue => cue.on == SoundType.TAKEDAMAGE)!.ratio = 100;
        Player.Step(1);   // he may have cried out when the fight began

        Strike(enemy);
        Assert.That(Hears("voices/elduin-hurt"), Is.False);

        Teach<ElduinSkill2>(_elduin, AnswerColumns, "0,30,50");
        Player.Step(1);
        Strike(enemy);
        Assert.That(Hears("voices/elduin-hurt"));
    }

    [TestCase("by chance")]
    [TestCase("nobody's deed")]
    [TestCase("silenced")]
    [TestCase("stunned")]
    [TestCase("casts")]
    [TestCase("without an opponent")]
    public void What_he_does_not_dodge_harms_him(string why)
    {
        var enemy = Fight(why == "by chance" ? "0,30,50" : "100,30,50");
        switch (why)
        {
            case "silenced": _elduin.IsSilent = true; break;
            case "stunned": StunEffect.Put(_elduin, 1); break;
            case "casts": _elduin.Skill(enemy.Position); break;
            case "without an opponent": _elduin.target = null; break;
        }

        var before = _elduin.health;
        _elduin.EventGetAttacked(10, DamageType.DIRECT, AttackType.MELEE, why == "nobody's deed" ? null : enemy, _elduin);

        Assert.That(_elduin.health, Is.EqualTo(before - 10));
    }

    [TestCase("an order", .8f)]
    [TestCase("a cast", .8f)]
    [TestCase("a stun", .8f)]
    [TestCase("ice", .8f)]
    [TestCase("silence", .8f)]
    [TestCase("his fall", 30)]
    public void Whatever_interrupts_him_he_is_safe_for_the_time_of_his_answer_and_no_longer_and_fights_on(string what, float secondsLater)
    {
        var enemy = Fight("100,30,50");
        Strike(enemy);
        Player.Step(.2f);
        switch (what)
        {
            case "an order": _elduin.HandleOnSelectPosition(Beside(Bend, -2)); break;
            case "a cast": _elduin.Skill(enemy.Position); break;
            case "a stun": StunEffect.Put(_elduin, 3); break;
            case "silence": _elduin.IsSilent = true; break;
            case "his fall":
                _elduin.timeRevive = 20;
                _elduin.Dead();
                break;
            case "ice":
                var ice = EffectSpawner.Take<FrozenEffect>(EffectIdConstants.FROZEN);
                ice.Init(_elduin, 3);
                break;
        }
        var before = _elduin.health;
        Strike(enemy);
        Assert.That(_elduin.health, Is.EqualTo(before));
        Player.Step(secondsLater);
        Teach<ElduinSkill2>(_elduin, AnswerColumns, "0,0,0");

        before = _elduin.health;
        Strike(enemy);
        Assert.That(_elduin.health, Is.LessThan(before));
        enemy.health = enemy.maxHealth;
        if (what == "an order")
            _elduin.HandleOnSelectPosition(Bend);
        _elduin.IsSilent = false;
        StepUntil(() => enemy.HealthPercent < 1, atMost: 8);
    }

    /// <summary>Lets him fight a harmless enemy, with the skill that answers its blows.</summary>
    BaseEnemy Fight(string answer)
    {
        var enemy = Post(Beside(Bend, .8f));
        enemy.attackSpeed = 1000;
        StepUntil(() => enemy.HealthPercent < 1, atMost: 3);
        Player.Step(.5f);
        _elduin.health = _elduin.maxHealth;
        _elduin.armor = 0;
        Teach<ElduinSkill2>(_elduin, AnswerColumns, answer);
        return enemy;
    }

    void Strike(BaseEnemy enemy) => enemy.EventAttack(10, DamageType.PHYSICS, AttackType.MELEE, enemy, _elduin);
}
