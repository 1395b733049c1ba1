/*
 * Checks two effects that depend on a limit: armour shreds that stack up to a maximum, and a mark
 * that does harm only if its wearer dies in time.
 */
using static Lampway.EffectIdConstants;

namespace Lampway.Tests;

public class ShredTests : EffectTest
{
    /// <summary>
    /// Four shreds of 5 are tried. With a limit of 3 they take 15 from both stats, so 30 and 20
    /// become 15 and 5.
    /// </summary>
    [TestCase(3, 15, 5)]
    [TestCase(1, 25, 15)]
    public void Shreds_add_up_to_their_limit_and_are_all_given_back(int maxStack, float armor, float resistance)
    {
        var enemy = Unit<BaseEnemy>(it =>
        {
            it.maxArmor = 30;
            it.maxResistance = 20;
        });
        for (var i = 0; i < 4; i++)
            Take<ArmorReduceEffect>(ARMOR_SHRED).Init(enemy, armorReduce: 5, maxStack, duration: 2);
        Assert.That((enemy.armor, enemy.resistance), Is.EqualTo((armor, resistance)));
        Assert.That(enemy.myEffects, Has.Count.EqualTo(1));

        Pass(2.1f);
        Assert.That((enemy.armor, enemy.resistance), Is.EqualTo((30f, 20f)));
    }

    /// <summary>
    /// The mark lasts 2 seconds, so a death after 1 costs the neighbour 20 health and a death after
    /// 3 costs nothing.
    /// </summary>
    [TestCase(1, 80)]
    [TestCase(3, 100)]
    public void Whoever_dies_with_a_magic_mark_on_him_hurts_those_around(float diesAfter, float health)
    {
        var marked = Enemy();
        var near = Enemy();
        var far = Enemy();
        far.Node.Position = new Vector3(5, 0, 0);
        Put<MagicMarkEffect>(MAGIC_MARK, marked, 2, it => it.SetData(20, 1, 2, 1, DamageType.MAGIC, AttackType.AOE, null, marked));
        Pass(diesAfter);
        Assert.That(near.health, Is.EqualTo(100));

        Kill(marked);
        Pass(.5f);

        Assert.That((near.health, far.health), Is.EqualTo((health, 100f)));
    }
}
