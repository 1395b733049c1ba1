using static Lampway.StatValueType;

namespace Lampway.Tests;

public class RuneTruthTests : GameTest
{
    [SetUp]
    public void Begin() => StartServices();

    [Test]
    public void A_hero_fights_with_what_the_screens_say_of_four_runes_and_their_sets([Range(0, (int)RuneType.Cooldown)] int kind)
    {
        var hero = BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, (int)HeroType.Lucius)!;
        var (before, own) = (TotalWith([]), hero[CacheType.Base]);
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

        // Of these a percentage is meant of the hero's own; all others are percentages themselves.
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
