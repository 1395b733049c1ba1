using static Lampway.StatValueType;

namespace Lampway.Tests;

public class RuneTruthTests : GameTest
{
    /// <summary>Gives Lucius stats that are far from all limits, so that every rune has its full effect.</summary>
    protected override ContentFiles Files => base.Files.With(("design/heroes/lucius_base.csv", """
        id,health,move_speed,move_speed_fast,attack_speed,armor,resistance,min_damage,max_damage,min_ranged_damage,max_ranged_damage,attack_range,crit_chance,crit_damage,regent_rate,damage_type,ranged_damage_type,time_revive,time_cooldown_regent_rate,detect_range
        0,260,1.8,2.8,1,12,6,14,20,12,18,3.3,5,50,9,PHYSICS,PHYSICS,60,4,1.2
        """));

    [SetUp]
    public void Begin() => StartServices();

    [Test]
    public void A_hero_fights_with_what_the_screens_say_of_four_runes_and_their_sets([Range(0, (int)RuneType.Cooldown)] int kind)
    {
        var hero = BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, (int)HeroType.Lucius)!;
        var before = TotalWith([]);
        var own = hero[CacheType.Base];
        List<RuneItem> runes = [.. Enumerable.Repeat(new RuneItem((RuneType)kind, star: 5, level: 20), 4)];
        var after = TotalWith(runes);

        var said = HeroRuneSetStats.GetRuneStatsChange([], runes).Concat(HeroRuneSetStats.GetRuneSetStatsChange([], runes)).ToLookup(stat => stat.type);
        Assert.That(said, Has.Count.GreaterThan(2));
        foreach (var stat in said)
            Assert.That(Gained(stat.Key), Is.EqualTo(stat.Sum(bonus => Amount(bonus))).Within(.0005f), $"{stat.Key}");

        BaseHeroCacheData TotalWith(List<RuneItem> worn)
        {
            hero.UpdateCacheData(levelHero: 10, levelUpgrade: 0, levelUpgradeStarPurple: 0, worn);
            return hero.Total;
        }

        // For these stats, a percentage refers to the hero's own value. All others are percentages themselves.
        float Amount(StatValueItem bonus) => bonus.value * (!bonus.isRatio ? 1 : bonus.type switch
        {
            HP => own.Health,
            HP_REGEN => own.HpRegen,
            DEFENSE => own.Armor,
            RESISTANCE => own.Resistance,
            _ => 1,
        });

        float Gained(StatValueType stat) => stat switch
        {
            ATTACK_DAMAGE => (after.MaxDamage - before.MaxDamage) / own.MaxDamage,
            ATTACK_SPEED => before.AttackSpeed / after.AttackSpeed - 1,
            HP => after.Health - before.Health,
            HP_REGEN => after.HpRegen - before.HpRegen,
            DEFENSE => after.Armor - before.Armor,
            RESISTANCE => after.Resistance - before.Resistance,
            CRIT_RATE => after.CritChance - before.CritChance,
            CRIT_DAMAGE => after.CritDamage - before.CritDamage,
            LIFE_STEAL => after.LifeSteal - before.LifeSteal,
            SKILL_COOLDOWN => after.CooldownReductionPercent - before.CooldownReductionPercent,
            _ => before.RespawnTime - after.RespawnTime,
        };
    }
}
