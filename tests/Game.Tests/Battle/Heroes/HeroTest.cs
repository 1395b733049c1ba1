namespace Lampway.Tests;

/// <summary>Base of tests with heroes, and with enemies that stand where a test needs them.</summary>
public abstract class HeroTest : BattleTest
{
    protected const int Hobgoblin = 1;

    /// <summary>Places on the first map's road. `Bend` has grass all round it; `West` and `East` are on either side of the harbour.</summary>
    protected static readonly Vector3 Bend = new(-1.3f, 2.2f, .22f), West = new(-6.6f, -2.4f, -.24f), East = new(3.6f, -2.2f, -.22f);

    /// <summary>A place in open water, between <see cref="West"/> and <see cref="East"/>.</summary>
    protected static readonly Vector3 Harbour = new(-1, -4, -.4f);

    /// <summary>The least distance from which heroes notice enemies here, whatever their tables say.</summary>
    const float Sight = .9f;

    protected void BeginAt(Vector3 place, params HeroType[] heroes)
    {
        Begin(map: 1, heroes);
        foreach (var hero in Controller.Heroes)
        {
            hero.Node.WorldPosition = place;
            hero.movementModule.RallyPoint = place;
            hero.critChance = 0;
            hero.attackModule.myDetectAttack.SetRange(Math.Max(hero.attackModule.myDetectAttack.GetRange(), Sight));
        }
    }

    /// <summary>Adds a hero, with the stats that the profile and the kind of battle give him now.</summary>
    protected static BaseHero Bring(HeroType who, Vector3 place = default)
    {
        var hero = HeroSpawner.Instance.GetHero((int)who)!;
        hero.Node.WorldPosition = place;
        hero.Node.Active = true;
        hero.InitHero(isFirst: true);
        hero.critChance = 0;
        return hero;
    }

    /// <summary>Adds a hero who wears an outfit, with all his skills at the same row of their tables.</summary>
    protected static T Bring<T>(Vector3 place, int row = 0, int skin = 0) where T : BaseHero
    {
        var who = Enum.Parse<HeroType>(typeof(T).Name);
        var item = BaseUser.Instance.InfoData.GetHeroItem((int)who)!;
        item.Actives.Concat(item.Passives).ToList().ForEach(skill => skill.level = row + 1);
        item.UpdateBuySkin(skin);
        item.SetSkinSelect(skin);
        return (T)Bring(who, place);
    }

    /// <summary>Gives a hero's skill new numbers, from a table with one row.</summary>
    protected static TSkill Teach<TSkill>(BaseHero hero, string columns, string row) where TSkill : BaseSkillHero
    {
        var skill = hero.Node.GetBelow<TSkill>(inactive: true)!;
        var table = HeroDataLoader.GetSkillHero(hero.HeroType, typeof(TSkill).Name[^1] - '0');
        table.Read(CSVReader.Read(new TextFile("design/test.csv", $"{columns}\n{row}")));
        skill.SetDataAllLevel(table);
        skill.SetData(0);
        return skill;
    }

    protected static float Lost(BaseUnit unit) => unit.maxHealth - unit.health;

    protected void StepOnDryGroundUntil(Func<bool> done, float atMost) => StepUntil(() =>
    {
        Assert.That(Controller.Heroes.All(hero => Map.IsTerrain(hero.Position)), "A hero is where nobody can stand");
        return done();
    }, atMost);

    /// <summary>Waits until something happens. False if it doesn't in that time.</summary>
    protected bool Happens(Func<bool> it, float atMost)
    {
        for (var left = atMost; left > 0 && !it(); left -= Frame)
            Player.Step(Frame);
        return it();
    }

    /// <summary>Places an enemy who stands still, without defence or skill, and normally too healthy to fall.</summary>
    protected static BaseEnemy Post(Vector3 place, float health = 10_000)
    {
        var enemy = Spawn(Hobgoblin);
        enemy.FindPoint(0, place);
        enemy.SetUnitDeteckAttackImmediately();
        enemy.maxHealth = health;
        enemy.health = health;
        enemy.armor = 0;
        enemy.resistance = 0;
        enemy.moveSpeed = 0;
        (enemy.minDamage, enemy.maxDamage) = (1, 1);
        enemy.SetSkillData([]);
        return enemy;
    }

    protected static Vector3 Beside(Vector3 place, float x) => place + new Vector3(x, 0, 0);

    protected static float Apart(Vector3 one, Vector3 other) => Vector2.Distance(one.AsVector2(), other.AsVector2());
}
