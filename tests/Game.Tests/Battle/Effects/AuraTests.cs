namespace Lampway.Tests;

/// <summary>Tests auras of towers. Strength 1, 2 or 3 adds as many tenths, so a tower that deals 10 shows by 11, 12 or 13 which one it has.</summary>
public class AuraTests : EffectTest
{
    static readonly int[][] Orders = [[1, 2, 3], [1, 3, 2], [2, 1, 3], [2, 3, 1], [3, 1, 2], [3, 2, 1]];

    [TestCase("321", 12, 11)]
    [TestCase("312", 12, 12)]
    [TestCase("231", 13, 11)]
    [TestCase("213", 13, 13)]
    [TestCase("132", 13, 12)]
    [TestCase("123", 13, 13)]
    public void Of_three_halos_the_strongest_that_is_left_holds_however_they_came(string ending, float afterOne, float afterTwo)
    {
        foreach (var order in Orders)
        {
            var tower = Unit<BaseTower>();
            var halos = order.ToDictionary(strength => strength, strength => Halo(tower, strength));
            List<float> damage = [tower.minDamage];

            foreach (var digit in ending)
            {
                halos[digit - '0'].DestroyAura();
                Tick();
                damage.Add(tower.minDamage);
            }

            var came = $"They came as {string.Concat(order)}";
            Assert.That(damage, Is.EqualTo([13, afterOne, afterTwo, 10]).Within(Hair), came);
            Assert.That(tower.attackSpeed, Is.EqualTo(1), came);
            Assert.That(tower.myEffects, Is.Empty, came);
            Assert.That(tower.OnEffectRemoved.IsEmpty, came);
            tower.Node.Destroy();
            Pass(0.2f);
        }
    }

    [Test]
    public void A_halo_hastens_the_towers_in_its_range_and_nobody_else()
    {
        var near = Unit<BaseTower>(it => it.maxAttackSpeed = 1.2f);
        var far = Unit<BaseTower>();
        var soldier = Unit<Soldier>();
        near.Node.Position = new(1.9f, 0, 0);
        far.Node.Position = new(2.2f, 0, 0);

        Halo(soldier, 2);

        Assert.That((near.attackSpeed, near.maxDamage), Is.EqualTo((1f, 24f)).Within(Hair));
        Assert.That(far.myEffects.Concat(soldier.myEffects), Is.Empty);
    }

    [Test]
    public void Of_two_equal_halos_the_older_holds_until_the_tower_is_out_of_it()
    {
        var tower = Unit<BaseTower>();
        var older = Halo(tower, 1);
        var newer = Halo(tower, 1);
        Assert.That(tower.GetEffects<BaseAuraInstance>().Single().myAura, Is.SameAs(older));

        older.Node.Position = new(9, 0, 0);
        Tick();

        Assert.That(tower.GetEffects<BaseAuraInstance>().Single().myAura, Is.SameAs(newer));
    }

    [Test]
    public void Halos_that_end_together_leave_nothing_and_each_goes_back_once()
    {
        var tower = Unit<BaseTower>();
        BaseAura[] halos = [Halo(tower, 3), Halo(tower, 2), Halo(tower, 1)];

        halos[0].DestroyAura();
        halos[1].PushAura();
        halos[1].DestroyAura();
        halos[2].DestroyAura();
        Pass(0.2f);
        Assert.That(tower.minDamage, Is.EqualTo(10));
        Assert.That(AuraSpawner.Instance.Count, Is.Zero);
        Assert.That(EffectSpawner.Instance.Count, Is.Zero);

        Assert.That(new[] { Halo(tower, 1), Halo(tower, 1), Halo(tower, 2), Halo(tower, 1) }, Is.Unique);
        Pass(1);
        Assert.That(tower.minDamage, Is.EqualTo(12).Within(Hair));
    }

    [TestCase(0)]
    [TestCase(5)]
    public void A_tower_that_is_sold_and_built_again_gets_the_strongest_halo_once(int ticksBetween)
    {
        var tower = Unit<BaseTower>();
        Halo(tower, 1);
        var strong = Halo(tower, 2);

        tower.Node.Active = false;
        Tick(ticksBetween);
        tower.Node.Active = true;
        tower.Init();
        Tick(2);
        Assert.That(tower.minDamage, Is.EqualTo(12).Within(Hair));

        strong.DestroyAura();
        Tick();
        Assert.That(tower.minDamage, Is.EqualTo(11).Within(Hair));
    }

    [Test]
    public void A_tower_that_leaves_two_halos_takes_nothing_along()
    {
        var tower = Unit<BaseTower>();
        Halo(tower, 1);
        Halo(tower, 2);

        tower.OnSell();

        Assert.That((tower.minDamage, tower.myEffects.Count), Is.EqualTo((10f, 0)));
    }

    CelestialGuardianAura Halo(BaseUnit owner, int strength)
    {
        var halo = AuraSpawner.Take<CelestialGuardianAura>(0);
        halo.Node.WorldPosition = owner.Position;
        halo.Init(owner, range: 2, strength, atkBonus: strength / 10f, atkSpdBonus: strength / 10f);
        Tick();
        return halo;
    }
}
