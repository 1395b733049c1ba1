namespace Lampway.Tests;

public class AldrychTests : HeroTest
{
    const string BlastColumns = "cooldown,range,region,damage,magic_res_per,range_second,damage_second_per";
    const float Ride = 1.8f, RideAndATick = Ride + .1f;
    const int Coffin = 419, Grave = 243;

    Aldrych _aldrych = null!;

    // Both ways lead over open ground. After a walk he stands still for a moment, before he counts as idle.
    [TestCase(2.9f, false)]
    [TestCase(3.1f, true)]
    public void Short_ways_he_walks_and_for_long_ones_he_takes_a_coffin(float distance, bool rides)
    {
        Bring();
        var goal = Beside(East, distance);
        _aldrych.HandleOnSelectPosition(goal);

        Player.Step(.8f);
        Assert.That(_aldrych.Position, rides ? Is.EqualTo(East) : Is.Not.EqualTo(East));
        Player.Step(.2f);
        Assert.That(Apart(_aldrych.Position, goal), rides ? Is.LessThan(.01f) : Is.AtLeast(.01f));
        Player.Step((rides ? Ride : distance / _aldrych.moveSpeed + .2f) - 1 - .1f);
        Assert.That(_aldrych.myState, Is.EqualTo(StateUnit.MOVE));
        StepUntil(() => _aldrych.myState == StateUnit.IDLE, atMost: .2f);
        Assert.That(Apart(_aldrych.Position, goal), Is.LessThan(.01));
    }

    [Test]
    public void Whatever_ends_a_ride_in_any_frame_he_comes_back_whole_and_after_a_stun_rides_on([Values(0, .3f, .88f, .95f, 1.5f)] float after, [Values] bool dies)
    {
        Bring();
        var goal = Beside(East, 4);
        _aldrych.HandleOnSelectPosition(goal);
        Player.Step(after);

        if (dies)
        {
            Kill(_aldrych);
            Assert.That((_aldrych.isDead, Count(Coffin)), Is.EqualTo((true, after < Ride / 2 ? 0 : 2)));
            StepUntil(() => !_aldrych.isDead, atMost: _aldrych.timeRevive + 1);
            _aldrych.HandleOnSelectPosition(goal);
        }
        else
        {
            StunEffect.Put(_aldrych, 1);
            Assert.That(Count(Coffin), Is.EqualTo(after < Ride / 2 ? 0 : 2));
            Player.Step(1.1f);
        }

        Player.Step(RideAndATick);
        Assert.That(Apart(_aldrych.Position, goal), Is.LessThan(.01));
        Assert.That(_aldrych.myState, Is.EqualTo(StateUnit.IDLE));
        Assert.That(_aldrych.canAttack);
        Assert.That(_aldrych.animationModule.IsIdle);
    }

    // The first aim is in range when he gets in, so he ends his ride and casts from there. For the second he rides to where it is in range.
    [TestCase(-1, 4)]
    [TestCase(5, 1.5f)]
    public void An_order_to_cast_is_heard_in_the_coffin(float aim, float from)
    {
        Bring();
        var blast = Blast("9,3.5,1,100,0,2,0");
        _aldrych.HandleOnSelectPosition(Beside(East, 4));
        Player.Step(.5f);

        _aldrych.Skill(Beside(East, aim));
        Assert.That(_aldrych.CheckCanAutoSelectSkill(), Is.False);
        StepUntil(() => !blast.IsReady, atMost: 4);

        Assert.That(Apart(_aldrych.Position, Beside(East, from)), Is.LessThan(.02));
        Assert.That(Apart(blast.SkillPosition, Beside(East, aim)), Is.LessThan(.02));
    }

    [Test]
    public void Sent_to_a_near_place_in_the_middle_of_a_ride_he_takes_another_coffin([Values(.5f, 1.3f)] float after)
    {
        Bring();
        _aldrych.HandleOnSelectPosition(Beside(East, 4));
        Player.Step(after);
        var from = _aldrych.Position;
        var goal = Beside(_aldrych.Position, -1);

        _aldrych.HandleOnSelectPosition(goal);
        Player.Step(.8f);
        Assert.That(_aldrych.Position, Is.EqualTo(from));
        Player.Step(.2f);
        Assert.That(Apart(_aldrych.Position, goal), Is.LessThan(.01));
    }

