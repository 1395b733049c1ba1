namespace Lampway;

/// <summary>Shows one shot or area at a time, repeatedly: a tower fires it at passing enemies, or it helps the hero beside the tower.</summary>
public class ShotsGallery : SampleStage
{
    public const string Scene = "shots";

    const string Templates = "Bullets/bullet_";
    const float WalkSeconds = 0.5f, LongestSeconds = 6, RestSeconds = 1, FirstHealthShare = 0.7f;

    /// <summary>The enemies' lane. An enemy that a shot teleports back appears at the second point.</summary>
    static readonly WayPoint Lane = new(new(9, 0, 0), new(4.6f, 0, 0), new(-9, 0, 0));

    public BaseTower tower = null!;
    public BaseHero hero = null!;
    public List<BaseEnemy> enemies = [];

    /// <summary>Marks the ground that an area covers. Drawn for a radius of 1, then scaled.</summary>
    public Node reach = null!;

    readonly Dictionary<BaseEnemy, Vector3> _places = [];
    BaseBullet? _shown;

    public override IReadOnlyList<int> Ids => field ??=
        [.. World.Content.TemplateNames.Where(name => name.StartsWith(Templates)).Select(name => int.Parse(name[Templates.Length..])).Order()];

    public override void Step()
    {
        base.Step();
        ShowReach();
        foreach (var unit in (IEnumerable<BaseUnit>)[hero, .. enemies])
            ShowHealth(unit);
    }

    protected override IEnumerable<Wait> Rounds(int id)
    {
        var template = World.Content.Load<BaseBullet>(PrefabPathUtils.Bullet(id))!;
        heading.text = template.Node.Name;
        numbers.text = $"{id}  ·  {template.GetType().Name}";
        while (true)
        {
            Clear();
            yield return Wait.Seconds(WalkSeconds);

            _shown = BulletSamples.Launch(id, tower.EffectHeadPoint, tower, enemies, hero);
            for (var left = LongestSeconds; left > 0 && BulletSpawner.Instance.Count > 0; left -= WalkSeconds)
                yield return Wait.Seconds(WalkSeconds);
            yield return Wait.Seconds(RestSeconds);
        }
    }

    /// <summary>Ends all shots and effects and resets the units. The hero is slightly hurt and slowed, so that help shows.</summary>
    void Clear()
    {
        BulletSpawner.Instance.PushAllBulletActive();
        EffectSpawner.Instance.PushAllEffectActive();
        hero.Init();
        hero.health *= FirstHealthShare;
        EffectSamples.Put(EffectIdConstants.SLOW, hero, tower, LongestSeconds);
        foreach (var enemy in enemies)
        {
            _places.TryAdd(enemy, enemy.Position);
            enemy.Node.Active = true;
            enemy.Init(Lane);
            enemy.SetUnitDeteckAttackImmediately();
            enemy.UpdateRandomPoint(1, _places[enemy]);
        }
    }

    void ShowReach()
    {
        var shape = _shown is AreaBullet { IsPooled: false } area ? area.myShape : null;
        reach.Active = shape is { enabled: true };
        if (shape == null)
            return;

        reach.WorldPosition = shape.Node.WorldPosition;
        reach.Scale = shape.Node.Scale * (shape is BoxShape box ? box.size / 2 : new Vector2(((CircleShape)shape).radius));
    }
}
