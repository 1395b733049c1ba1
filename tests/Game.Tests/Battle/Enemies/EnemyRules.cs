namespace Lampway.Tests;

/// <summary>The four tables of enemies, their texts, and poison, bleeding and the pinecone.</summary>
[FindsWrongCell("design/enemies/enemy_tournament", 5, "id", "6")]
[FindsWrongCell("design/enemies/enemy_challenge", 4, "health", "1")]
[FindsWrongCell("design/enemies/enemy_normal", 12, "attack_range", "0")]
[FindsWrongCell("design/enemies/enemy_hard", 22, "ranged_damage_type", "MAGIC")]
public class EnemyRules : DesignRules
{
    // What the kinds do in battle, whatever their rows say
    const int Dragon = 29;
    static readonly int[] NeverStrike = [13, 14, 23, Dragon];
    static readonly int[] ShootPlainly = [0, 2, 5];
    static readonly int[] ShootMagic = [6, 7, 12, 16, 21, 27];
    static readonly int[] ShootPhysically = [14, 22];
    static readonly int[] ShootAsTheyStrike = [11, 13, 15, 19, 23, 30];

    static readonly string[] Strengths =
    [
        "health", "move_speed", "armor", "resistance", "min_damage", "max_damage", "min_ranged_damage", "max_ranged_damage",
        "attack_range", "crit_chance", "crit_damage", "life", "exp",
    ];

    public override void Check()
    {
        var (normal, hard) = (Enemies("normal"), Enemies("hard"));
        NeverWeaker(normal, hard);
        NeverWeaker(hard, Enemies("challenge"));
        NeverWeaker(normal, Enemies("tournament"));

        foreach (var id in ConfigStatics.ENEMY_IN_MAP.Append(ConfigStatics.listBossEnemyId).Append(ConfigStatics.listFlyEnemyId).SelectMany(ids => ids))
            Need(id >= 0 && id < normal.Count, normal, $"the game names kind {id}, which has no row");

        string[] texts = [LocalizeKey.ENEMY_NAME, LocalizeKey.ENEMY_TAG, LocalizeKey.ENEMY_DETAILS, LocalizeKey.ENEMY_SKILL, LocalizeKey.ENEMY_NEW_DETAILS];
        foreach (var row in normal)
        {
            foreach (var text in texts)
                HasText(row, "id", text + row.Int("id"));
        }

        CheckEnvironment();
    }

    Table Enemies(string difficulty)
    {
        var table = Table($"design/enemies/enemy_{difficulty}");
        RowCount(table, EnemySkillRules.Kinds);
        Numbered(table, "id");
        Columns(table, "chance_drop");
        Range(table, "health", 1);
        Range(table, "attack_speed", 0.5f, 6);
        Range(table, "armor", 0, 120);
        Range(table, "resistance", 0, 120);
        Range(table, "crit_chance", 0, 100);
        Range(table, "chance_drop", 0, 100);
        foreach (var row in table)
        {
            var id = row.Int("id");
            Damage(row, "min_damage", "max_damage", isDealt: !NeverStrike.Contains(id));
            if (id == Dragon)
                continue;   // she never walks, shoots or falls

            var isBoss = ConfigStatics.listBossEnemyId.Contains(id);
            Range(row, "life", isBoss ? 20 : 1, isBoss ? 20 : 5);
            Range(row, "move_speed", 0.2f, 2);
            Range(row, "gold_drop", 1);
            Range(row, "exp", 1);
            Range(row, "gem_drop", 1);
            Shots(row, id);
        }
        return table;
    }

    void Shots(Row row, int id)
    {
        var record = new BaseUnitData(row);
        DamageType? dealt =
            ShootPlainly.Contains(id) ? record.DamageRangeType
            : ShootMagic.Contains(id) ? DamageType.MAGIC
            : ShootPhysically.Contains(id) ? DamageType.PHYSICS
            : ShootAsTheyStrike.Contains(id) ? record.DamageType
            : null;

        Damage(row, "min_ranged_damage", "max_ranged_damage", isDealt: dealt != null);
        Range(row, "attack_range", dealt == null ? 0 : .05f, dealt == null ? 0 : 3);   // never as far as the best towers
        Need(dealt == null || dealt == record.DamageRangeType, row, "ranged_damage_type", $"its shots deal {dealt}");
    }

    void Damage(Row row, string least, string most, bool isDealt)
    {
        Range(row, least, isDealt ? 1 : 0, row.Float(most));
        Need(isDealt || row.Float(most) == 0, row, most, "this kind never attacks that way");
    }

    void NeverWeaker(Table easier, Table harder)
    {
        foreach (var (easy, hard) in easier.Zip(harder))
        {
            foreach (var column in Strengths)
                Need(hard.Float(column) >= easy.Float(column), hard, column, $"it is less than in {easier.Path}");
            Need(hard.Float("attack_speed") <= easy.Float("attack_speed"), hard, "attack_speed", $"it is slower than in {easier.Path}");
        }
    }

    void CheckEnvironment()
    {
        var (poison, bleed, pinecone) = (Table("design/environment/poison"), Table("design/environment/bleed"), Table("design/environment/pinecone"));
        foreach (var table in new[] { poison, bleed, pinecone })
            RowCount(table, 1);

        Range(poison, "reduce_movespeed_percent", 1, 90);
        Range(poison, "reduce_attackspeed_percent", 1, 90);
        Range(bleed, "reduce_attack_percent", 1, 90);
        Columns(pinecone, "damage_type stun_time");
        Range(pinecone, "damage", 1);
        Range(pinecone, "region", 0.5f, 4);
        Range(pinecone, "cooldown", 5);
        Range(pinecone, "stun_time", 0, pinecone.FirstRow.Float("cooldown") / 4);
    }
}