    [Test]
    public void His_blast_calls_him_off_his_opponent_whether_he_casts_it_or_puts_it_away([Values] bool casts)
    {
        BeginAt(East, HeroType.Aldrych);
        var enemy = Post(Beside(East, .8f));
        var button = UIManager.Instance.listBtnHero[0].mySkill;
        StepUntil(() => Hero.attackModule.IsAttack, atMost: 3);

        button.OnPressed();
        if (casts)
            UIManager.Instance.TapAt(enemy.Position);
        else
            button.OnPressed();

        Assert.That((Hero.myState, enemy.target == Hero), Is.EqualTo((casts ? StateUnit.SKILL : StateUnit.IDLE, false)));
    }

    // The blow deals damage + resistance * magic_res_per, and damage_second_per of that to three others.
    [TestCase(100, 150, 40, 20, 160, 32)]
    [TestCase(100, 0, 40, 25, 100, 25)]
    [TestCase(50, 200, 0, 0, 50, 100)]   // a hit of 0 damage costs a tenth of the health
    public void Two_seconds_after_the_cast_all_who_were_there_are_buried_and_each_of_the_dead_hurts_three_others(
        float damage, float share, float resistance, float passedOn, float blow, float bone)
    {
        Bring();
        Blast($"30,3.5,1,{damage},{share},2,{passedOn}");
        _aldrych.resistance = resistance;
        _aldrych.attackModule.canAttack = false;
        var aim = Beside(East, 2.5f);
        var tough = Victim(aim);
        var weak = Victim(aim, health: 1);
        var friends = Enumerable.Range(0, 5).Select(place => Victim(aim + new Vector3(.2f * place - .4f, 1.5f, .15f))).ToList();

        _aldrych.Skill(aim);
        _aldrych.attackModule.canAttack = false;
        Player.Step(.5f);
        tough.FindPoint(0, Beside(aim, 8));
        Player.Step(1.4f);
        Assert.That((tough.HealthPercent, weak.isDead), Is.EqualTo((1f, false)));
        Player.Step(.2f);

        Assert.That((tough.maxHealth - tough.health, weak.isDead), Is.EqualTo((blow, true)).Within(.01));
        Player.Step(.6f);
        var hurt = friends.Select(it => it.maxHealth - it.health).Where(lost => lost > 0).ToList();
        Assert.That(hurt, Has.Count.EqualTo(3).And.All.EqualTo(bone).Within(.01));
    }

    [TestCase(0, 1)]
    [TestCase(2, 2)]
    public void He_digs_one_grave_for_each_and_an_empty_one_if_he_missed_them_all(int victims, int graves)
    {
        Bring();
        Blast("30,3.5,1,100,0,2,0");
        var aim = Beside(East, 2.5f);
        for (var i = 0; i < victims; i++)
            Victim(aim);

        _aldrych.Skill(aim);
        Player.Step(1);

        Assert.That(Count(Grave), Is.EqualTo(graves));
    }

    // The blow deals damage + maximum health * hp_per. He also gains atk_per of each victim's attack for a while.
    [TestCase(15, 5, 12, 200, 25, 2.4f)]
    [TestCase(0, 10, 50, 300, 30, 10)]
    public void He_measures_all_around_his_opponent_and_borrows_of_their_strength(float damage, float hpPer, float atkPer, float health, float blow, float lent)
    {
        Bring();
        var ward = Teach<AldrychSkill1>(_aldrych, "cooldown,range,damage,hp_per,time,atk_per", $"9,1,{damage},{hpPer},2,{atkPer}");
        _aldrych.maxHealth = health;
        var near = Victim(Beside(East, 2));
        var far = Victim(Beside(East, 4.5f));
        foreach (var enemy in (BaseEnemy[])[near, far])
        {
            enemy.maxDamageInit = 20;
            enemy.minDamage = 20;
            enemy.maxDamage = 20;
        }
        var own = _aldrych.maxDamage;
        _aldrych.target = near;
        _aldrych.attackModule.canAttack = false;

        ward.PlaySkill();
        Player.Step(.7f);
        Assert.That((near.maxHealth - near.health, far.HealthPercent), Is.EqualTo((blow, 1f)).Within(.01));
        Assert.That((_aldrych.maxDamage - own, 20 - near.maxDamage), Is.EqualTo((lent, lent)).Within(.01));
        Player.Step(2);
        Assert.That((_aldrych.maxDamage, near.maxDamage), Is.EqualTo((own, 20f)).Within(.01));
    }

