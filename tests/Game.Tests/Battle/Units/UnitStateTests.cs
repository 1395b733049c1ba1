/*
 * Checks the states of a battle unit that end by themselves, are counted or must not outlive it,
 * such as immortality, a stun bonus, hiding, immunity and effects, and also its targets, selection
 * and attack listeners. The tests build units with the inherited helpers, change them through
 * their public calls and move the game on by Tick or Player.Step. Where a duration matters,
 * SecondsWhile counts the ticks for which a condition holds, so results are compared with a small
 * tolerance. Several tests overlap two timers, because the end of the older one must not touch the
 * newer state.
 */
namespace Lampway.Tests;

public class UnitStateTests : UnitTest
{
    [Test]
    public void A_unit_begins_anew_with_nothing_of_its_last_life()
    {
        var unit = Unit<Sleeper>();
        List<bool> silences = [];
        unit.SetDamageBonusStuningPercentTime(.5f, 1);
        unit.enemyInSight.Add(Unit<BaseEnemy>());
        Kill(unit);
        unit.SetImportal(1f);
        unit.isStun = true;
        unit.isSilent = true;
        unit.canAttack = false;
        unit.SheildPoint = 30;
        unit.armor = 7;
        // Zeroed here so that the 1 expected below comes from Init alone, whatever happened when
        // the unit was created.
        unit.Wakings = 0;
        // Attached after isSilent was set, so the list records only what Init itself raises: a
        // single false.
        unit.onSilent += silences.Add;

        unit.Init();

        Assert.That(unit.isDead, Is.False);
        Assert.That(unit.isStun, Is.False);
        Assert.That(unit.isSilent, Is.False);
        Assert.That(unit.isImportal, Is.False);
        Assert.That(unit.canAttack);
        Assert.That(unit.health, Is.EqualTo(100));
        Assert.That(unit.SheildPoint, Is.Zero);
        Assert.That(unit.armor, Is.Zero);
        Assert.That(unit.enemyInSight, Is.Empty);
        Assert.That(unit.Wakings, Is.EqualTo(1));
        Assert.That(silences, Is.EqualTo([false]));

        // Timers of the old life must not affect the new one.
        unit.SetImportal(true);
        // Two seconds outlast both one-second timers begun before Init. A leftover one could
        // switch the new immortality off or move the bonus away from 0.
        Player.Step(2);
        Assert.That((unit.isImportal, unit.damageBonusStuningPercent), Is.EqualTo((true, 0)));
    }

    /// <summary>
    /// The second grant comes after half a second. With (1, 3) the first timer, if still alive,
    /// would end the new grant after .5 s; with (5, 1) keeping the longer grant would give 4.5 s
    /// instead of 1.
    /// </summary>
    [TestCase(1, 3)]
    [TestCase(5, 1)]
    public void A_later_immortality_lasts_its_own_time(float first, float second)
    {
        var unit = Unit<BaseHero>();
        unit.SetImportal(first);
        Player.Step(.5f);

        unit.SetImportal(second);

        Assert.That(SecondsWhile(() => unit.isImportal), Is.EqualTo(second).Within(.04));
    }

    [Test]
    public void An_immortality_granted_in_the_tick_in_which_the_last_one_ends_holds()
    {
        var friend = Unit<BaseHero>();
        var unit = Unit<BaseHero>();
        // Scheduled before the unit's own timer starts and for the same second, so both fall due
        // in one tick. The new grant must survive the old one's end: 1 + 2 = 3 seconds.
        InvokeProxy.Iinvoke.Invoke(friend, () => unit.SetImportal(2f), 1);
        unit.SetImportal(1f);

        Assert.That(SecondsWhile(() => unit.isImportal), Is.EqualTo(3).Within(.04));
    }

    /// <summary>
    /// Is.Positive demands at least one tick of immortality even for 0 seconds, while the tolerance
    /// keeps that below .04 s.
    /// </summary>
    [TestCase(0)]
    [TestCase(1)]
    public void A_timed_immortality_ends_even_if_the_unit_drops_its_plans(float seconds)
    {
        var unit = Unit<BaseHero>();
        unit.SetImportal(seconds);

        InvokeProxy.Iinvoke.CancelInvoke(unit);

        Assert.That(SecondsWhile(() => unit.isImportal), Is.Positive.And.EqualTo(seconds).Within(.04));
    }

