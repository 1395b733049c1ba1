using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class ControlEffectTests : EffectTest
{
    [TestCase(STUN, SLEEP)]
    [TestCase(FROZEN, STUN)]
    [TestCase(ROPE, SOUL_BIND)]
    [TestCase(ROOTING_EFFECT, GOLEM_BRANCH_2_SKILL_1_ROOT)]
    public void Of_two_holds_the_last_to_end_lets_go(int one, int other)
    {
        foreach (var (first, second) in new[] { (1, 2), (2, 1) })
        {
            var enemy = Enemy();
            Put(one, enemy, first);
            Put(other, enemy, second);

            Pass(1.9f);
            Assert.That((enemy.isStun, enemy.isRooting), Is.EqualTo((one != ROOTING_EFFECT, one == ROOTING_EFFECT)));
            Pass(0.1f);
            Assert.That(enemy.isStun, Is.False);
            Assert.That(enemy.isRooting, Is.False);
        }
    }

    [TestCase(30, 0.7f, 0.7f)]
    [TestCase(100, 0, 1)]
    [TestCase(150, 0.5f, 0.5f)]
    public void A_slow_takes_from_walk_and_clips(float percent, float walk, float clips)
    {
        var enemy = Enemy();

        Slow(enemy, percent);
        Assert.That(WalkAndClipsOf(enemy), Is.EqualTo((walk, clips)).Within(Hair));

        Pass(4);
        Assert.That(WalkAndClipsOf(enemy), Is.EqualTo((1f, 1f)));
    }

    [TestCase(1, 2, 0.9f, 0.8f)]
    [TestCase(2, 1, 0.5f, 0.5f)]
    public void Two_slows_multiply_and_each_gives_back_what_it_took(float halfSeconds, float fifthSeconds, float walk, float clips)
    {
        var enemy = Enemy();
        Slow(enemy, 50, halfSeconds);
        Slow(enemy, 20, fifthSeconds, SLOW_GLACIA);
        Assert.That(WalkAndClipsOf(enemy), Is.EqualTo((0.4f, 0.4f)).Within(Hair));

        Pass(1);
        Assert.That(WalkAndClipsOf(enemy), Is.EqualTo((walk, clips)).Within(Hair));
        Pass(1);
        Assert.That(WalkAndClipsOf(enemy), Is.EqualTo((1f, 1f)));
    }

    [TestCase(true, 3, 0.5f)]
    [TestCase(true, 1, 1)]
    [TestCase(false, 3, 1)]   // a slow has no effect on a frozen unit
    public void Ice_stops_all_clips_and_leaves_them_to_the_slow_that_is_still_there(bool isSlowFirst, float slowSeconds, float thawedPace)
    {
        var enemy = Enemy();
        if (isSlowFirst)
            Slow(enemy, 50, slowSeconds);
        Take<FrozenEffect>(FROZEN).Init(enemy, 2);
        if (!isSlowFirst)
            Slow(enemy, 50, slowSeconds);

        Pass(1.5f);
        Assert.That(enemy.GetAnimationSpeed(), Is.Zero);
        Pass(0.5f);
        Assert.That(WalkAndClipsOf(enemy), Is.EqualTo((thawedPace, thawedPace)));
        Pass(1);
        Assert.That(WalkAndClipsOf(enemy), Is.EqualTo((1f, 1f)));
    }

    [TestCase(2, 1, true, Runtime.Look.Ice)]
    [TestCase(1, 2, true, Runtime.Look.Normal)]
    [TestCase(2, 1, false, Runtime.Look.Ice)]
    [TestCase(1, 2, false, Runtime.Look.Ice)]
    public void A_chilled_and_frozen_unit_has_its_own_colour_again_in_the_end(float chillSeconds, float iceSeconds, bool isChilledFirst, Look between)
    {
        var enemy = Enemy();
        if (isChilledFirst)
            Take<IceSlowEffect>(ICE_SLOW).Init(enemy, chillSeconds);
        Take<FrozenEffect>(FROZEN).Init(enemy, iceSeconds);
        if (!isChilledFirst)
            Take<IceSlowEffect>(ICE_SLOW).Init(enemy, chillSeconds);

        Pass(1);
        Assert.That(enemy.Look, Is.EqualTo(between));
        Pass(1);
        Assert.That(enemy.Look, Is.EqualTo(Runtime.Look.Normal));
    }

    [Test]
    public void Ice_breaks_a_step_after_the_kill_and_does_not_colour_a_tower()
    {
        var enemy = Enemy();
        var tower = Unit<BaseTower>();
        var ice = Put(FROZEN, enemy, 4);
        var towers = Put<FrozenEffect>(FROZEN, tower, 4);

        Kill(enemy);
        Assert.That((ice.IsRunning, enemy.Look), Is.EqualTo((true, Runtime.Look.Ice)));
        Tick();

        Assert.That((ice.IsRunning, enemy.Look, enemy.GetAnimationSpeed()), Is.EqualTo((false, Runtime.Look.Normal, 1f)));
        Assert.That(tower.isStun);
        Assert.That(tower.Look, Is.EqualTo(Runtime.Look.Normal));
        Assert.That(towers.towerIce.Active);
        Assert.That(towers.unitIce.Active, Is.False);
    }

    [TestCase(0.5f, 0.1f)]   // the rope checks its holder every fifth of a second
    [TestCase(1.9f, 0.2f)]   // too late to break the rope early
    public void A_rope_breaks_when_its_holder_is_stunned(float stunnedAt, float secondsMore)
    {
        var hero = Unit<BaseHero>();
        var holder = Enemy();
        var hidden = 0;
        var rope = Put<RopeEffect>(ROPE, hero, 2.1f, it => it.SetData(2.1f, default, false, hero, holder, 1, _ => hidden++));
        Pass(stunnedAt);

        StunEffect.Put(holder, 4);

        Assert.That(SecondsLeft(rope), Is.EqualTo(secondsMore));
        Assert.That(hidden, Is.EqualTo(1));
        Assert.That(hero.isStun, Is.False);
    }

    [Test]
    public void Silence_takes_the_aim_from_the_player_and_ends_with_its_time()
    {
        var button = new AimedButton();
        var hero = Unit<BaseHero>(it => it.skillModule.btnSkillUI = button);

        Take<SilentEffect>(SILENT).Init(2, hero);
        Assert.That((hero.isSilent, button.CheckIsSelect()), Is.EqualTo((true, false)));

        Pass(2);
        Assert.That(hero.isSilent, Is.False);
    }

    [TestCase("stays", 2)]
    [TestCase("moves", 0)]
    [TestCase("falls", 0)]
    [TestCase("taunts again", 2.5f)]
    public void A_taunted_enemy_walks_up_and_fights_until_its_time_is_over_or_the_hero(string deed, float secondsMore)
    {
        var enemy = Enemy();
        var hero = Unit<BaseHero>();
        var taunt = Taunt(enemy, hero);
        Pass(0.4f);
        Assert.That((enemy.isTaunt, enemy.target), Is.EqualTo((true, (BaseUnit?)null)));
        Pass(0.1f);
        Assert.That(enemy.target, Is.SameAs(hero));

        switch (deed)
        {
            case "moves": hero.OnHeroMove.Raise(Vector3.One); break;
            case "falls": Kill(hero); break;
            case "taunts again": taunt = Taunt(enemy, hero); break;
        }

        Assert.That((SecondsLeft(taunt), enemy.isTaunt, enemy.target), Is.EqualTo((secondsMore, false, (BaseUnit?)null)));
        Assert.That(hero.OnHeroMove.IsEmpty);
    }

    [Test]
    public void A_taunted_enemy_whom_its_hero_lets_go_walks_on_but_not_while_it_is_being_pulled()
    {
        var enemy = Enemy();
        var hero = Unit<BaseHero>();
        Taunt(enemy, hero);
        enemy.OnCancelCombat();
        Pass(0.5f);
        Assert.That((enemy.target, enemy.IsMove()), Is.EqualTo(((BaseUnit?)hero, false)));

        enemy.OnCancelCombat();
        Assert.That((enemy.target, enemy.IsMove()), Is.EqualTo(((BaseUnit?)null, true)));
    }

    [Test]
    public void Who_fought_the_taunting_hero_anyway_goes_on_fighting_afterwards()
    {
        var enemy = Enemy();
        var hero = Unit<BaseHero>();
        enemy.target = hero;

        Assert.That((SecondsLeft(Taunt(enemy, hero)), enemy.target), Is.EqualTo((2.5f, hero)));
    }

    static (float Walk, float Clips) WalkAndClipsOf(BaseUnit unit) => (unit.moveSpeed, unit.GetAnimationSpeed());

    static TauntEffect Taunt(BaseEnemy enemy, BaseHero hero) =>
        Put<TauntEffect>(EffectIdConstants.TauntEffect, enemy, 0, it => it.SetDataTaunt(2, timeMove: 0.5f, default, enemy, hero));

    sealed class AimedButton : ISkillButton
    {
        bool _isAimed = true;

        public bool CheckIsSelect() => _isAimed;
        public void CancelSkill() => _isAimed = false;
        public void SetCanSkill(bool canSkill) { }
        public void CompleteSkill() { }
        public void UpdateTimeCooldownRemain(float cooldown, float fillAmount) { }
        public void UpdateLock() { }
        public void UpdateDead(float time) { }
    }
}
