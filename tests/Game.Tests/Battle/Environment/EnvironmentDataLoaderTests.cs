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
        Assert.That((poison.ReduceMoveSpeedPercent, poison.ReduceAttackSpeedPercent, bleed.ReduceAttackPercent), Is.EqualTo((0.4f, 0.1f, 0.25f)));
        Assert.That((cone.Damage, cone.DamageType, cone.StunTime, cone.Region, cone.Cooldown), Is.EqualTo((100f, DamageType.MAGIC, 0f, 2f, 30f)));
    }
}