    [Test]
    public void Renewing_an_immortality_makes_no_garbage()
    {
        var unit = Unit<BaseHero>();

        Assert.That(GarbageOf(() =>
        {
            unit.SetImportal(1f);
            // Renews the running grant for a single frame, so that the three ticks also bring its
            // end into the measured stretch.
            unit.SetImportal(Frame);
            Tick(3);
        }), Is.Zero);
    }

    [Test]
    public void A_stun_bonus_replaces_the_last_grant_and_leaves_the_units_own()
    {
        var unit = Unit<BaseEnemy>();
        unit.damageBonusStuningPercent = .125f;
        unit.SetDamageBonusStuningPercentTime(.5f, 4);
        Player.Step(2);

        unit.SetDamageBonusStuningPercentTime(.25f, 4);

        // Own .125 plus the new .25 makes .375; had the first grant stayed, the sum would be .875.
        // These fractions are exact in binary, so == is reliable here.
        Assert.That(SecondsWhile(() => unit.damageBonusStuningPercent == .375f), Is.EqualTo(4).Within(.04));
        Assert.That(unit.damageBonusStuningPercent, Is.EqualTo(.125f));
    }

    /// <summary>
    /// The second hiding starts after one second. In (2, 3) the first would end one second later,
    /// too early; in (5, 1) it would still have four seconds to go, too late.
    /// </summary>
    [TestCase(2, 3)]
    [TestCase(5, 1)]
    public void Hidden_twice_it_is_back_on_its_layer_after_the_later_time(float first, float second)
    {
        var unit = Unit<BaseEnemy>();
        unit.SetUnitDeteckAttack(first);
        Player.Step(1);

        unit.SetUnitDeteckAttack(second);

        Assert.That(SecondsWhile(() => unit.Node.Layer == LayerConstants.DEFAULT), Is.EqualTo(second).Within(.04));
        Assert.That(unit.Node.Layer, Is.EqualTo(LayerConstants.ENEMY));
    }

    [Test]
    public void Shown_before_its_time_it_is_not_shown_again()
    {
        var unit = Unit<Soldier>();
        unit.SetUnitDeteckAttack(3);
        Player.Step(1);

        unit.SetUnitDeteckAttackImmediately();
        Assert.That(unit.Node.Layer, Is.EqualTo(LayerConstants.ALLY));

        // Hides the unit again, this time without a duration. The first timer had two seconds
        // left, so if it were still alive, it would put the unit back on ALLY within the next
        // three.
        unit.SetUnitDetectAttack(false);
        Player.Step(3);
        Assert.That(unit.Node.Layer, Is.EqualTo(LayerConstants.DEFAULT));
    }

    [Test]
    public void Immunity_refuses_debuffs_until_it_is_removed_as_often_as_it_was_given()
    {
        var unit = Unit<BaseHero>();
        unit.Immune();
        unit.Immune();
        unit.RemoveImmune();

        Put(EffectIdConstants.STUN, unit);
        Put(EffectIdConstants.IMMORTAL, unit);
        Assert.That((unit.isStun, unit.isImportal), Is.EqualTo((false, true)));

        // Two grants and one removal left one grant, which refused the stun but let the
        // immortality through. This removal takes the last one.
        unit.RemoveImmune();
        Put(EffectIdConstants.STUN, unit);
        Assert.That(unit.isStun);
    }

