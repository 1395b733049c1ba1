/*
 * Compares the enemy tables with each other and with the templates that the game loads. Check
 * reads normal first, as the others are measured against it: the tables in HarderEnemies.All must
 * hold exactly what it works out from normal, while the tournament only may not be weaker. Enemies
 * checks each table by itself, and a row's template decides which attacks must have damage and
 * which must have none. CheckKind then looks at what depends on the id alone, so it runs on normal
 * only. The attributes on the class name wrong cells that these checks have to find.
 */
using Lampway.Balance;

namespace Lampway.Tests;

/// <summary>Checks the four tables of enemies with their texts, and those of poison, bleeding and the pinecone.</summary>
[FindsWrongCell("design/enemies/enemy_tournament", 5, "id", "6")]
[FindsWrongCell("design/enemies/enemy_challenge", 4, "health", "1")]
[FindsWrongCell("design/enemies/enemy_normal", 12, "attack_range", "0")]
[FindsWrongCell("design/enemies/enemy_hard", 22, "ranged_damage_type", "MAGIC")]
public class EnemyRules : DesignRules
{
    /// <summary>
    /// In these columns a greater number makes a stronger enemy. With attack_speed it is the other
    /// way round, so NeverWeaker compares that one by itself.
    /// </summary>
    static readonly string[] Strengths =
    [
        "health", "move_speed", "armor", "resistance", "min_damage", "max_damage", "min_ranged_damage", "max_ranged_damage",
        "attack_range", "crit_chance", "crit_damage", "exp",
    ];

    public override void Check()
    {
        var normal = Enemies("normal");
        foreach (var harder in HarderEnemies.All)
            Follows(normal, Enemies(harder.Name), harder);
        NeverWeaker(normal, Enemies("tournament", lifeOfBosses: 4));   // there, a single boss must not end the battle

        // This finds templates without a row. CheckKind looks the other way, for rows without a
        // template.
        foreach (var name in World.Current.Content.TemplateNames.Where(name => name.StartsWith("Enemies/")))
            Need(normal.Any(row => PrefabPathUtils.Enemy(row.Int("id")) == name), normal, $"{name} has no row");
        foreach (var row in normal)
            CheckKind(row, row.Int("id"));

        CheckEnvironment();
    }