    [TestCase(100, false, 1, true)]
    [TestCase(0, false, 1, false)]
    [TestCase(0, true, 1, true)]
    [TestCase(100, true, 4, false)]
    public void Who_falls_near_him_may_rise_and_who_is_marked_does(float chance, bool isMarked, float distance, bool rises)
    {
        Bring();
        Customers(chance, share: 40);
        _aldrych.maxHealth = 1000;
        _aldrych.minDamageInit = 10;
        _aldrych.maxDamageInit = 20;
        var enemy = Victim(Beside(East, distance), health: 1);
        if (isMarked)
            Mark(enemy);
        Kill(enemy);

        Assert.That(Skeletons(), Has.Count.EqualTo(rises ? 1 : 0));
        Assert.That(Skeletons().Select(it => it.health), Is.All.EqualTo(400));
        Assert.That(Skeletons().Select(it => (it.minDamage, it.maxDamage)), Is.All.EqualTo((4f, 8f)));
        Assert.That(Skeletons().Select(it => it.moveSpeed), Is.All.Positive);
    }

    [Test]
    public void There_is_no_end_of_skeletons_and_all_go_back_to_their_pool()
    {
        Bring();
        Customers(chance: 100, share: 40);
        for (var dead = 0; dead < 9; dead++)
        {
            Kill(Victim(Beside(East, 1), health: 1));
            Player.Step(.5f);
        }
        Assert.That(Skeletons(), Has.Count.EqualTo(9));

        Skeletons().ForEach(Kill);
        Player.Step(4);
        Assert.That(SoldierSpawner.Instance.Count, Is.Zero);
    }

    [Test]
    public void His_first_death_makes_him_a_ghost_whom_nothing_hurts_and_who_obeys_and_the_next_is_real([Values(0, 1, 2, 3)] int skin)
    {
        Bring(skin);
        Afterlife("5,3");
        var alive = _aldrych.myAnimSkeleton!.skin;
        var deaths = 0;
        _aldrych.OnGetKilled += _ => deaths++;
        StunEffect.Put(_aldrych, .5f);

        Kill(_aldrych);
        Assert.That(_aldrych.isDead, Is.False);
        Assert.That(_aldrych.health, Is.EqualTo(1));
        Assert.That(_aldrych.isStun);
        Assert.That(deaths, Is.Zero);
        Kill(_aldrych);
        _aldrych.SetImportal(false);
        Kill(_aldrych);
        Assert.That(_aldrych.isDead, Is.False);
        Assert.That(_aldrych.myAnimSkeleton.skin, Is.Not.EqualTo(alive));

        _aldrych.HandleOnSelectPosition(Beside(East, 4));
        Player.Step(.5f + RideAndATick);
        StunEffect.Put(_aldrych, 9);
        Player.Step(5 - .5f - RideAndATick - .1f);
        Assert.That(_aldrych.isDead, Is.False);
        Assert.That(_aldrych.Position.X, Is.GreaterThan(East.X + 3));

        Player.Step(.2f);
        Assert.That(_aldrych.isDead);
        Assert.That(deaths, Is.EqualTo(1));
        Assert.That(_aldrych.IsSkeletonName("rest"));
        StepUntil(() => !_aldrych.isDead, atMost: _aldrych.timeRevive + 1);
        Assert.That((_aldrych.myAnimSkeleton.skin, _aldrych.HealthPercent, _aldrych.IsSkillImmortal), Is.EqualTo((alive, 1f, false)));
        Kill(_aldrych);
        Assert.That(_aldrych.IsSkillImmortal);
    }