    [TestCase("all", new int[0])]
    [TestCase("debuffs", new[] { EffectIdConstants.IMMORTAL })]
    [TestCase("debuffs but the slow", new[] { EffectIdConstants.SLOW, EffectIdConstants.IMMORTAL })]
    [TestCase("stuns", new[] { EffectIdConstants.SLOW, EffectIdConstants.IMMORTAL })]
    [TestCase("slows", new[] { EffectIdConstants.STUN, EffectIdConstants.IMMORTAL })]
    public void Removing_effects_leaves_the_others(string which, int[] left)
    {
        var unit = Unit<BaseEnemy>();
        foreach (var id in new[] { EffectIdConstants.STUN, EffectIdConstants.SLOW, EffectIdConstants.IMMORTAL })
            Put(id, unit);

        switch (which)
        {
            case "all": unit.RemoveAllEffect(); break;
            case "debuffs": unit.RemoveAllEffectDebuff(); break;
            // The id has opposite meanings in two of these calls: here SLOW is the debuff that is
            // spared, in RemoveAllEffect below it is the one that goes.
            case "debuffs but the slow": unit.RemoveAllEffectDebuff(EffectIdConstants.SLOW); break;
            case "stuns": unit.RemoveEffect(EFFECT_TYPE.STUN); break;
            default: unit.RemoveAllEffect(EffectIdConstants.SLOW); break;
        }

        Assert.That(unit.myEffects.Select(effect => effect.id), Is.EqualTo(left));
    }

    /// <summary>
    /// In sight and alive are 0, 1 and 3. From target 1, index 0 is the target itself, 1 the next
    /// living enemy, 3, and 2 runs past the end and falls back to the target. A dead target, 2, is
    /// skipped in favour of 3, and target 4, which is not in sight, is returned as it is.
    /// </summary>
    [TestCase(1, 0, 1)]
    [TestCase(1, 1, 3)]
    [TestCase(1, 2, 1)]
    [TestCase(2, 0, 3)]
    [TestCase(4, 1, 4)]
    public void Further_targets_are_the_living_in_sight_after_the_target(int target, int index, int found)
    {
        var unit = Unit<BaseTower>();
        var enemies = Enumerable.Range(0, 5).Select(_ => Unit<BaseEnemy>()).ToList();
        unit.enemyInSight.AddRange(enemies[..4]);
        unit.target = enemies[target];
        Kill(enemies[2]);

        Assert.That(unit.FindEnemyDectected(index), Is.SameAs(enemies[found]));
    }

    [TestCase(false, false, true)]
    [TestCase(true, false, false)]
    [TestCase(false, true, false)]
    public void Only_the_living_are_selected_and_none_on_a_locked_screen(bool isDead, bool isLock, bool isSelected)
    {
        var unit = Unit<BaseEnemy>();
        BaseUnit? selected = null;
        EventManager.SelectUnit += it => selected = it;
        unit.isDead = isDead;
        UIManager.Instance.isLock = isLock;

        unit.SelectUnit();

        Assert.That(selected, Is.SameAs(isSelected ? unit : null));
        Assert.That(UIManager.Instance.myUIState, Is.EqualTo(isSelected ? UI_STATE.SELECT : UI_STATE.FREE));
    }

    [Test]
    public void A_listener_hears_every_attack_once_and_the_last_waiting_skill_takes_one_attack()
    {
        var unit = Unit<BaseTower>();
        var heard = "";
        Action listener = () => heard += "attack ";
        unit.RegisterListenStartAttackEvent(listener);
        unit.RegisterListenStartAttackEvent(listener);
        unit.RegisterListenStartAttackSkillEvent(() => heard += "first ");
        unit.RegisterListenStartAttackSkillEvent(() => heard += "second ");
        // Registering null must not clear the waiting skill: "second", which replaced "first", is
        // still heard on the first attack and is used up by it.
        unit.RegisterListenStartAttackSkillEvent(null);

        for (var i = 0; i < 2; i++)
        {
            unit.HandleOnStartAttack();
            unit.HandleOnStartSkillAttack();
        }

        Assert.That(heard, Is.EqualTo("attack second attack "));
    }

    /// <summary>
    /// Returns how long the condition holds from now on, and 0 if it is already false. The limit of
    /// 600 ticks turns a state that never ends into a wrong number instead of an endless test.
    /// </summary>
    float SecondsWhile(Func<bool> holds)
    {
        var ticks = 0;
        for (; holds() && ticks < 600; ticks++)
            Tick();
        return ticks * Frame;
    }

    public class Sleeper : BaseUnit
    {
        public int Wakings { get; set; }

        public override void OnStunExpired() => Wakings++;
    }
}