    Table Enemies(string difficulty, int lifeOfBosses = 20)
    {
        var table = Table($"design/enemies/enemy_{difficulty}");
        // Follows and NeverWeaker pair rows by position, so the count and the order of ids must be
        // right for them to compare the same enemy.
        RowCount(table, Data.configGuide.MaxNumberEnemy);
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
            if (TemplateOf(row) is not { } enemy)
                continue;

            // An enemy without melee clips can't strike, so both of its cells must be 0.
            Damage(row, "min_damage", "max_damage", isDealt: enemy.clips.melee.Count > 0);
            if (enemy is Enemy17DragonController)
                continue;   // Embral never walks or shoots, and pays nothing when beaten

            // For a boss both limits are the same, so life must be exactly 20, or 4 in the
            // tournament. Others may take 1 to 5.
            Range(row, "life", enemy.IsBoss ? lifeOfBosses : 1, enemy.IsBoss ? lifeOfBosses : 5);
            Range(row, "move_speed", 0.2f, 2);
            Range(row, "gold_drop", 1);
            Range(row, "exp", 1);
            Range(row, "gem_drop", 1);
            Shots(row, enemy);
        }
        return table;
    }

    void CheckKind(Row row, int id)
    {
        string[] texts = [LocalizeKey.ENEMY_NAME, LocalizeKey.ENEMY_TAG, LocalizeKey.ENEMY_DETAILS, LocalizeKey.ENEMY_SKILL, LocalizeKey.ENEMY_NEW_DETAILS];
        foreach (var text in texts)
            HasText(row, "id", text + id);

        var template = PrefabPathUtils.Enemy(id);
        Need(World.Current.Content.TemplateNames.Contains(template), row, "id", $"there is no {template}");
        if (TemplateOf(row) is not { } enemy || enemy is Enemy17DragonController)
            return;

        // Comparing the two answers catches both mistakes, a boss that the list lacks and a listed
        // enemy whose template is none. The next check does the same for flyers.
        Need(enemy.IsBoss == ConfigStatics.listBossEnemyId.Contains(id), row, "id", $"its template has the type BOSS, or it has a {PrefabPathUtils.BossStay(id)}, but not both");
        Need(enemy.IsType(UnitType.FLY) == ConfigStatics.listFlyEnemyId.Contains(id), row, "id", "its template says that it flies, but not by types=\"FLY\"");
        if (enemy.IsBoss)
            HasText(row, "id", LocalizeKey.BOSS_LINE + id);
    }

    /// <summary>Checks the damage of an enemy's shots. Some shots always deal the same type of damage, which the row must then name.</summary>
    void Shots(Row row, BaseEnemy enemy)
    {
        // The row goes through the game's own record, so the damage types are those that the game
        // would read.
        var record = new BaseUnitData(row);
        // The first arm that fits wins. A MagicEnemy whose myMagic is BulletEnemy22 falls through
        // to the second and must say PHYSICS. The third takes the row's own ranged type, so the
        // last check holds for it whatever the cell says. The rest deal the plain damage type,
        // even those that don't shoot.
        var (shoots, dealt) = enemy switch
        {
            MagicEnemy { myMagic: not BulletEnemy22 } => (true, DamageType.MAGIC),
            MagicEnemy or Enemy14Controller => (true, DamageType.PHYSICS),
            GoblinArcher or GolbinRider or EradelArbalist => (true, record.DamageRangeType),
            _ => (enemy is BaseRangedEnemy, record.DamageType),
        };

        Damage(row, "min_ranged_damage", "max_ranged_damage", isDealt: shoots);
        // One that never shoots gets 0 as both limits, so its range must be 0.
        Range(row, "attack_range", shoots ? .05f : 0, shoots ? 3 : 0);   // never as far as the best towers
        Need(dealt == record.DamageRangeType, row, "ranged_damage_type", $"its shots deal {dealt}");
    }

    /// <summary>Loads the enemy's template. Null if the file has a mistake, which another test reports.</summary>
    static BaseEnemy? TemplateOf(Row row) => World.Current.Content.Load<BaseEnemy>(PrefabPathUtils.Enemy(row.Int("id")));

    void Damage(Row row, string least, string most, bool isDealt)
    {
        // The greater cell is the upper limit of the lesser one. If the enemy never attacks this
        // way, the greater must be 0, which forces the lesser to 0 too.
        Range(row, least, isDealt ? 1 : 0, row.Float(most));
        Need(isDealt || row.Float(most) == 0, row, most, "this kind never attacks that way");
    }

    void Follows(Table normal, Table table, HarderEnemies harder)
    {
        foreach (var (easy, hard) in normal.Zip(table))
        {
            // Only the columns of normal are compared, and only where the easy cell can be read,
            // since nothing can be worked out from a broken one.
            foreach (var column in normal.Columns.Where(column => CanBeRead(easy, column)))
            {
                var due = harder.Due(easy, column);
                // Texts are compared, not numbers, so 1.0 fails where 1 is due.
                Need(hard.Text(column) == due, hard, column, $"{due} is due, for on normal it is {easy.Text(column)}; ./balance enemies writes it");
            }
        }
    }

    void NeverWeaker(Table easier, Table harder)
    {
        // Zip stops at the shorter table. A missing row goes unnoticed here and is left to the row
        // count in Enemies.
        foreach (var (easy, hard) in easier.Zip(harder))
        {
            foreach (var column in Strengths.Where(column => CanBeRead(easy, column)))
                Need(hard.Float(column) >= easy.Float(column), hard, column, $"it is less than in {easier.Path}");
            Need(hard.Float("attack_speed") <= easy.Float("attack_speed"), hard, "attack_speed", $"it is slower than in {easier.Path}");
        }
    }

    void CheckEnvironment()
    {
        var poison = Table("design/environment/poison");
        var bleed = Table("design/environment/bleed");
        var pinecone = Table("design/environment/pinecone");
        foreach (var table in new[] { poison, bleed, pinecone })
            RowCount(table, 1);

        Range(poison, "reduce_movespeed_percent", 1, 90);
        Range(poison, "reduce_attackspeed_percent", 1, 90);
        Range(bleed, "reduce_attack_percent", 1, 90);
        Columns(pinecone, "damage_type stun_time");
        Range(pinecone, "damage", 1);
        Range(pinecone, "region", 0.5f, 4);
        Range(pinecone, "cooldown", 5);
        // The stun may last a quarter of the cooldown at most, so a cooldown of 20 allows 5.
        Range(pinecone, "stun_time", 0, pinecone.FirstRow.Float("cooldown") / 4);
    }
}