    [Test]
    public void Once_the_battle_is_won_his_time_is_never_up()
    {
        Bring();
        Afterlife("1,3");
        Kill(_aldrych);

        Controller.UpdateUI(isVictory: true);
        Player.Step(1.5f);

        Assert.That(_aldrych.isDead, Is.False);
    }

    [Test]
    public void Not_even_his_death_calls_off_a_cast_that_he_is_on_his_way_to([Values] bool rides)
    {
        Bring();
        var blast = Blast("15,1,1,100,0,2,0");
        Afterlife("9,3");
        _aldrych.Skill(Beside(East, rides ? 5 : 3));
        Player.Step(.3f);

        Kill(_aldrych);
        StepUntil(() => !blast.IsReady, atMost: 3);

        Assert.That(_aldrych.IsSkillImmortal);
    }

    // How many seconds of the cooldown of 15 were left when he died, and how many are left after that: 12 fewer, but at least 0.2.
    [TestCase(15, 3, 3)]
    [TestCase(13, 3, 1)]
    [TestCase(5, 3, .2f)]
    public void A_ghost_digs_faster(float left, float atMost, float expected)
    {
        Bring();
        var blast = Blast("15,3.5,1,100,0,2,0");
        Afterlife($"9,{atMost}");
        _aldrych.Skill(East);
        Player.Step(15 - left);

        Kill(_aldrych);
        Assert.That(blast.CooldownLeft, Is.EqualTo(expected).Within(.05));
        Player.Step(expected + .05f);
        Assert.That(blast.IsReady);
        StepUntil(() => !_aldrych.skillModule.IsSkillActivePlaying, atMost: 2);
        _aldrych.Skill(East);
        Assert.That(blast.CooldownLeft, Is.EqualTo(atMost).Within(.05));
    }

    [Test]
    public void Near_or_far_he_throws_flames_of_his_outfit([Values(0, 1, 2, 3)] int skin, [Values(.6f, 2.5f)] float distance)
    {
        Bring(skin);
        var enemy = Victim(Beside(East, distance));
        List<int> thrown = [];
        enemy.OnTakeDamage += _ => thrown.Add(BulletSpawner.Instance.Node.GetBelow<BallBullet>()!.id);

        StepUntil(() => thrown.Count > 0, atMost: 4);

        Assert.That(thrown[0], Is.EqualTo(skin switch { 2 => 129, 3 => 167, _ => 38 }));
    }

    /// <summary>Brings Aldrych with no skills learned.</summary>
    void Bring(int skin = 0)
    {
        Begin(map: 1);
        _aldrych = Bring<Aldrych>(East, row: -1, skin);
    }

    AldrychSkill0 Blast(string row) => Teach<AldrychSkill0>(_aldrych, BlastColumns, row);
    void Customers(float chance, float share) => Teach<AldrychSkill2>(_aldrych, "summon_per,convert_per", $"{chance},{share}");
    void Afterlife(string row) => Teach<AldrychSkill3>(_aldrych, "soul_time,skill_active_time", row);

    static int Count(int effect) => Effects<BaseEffect>().Count(it => it.id == effect);

    static BaseEnemy Victim(Vector3 place, float health = 1000)
    {
        var enemy = Post(place, health);
        enemy.resistance = 0;
        enemy.canAttack = false;
        return enemy;
    }

    static void Mark(BaseUnit enemy) => EffectSpawner.Take<DynamicEffect>(EffectIdConstants.AldrychMarkEffect).InitOn(enemy, 5);

    static List<SkeletonWarrior> Skeletons()
    {
        List<SkeletonWarrior> all = [];
        SoldierSpawner.Instance.Node.GetAll(all);
        return all.FindAll(it => !it.isDead);
    }
}
