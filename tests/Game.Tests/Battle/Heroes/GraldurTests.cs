using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class GraldurTests : HeroTest
{
    const int Midwinter = 2;

    const string Stomp = "cooldown,range,region,damage,armor_percent,stun_time,damage_bonus", Door = "cooldown,region,duration,sheild_point,armor_percent",
        Repair = "health_trigger,reduce_time,health_bonus", Toll = "stack,damage,health_percent,stun_chance,stun_time";

    [TestCase(0, 0)]
    [TestCase(3, 15)]
    public void Each_stomp_strengthens_all_heroes_by_whom_it_shook_until_they_fall_or_the_battle_ends(int enemies, float gain)
    {
        BeginAt(East, HeroType.Graldur, HeroType.Daena, HeroType.Gale);
        var graldur = Hero;
        var archer = Controller.Heroes[1];
        var fighter = Controller.Heroes[2];
        Teach<GraldurSkill0>(graldur, Stomp, "1,.5,1.6,40,50,1.5,5");
        archer.Node.WorldPosition = West;
        fighter.Node.WorldPosition = West;
        var victims = Enumerable.Range(0, enemies).Select(i => Post(Beside(East, .4f * (i + 1)))).ToList();
        var before = NumbersOf(archer);

        for (var stomp = 1; stomp <= 2; stomp++)
        {
            var health = victims.Select(it => it.health).ToList();
            graldur.Skill(graldur.Position);
            StepUntil(() => victims.TrueForAll(it => it.isStun), atMost: 1.5f);
            Assert.That(victims.Select((it, i) => health[i] - it.health), Is.All.EqualTo(40 + graldur.maxArmor / 2).Within(.01));
            Player.Step(2.5f);

            Assert.That(NumbersOf(archer), Is.EqualTo(before.Select(it => it + gain * stomp)).Within(.01));
            Assert.That(fighter.minRangedDamage, Is.Zero, "A hero who can't shoot shouldn't gain damage for shots");
        }

        Kill(archer);
        archer.Revive();
        Assert.That(NumbersOf(archer), Is.EqualTo(before));

        var battle = Controller;
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        StepUntil(() => GameController.IsReady && Controller != battle, atMost: 5);
        Assert.That(NumbersOf(Controller.Heroes[1]), Is.EqualTo(before), "The bonus shouldn't last into the next battle");

        static float[] NumbersOf(BaseUnit hero) => [hero.minDamage, hero.maxDamage, hero.minRangedDamage, hero.maxRangedDamage];
    }

    [Test]
    public void His_door_cleanses_and_shields_all_near_him_by_his_armour_at_the_first_time([Values(0, 1, 2)] int skin)
    {
        BeginAt(East, HeroType.Daena);
        var graldur = Bring<Graldur>(Beside(East, 1), skin: skin);
        var door = Teach<GraldurSkill1>(graldur, Door, "5,2,2,30,50");
        Assert.That((door.IsReady, door.CooldownLeft), Is.EqualTo((false, 5f)));
        graldur.armor = 40;
        StunEffect.Put(Hero, 10);

        Shut();
        Assert.That((graldur.SheildPoint, Hero.SheildPoint), Is.EqualTo((50f, 50f)));
        Assert.That(Hero.isStun, Is.False);
        Assert.That(((GraldurSheildEffect)Hero.GetEffect(GRALDUR_BUFF_SHIELD)!).skins.Node.Children[skin].Active);
        StunEffect.Put(Hero, 1);
        Assert.That(Hero.isStun, Is.False, "The shield should keep off a new stun");

        Player.Step(2);
        Assert.That((graldur.SheildPoint, Hero.SheildPoint), Is.EqualTo((0f, 0f)));
        graldur.armor = 400;
        Hero.Node.WorldPosition = West;
        Shut();
        Assert.That((graldur.SheildPoint, Hero.SheildPoint), Is.EqualTo((50f, 0f)));

        void Shut()
        {
            door.PlaySkill();
            Player.Step(.9f);
        }
    }

    [Test]
    public void He_returns_with_more_health_each_time()
    {
        Begin();
        var graldur = Bring<Graldur>(Bend);
        Teach<GraldurSkill2>(graldur, Repair, "300,.5,100");
        var before = graldur.maxHealth;

        for (var fall = 1; fall <= 2; fall++)
        {
            Kill(graldur);
            graldur.Revive();
            Assert.That((graldur.maxHealth, graldur.health), Is.EqualTo((before + 100 * fall, before + 100 * fall)), $"fall {fall}");
        }
    }

    [TestCase(100, true)]
    [TestCase(0, false)]
    public void After_three_hits_he_strikes_all_around_him_in_place_of_a_blow(int stunChance, bool areStunned)
    {
        Begin();
        var graldur = Bring<Graldur>(Bend);
        var toll = Teach<GraldurSkill3>(graldur, Toll, $"3,20,10,{stunChance},5");
        Hit();
        Hit();
        Assert.That(toll.CheckCondition(), Is.False);
        Hit();
        Assert.That(toll.CheckCondition());
        var opponent = Post(Beside(Bend, .7f));
        var other = Post(Beside(Bend, .7f) + new Vector3(0, .6f, 0));
        var far = Post(Beside(Bend, 4));

        StepUntil(() => other.HealthPercent < 1, atMost: 3);

        Assert.That(new[] { opponent, other, far }.Select(it => it.maxHealth - it.health), Is.EqualTo([20 + graldur.maxHealth * .1f, 20 + graldur.maxHealth * .1f, 0]).Within(.01));
        Assert.That((opponent.isStun, other.isStun), Is.EqualTo((areStunned, areStunned)));
        Assert.That(toll.CheckCondition(), Is.False);

        void Hit() => graldur.EventGetAttacked(1, DamageType.DIRECT, AttackType.MELEE, null, graldur);
    }

    [TestCase(Midwinter, 3.5f, true)]
    [TestCase(Midwinter, 3.49f, false)]
    [TestCase(1, 5, false)]
    public void In_midwinter_he_takes_the_sledge_for_long_ways(int skin, float distance, bool rides)
    {
        Begin();
        var graldur = Bring<Graldur>(East, skin: skin);

        graldur.HandleOnSelectPosition(Beside(East, distance));
        Player.Step(.5f);
        var from = graldur.Position;
        Player.Step(.4f);

        Assert.That(ClipOf(graldur), Is.EqualTo(rides ? "run_xmas" : "run"));
        Assert.That(Apart(graldur.Position, from), Is.EqualTo((rides ? graldur.moveSpeedFast : graldur.moveSpeed) * .4f).Within(.05));
        StepUntil(() => !graldur.movementModule.IsMove, atMost: 5);
        Player.Step(.6f);
        Assert.That(ClipOf(graldur), Is.EqualTo("idle"));
    }

    [Test]
    public void Sent_to_a_near_place_on_his_way_he_rides_there_at_a_walk()
    {
        Begin();
        var graldur = Bring<Graldur>(East, skin: Midwinter);
        graldur.HandleOnSelectPosition(Beside(East, 5));
        Player.Step(.8f);

        graldur.HandleOnSelectPosition(Beside(graldur.Position, 2));
        var from = graldur.Position;
        Player.Step(.4f);

        Assert.That((ClipOf(graldur), Apart(graldur.Position, from) / .4f), Is.EqualTo(("run_xmas", graldur.moveSpeed)).Within(.1));
    }

    [Test]
    public void He_casts_only_once_he_has_got_off()
    {
        Begin();
        var graldur = Bring<Graldur>(East, skin: Midwinter);
        var at = World.Clock.Now + graldur.skillModule.SecondsToBlow(Beside(East, 5));
        graldur.Skill(Beside(East, 5));

        StepUntil(() => !graldur.movementModule.IsMove, atMost: 5);
        Assert.That((ClipOf(graldur), graldur.skillModule.GetSkillCurrent()!.IsReady), Is.EqualTo(("tranform_end", true)));
        StepUntil(() => graldur.myState == StateUnit.SKILL, atMost: .6f);
        Assert.That(graldur.skillModule.GetSkillCurrent()!.LandsAt, Is.EqualTo(at).Within(.1));
    }

    [TestCase("is sent elsewhere", "run_xmas")]
    [TestCase("is stunned", "stun")]
    [TestCase("falls", "die")]
    [TestCase("is called off", "idle")]
    public void However_his_ride_ends_no_sledge_is_left_under_him(string how, string clip)
    {
        Begin();
        var graldur = Bring<Graldur>(East, skin: Midwinter);
        graldur.Skill(Beside(East, 6));
        Player.Step(1);

        switch (how)
        {
            case "is sent elsewhere": graldur.HandleOnSelectPosition(Beside(East, -1)); break;
            case "is stunned": StunEffect.Put(graldur, 2); break;
            case "falls": Kill(graldur); break;
            default: graldur.CancelSkill(); break;
        }
        Player.Step(.7f);
        Assert.That(ClipOf(graldur), Is.EqualTo(clip));

        StepUntil(() => !graldur.isDead && !graldur.isStun && !graldur.movementModule.IsMove && !graldur.movementModule.CheckCanMoveBack(), atMost: graldur.timeRevive + 10);
        Player.Step(3);
        graldur.HandleOnSelectPosition(Beside(graldur.Position, 1));
        Player.Step(.1f);
        Assert.That((ClipOf(graldur), graldur.movementModule.Pace), Is.EqualTo(("run", 1f)));
    }

    static string? ClipOf(BaseHero hero) => hero.myAnimSkeleton!.Now()?.Clip;
}
