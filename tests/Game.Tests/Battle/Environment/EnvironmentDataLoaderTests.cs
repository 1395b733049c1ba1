namespace Lampway.Tests;

public class EnvironmentDataLoaderTests : DesignTest
{
    [Test]
    public void The_battle_finds_the_first_row_of_each_table_with_percents_as_fractions()
    {
        var loader = new Node("loader").Add<EnvironmentDataLoader>();
        loader.posionData = File("reduce_movespeed_percent,reduce_attackspeed_percent", "40,10", "99,99");
        loader.bleedData = File("reduce_attack_percent", "25");
        loader.pinealExplodeData = File("damage,damage_type,stun_time,region,cooldown", "100,MAGIC,0,2,30");

        loader.LoadData();

        var poison = Data.GetLocalData<PoisonAffectStatData>(LocalDataType.POISON_AFFECT_STAT_DATA, 0)!;
        var bleed = Data.GetLocalData<BleedAffectStatData>(LocalDataType.BLEED_AFFECT_STAT_DATA, 0)!;
        var cone = loader.PinealExplodeItem;
        Assert.That(poison.ReduceMoveSpeedPercent, Is.EqualTo(0.4f));
        Assert.That(poison.ReduceAttackSpeedPercent, Is.EqualTo(0.1f));
        Assert.That(bleed.ReduceAttackPercent, Is.EqualTo(0.25f));
        Assert.That(cone.Damage, Is.EqualTo(100));
        Assert.That(cone.DamageType, Is.EqualTo(DamageType.MAGIC));
        Assert.That(cone.StunTime, Is.Zero);
        Assert.That(cone.Region, Is.EqualTo(2));
        Assert.That(cone.Cooldown, Is.EqualTo(30));
    }
}
