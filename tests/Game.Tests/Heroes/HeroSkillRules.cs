namespace Lampway.Tests;

/// <summary>Checks that every hero has all skills at five levels, with numbers that make sense in battle and a text that matches them.</summary>
[FindsWrongCell("design/heroes/skills/lucius_0", 2, "region", "")]
[FindsWrongCell("design/heroes/skills/azarish_2", 0, "hp_convert", "0")]
[FindsWrongCell("design/heroes/skills/zannia_0", 4, "hp_percent", "20")]
[FindsWrongCell("design/heroes/skills/gale_0", 4, "stun_time", "9")]
[FindsWrongCell("design/heroes/skills/lucius_3", 1, "armor_increase", "99")]
[FindsMissingRow("design/heroes/skills/elduin_3", 4)]
[FindsWrongTable("design/heroes/skills/elduin_3", "increase_crit_rate,range\n1,1", "range: nothing reads this column")]
public class HeroSkillRules : DesignRules
{
    const string Folder = "design/heroes/skills";
    const float LeastCooldownShare = 1 - StatsUtils.MAX_SKILL_COOLDOWN_REDUCTION_PERCENT;
    const float MostStunnedShare = 0.25f;

    // Asura's skills have their own list of columns, because their records would accept any.
    static readonly string[] ColumnsOfAsura = ["cooldown value region", "cooldown damage time region"];

    static readonly (string Columns, float Least, float Most)[] Limits =
    [
        ("cooldown", 5, 60),
        ("range region range_second", 0.1f, 6),   // a range of 0 would reach everywhere
        ("time duration slow_time stun_time burn_time reduce_time time_expire soul_time interval", 0.1f, 10),
        ("stack limit_number", 2, 50),
        ("arrow_number", 3, 3),
        ("skill_active_time", 2.5f, 10),          // a second blast within two seconds takes the targets of the first
        ("ratio enhance_percent trigger_rate stun_chance summon_per slow_percent health_ko_percent", 1, 75),
        ("hp_convert value_convert0 value_convert1 attack_per_attack_speed hp_per_lifesteal health_trigger", 1, 1000),   // numbers to divide by
    ];

    // Columns in percent of the victim's health. They must be low, because otherwise bosses would fall too fast.
    static readonly (string Skill, string Column)[] OfTheVictim =
    [
        ("lydia_3", "ignite_percent"), ("zannia_0", "hp_percent"), ("azarish_0", "hp_percent"), ("azarish_2", "hp_percent"),
        ("zizez_3", "health_percent"), ("melaena_0", "max_hp_percent"),
    ];

    // Effects that must end long before the skill is ready again: the largest part of the shortest cooldown that each may last.
    static readonly (string Skill, string Column, float Share)[] MustEnd =
    [
        ("asura_1", "time", MostStunnedShare), ("gale_0", "stun_time", MostStunnedShare),
        ("graldur_0", "stun_time", MostStunnedShare), ("melaena_0", "stun_time", MostStunnedShare),
        ("lydia_2", "time", 0.75f), ("graldur_1", "duration", 0.75f), ("azarish_2", "duration", 0.75f), ("melaena_1", "duration", 0.75f),
    ];

    // The text shows the first column, but the battle uses the second. So both must be equal.
    static readonly (string Skill, string Shown, string Real)[] Twins =
    [
        ("lucius_3", "resistance_increase", "armor_increase"), ("daena_2", "reduce_armor_percent", "reduce_resistance_percent"),
        ("lydia_3", "duration", "time"), ("gale_3", "damage_bonus", "damage"),
    ];

    public override void Check()
    {
        foreach (var hero in DataUtils.GetEnumValues<HeroType>())
        {
            for (var slot = 0; slot < (hero == HeroType.Asura ? ColumnsOfAsura.Length : ConfigStatics.MAX_SKILL_HERO); slot++)
                CheckSkill(hero, slot, Skill($"{hero.ToString().ToLower()}_{slot}"));
        }

        foreach (var (skill, column) in OfTheVictim)
            Range(Skill(skill), column, 0.1f, 5);
        foreach (var (skill, column, share) in MustEnd)
        {
            foreach (var row in Skill(skill))
                Need(row.Float(column) <= row.Float("cooldown") * LeastCooldownShare * share, row, column, "at the shortest cooldown it would hardly end");
        }
        foreach (var (skill, shown, real) in Twins)
        {
            foreach (var row in Skill(skill))
                Need(row.Float(shown) == row.Float(real), row, real, $"it must be {row.Float(shown)}, like {shown}, which the text shows");
        }

        var skeleton = Skill("aldrych_skeleton");
        RowCount(skeleton, 1);
        Range(skeleton, "move_speed", 0.5f, 2);
        Range(skeleton, "attack_speed", 0.5f, 3);
        Range(skeleton, "regent_rate", 0);
    }

    Table Skill(string name) => Table($"{Folder}/{name}");

    void CheckSkill(HeroType hero, int slot, Table table)
    {
        var skill = HeroDataLoader.GetSkillHero(hero, slot);
        if (hero == HeroType.Asura)
            Need(table.Columns.ToHashSet().SetEquals(ColumnsOfAsura[slot].Split(' ')), table, $"its columns must be {ColumnsOfAsura[slot]}");
        else
            Need(skill.GetType() != typeof(UnitSkillData), table, $"there is no {hero}SkillData{slot} to read it");

        skill.Read(table);
        RowCount(table, Build.LimitMaxSkillHero);
        foreach (var (name, column) in skill.Columns)
        {
            var (_, least, most) = Limits.FirstOrDefault(it => it.Columns.Split(' ').Contains(name), ("", 0.1f, column is PercentColumn ? 200 : 1000));
            Range(table, name, least, most);
        }
        foreach (var (above, row) in table.Zip(table.Skip(1)))
            Need(skill.Columns.Keys.Any(name => row.Float(name) != above.Float(name)), row, table.Columns[0], "this level gives nothing new");

        HasText(table.FirstRow, table.Columns[0], $"{LocalizeKey.HERO_NAMESKILL}{(int)hero}_{slot}");
        HasText(table.FirstRow, table.Columns[0], $"{LocalizeKey.HERO_DETAILSSKILL}{(int)hero}_{slot}", skill.Shown.Count);

        // Of Asura's skills, only the first level counts, because nobody can train them.
        SaysWhatStandsIn($"{LocalizeKey.HERO_DETAILSSKILL}{(int)hero}_{slot}", hero == HeroType.Asura ? table.Take(1) : table);

        var loaded = Data.GetLocalData<BaseHeroData>(LocalDataType.Hero, (int)hero)?.GetSkill(slot);
        Need(loaded != null && skill.Columns.Keys.All(name => loaded.GetParam(name, 0, false) == skill.GetParam(name, 0, false)),
            table, $"the loader doesn't give it to {hero} as skill {slot}");
    }
}
