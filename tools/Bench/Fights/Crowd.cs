namespace Lampway.Bench;

/// <summary>A crowd of units with all status effects. Effects that end start again, units hit each other, and fallen ones return.</summary>
public sealed class Crowd : Component
{
    public const int Units = 300, Effects = 600;

    const int FramesASecond = 60, BlowsAFrame = 2, Rush = 6, Columns = 25;
    const float Apart = .8f;

    static readonly string[] Kinds = ["goblin", "goblin", "flyer", "hero", "goblin", "boss", "hero"];

    readonly List<BaseUnit> _units = [];
    readonly EffectHandle[] _effects = new EffectHandle[Effects];
    int[] _ids = [];
    int _blows, _load = 1;

    public int Fallen { get; private set; }
    public int EffectsRunning => _units.Sum(unit => unit.myEffects.Count);

    /// <summary>Creates a crowd in a new world, which the caller must dispose.</summary>
    public static Crowd Gather(BlindHost host)
    {
        var world = Startup.NewWorld(host, SettingsStore.InMemory(), seed: 1);
        Startup.StartServices(world);
        return new Node("crowd").Add<Crowd>();
    }

    public override void Created()
    {
        // Auras are left out, because they only affect towers.
        _ids = [.. EffectSamples.Ids.Where(id => World.Content.Load<BaseEffect>(PrefabPathUtils.Effect(id)) is DynamicEffect and not BaseAuraInstance)];
        for (var i = 0; i < Units; i++)
        {
            var unit = World.Content.Template($"Showroom/Dummies/{Kinds[i % Kinds.Length]}")!.Copy(Node).Get<BaseUnit>()!;
            unit.Node.Position = new Vector3(i % Columns - Columns / 2, i / Columns - 6, 0) * Apart;
            unit.maxCritChance = .1f;
            unit.Init();
            _units.Add(unit);
        }
    }

    public override void Step()
    {
        foreach (var unit in _units)
        {
            if (unit.isDead)
                UseAnew(unit);
            unit.Node.Position += Vector3.UnitX * unit.moveSpeed * World.Clock.Delta * (World.Clock.Ticks / FramesASecond % 2 == 0 ? 1 : -1) / 2;
        }
        for (var i = 0; i < Effects; i++)
        {
            if (!_effects[i].IsRunning)
                _effects[i] = ((DynamicEffect)EffectSamples.Put(_ids[i % _ids.Length], UnitAt(i / 2), UnitAt(i / 2 + 3), seconds: 2 + i % 97 * .031f)).Handle;
        }
        for (var i = 0; i < BlowsAFrame * _load; i++, _blows++)
        {
            UnitAt(_blows).target = UnitAt(_blows + 1);
            UnitAt(_blows).Attack();
        }
        UpdateManager.Instance.Update();
    }

    /// <summary>
    /// Returns the bytes allocated in each of three stretches of 10 s, after a minute of wilder fighting. A pool or list that grows shows in one of them;
    /// garbage that every frame makes shows in all.
    /// </summary>
    /// <inheritdoc cref="Garbage.Of" path="/param" />
    public long[] SteadyGarbage(DrawList? seen = null)
    {
        _load = Rush;
        Garbage.Of(World, seconds: 60, seen);
        _load = 1;
        Garbage.Of(World, seconds: 10, seen);
        return [.. Enumerable.Range(0, 3).Select(_ => Garbage.Of(World, seconds: 10, seen))];
    }

    BaseUnit UnitAt(int number) => _units[number % Units];

    void UseAnew(BaseUnit unit)
    {
        Fallen++;
        unit.Node.Active = false;
        unit.Node.Active = true;
        unit.Init();
    }
}
