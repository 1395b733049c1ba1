namespace Lampway;

/// <summary>Shows one effect at a time, repeatedly, on one or more units, and how it changes their stats.</summary>
public class EffectsGallery : SampleStage
{
    public const string Scene = "effects";

    const float StatusSeconds = 4, RestSeconds = 0.6f, FirstHealthShare = 0.7f;
    const float Enlargement = 2;

    public List<BaseUnit> units = [];

    /// <summary>The changed stats of each unit: one label under each.</summary>
    public List<Text> changes = [];

    readonly Dictionary<BaseUnit, BaseEffect> _shown = [];
    List<(string Name, float Value)>[] _own = [];

    public override IReadOnlyList<int> Ids => EffectSamples.Ids;

    BaseHero Hero => units.OfType<BaseHero>().First();
    BaseUnit Boss => units.First(unit => unit.IsBoss);

    public override void Step()
    {
        base.Step();
        foreach (var (place, unit) in units.Index())
        {
            ShowHealth(unit);
            Act(unit);
            changes[place].text = _shown.GetValueOrDefault(unit) is DynamicEffect { isAcceptable: false } ? Word("refused") : Changes(unit, _own[place]);
        }
    }

    protected override IEnumerable<Wait> Rounds(int id)
    {
        var template = World.Content.Load<BaseEffect>(PrefabPathUtils.Effect(id))!;
        var seconds = template is DynamicEffect || template.liveTime <= 0 ? StatusSeconds : template.liveTime;
        heading.text = template.Node.Name;
        numbers.text = Describe(template, seconds);
        Frame(EffectSamples.IsWide(template.id));
        while (true)
        {
            Clear();
            foreach (var unit in TargetsOf(template))
                _shown[unit] = EffectSamples.Put(template.id, unit, unit == Hero || template is RopeEffect ? Boss : Hero, seconds);
            if (template is BaseAuraInstance)
                EffectSamples.PutHalo(units[^1], range: 1.2f, priority: 1);

            for (var left = seconds + RestSeconds; left > 0; left--)
            {
                yield return Wait.Seconds(Math.Min(left, 1));
                foreach (var effect in _shown.Values)
                    EffectSamples.Nudge(effect);
            }
        }
    }

    /// <summary>
    /// Shows the units twice: enlarged, and below that at battle size. Only at battle size for a wide effect, which would reach from one picture into
    /// the other.
    /// </summary>
    void Frame(bool isWide)
    {
        battlesize.enabled = !isWide;
        closeup.halfHeight = battlesize.halfHeight / (isWide ? 1 : Enlargement);
        foreach (var (label, unit) in changes.Zip(units))
        {
            var box = label.Node.Get<Box>()!;
            box.offset = box.offset with { X = closeup.ToScreen(unit.Position).X - World.Screen.Size.X / 2 };
        }
    }

    /// <summary>
    /// The units that get the effect. A wide one is shown only once: on the boss if it changes a unit, like a stun; on the flyer if it is only seen,
    /// because that hides the least of it. Ropes are on all units except the boss, who holds them.
    /// </summary>
    IEnumerable<BaseUnit> TargetsOf(BaseEffect template) => template switch
    {
        RopeEffect => units.Except([Boss]),
        _ when !EffectSamples.IsWide(template.id) => units,
        DynamicEffect => [Boss],
        _ => units.Where(unit => unit.IsType(UnitType.FLY)),
    };

    /// <summary>Ends all effects and resets the units, slightly hurt so that healing shows.</summary>
    void Clear()
    {
        AuraSpawner.Instance.Working.ToList().ForEach(aura => aura.PushAura());
        EffectSpawner.Instance.PushAllEffectActive();
        _shown.Clear();
        foreach (var unit in units)
        {
            unit.Init();
            unit.health *= FirstHealthShare;
        }
        _own = [.. units.Select(Numbers)];
    }

    static string Describe(BaseEffect effect, float seconds)
    {
        List<string> facts = [$"{effect.id}", effect.GetType().Name, GlobalFunction.Format(Word("seconds"), seconds)];
        if (effect is DynamicEffect status)
            facts.AddRange($"{EffectSamples.KindOf(status)}", status.isStackable ? Word("stacks") : GlobalFunction.Format(Word("priority"), status.priority));
        return string.Join("  ·  ", facts);
    }

    /// <summary>Keeps a unit's figure in its usual clip, such as walking on the spot, or in that of a stunned or rooted unit.</summary>
    static void Act(BaseUnit unit)
    {
        if (unit.myAnimSkeleton is not { speed: > 0 } figure)
            return;

        var clip = unit.isStun ? "stun" : unit.isRooting ? AnimationConstants.IDLE_NAME : figure.clip;
        if (!unit.IsAnimating(clip))
            unit.SetAnimation(clip, loop: true);
    }

    static string Changes(BaseUnit unit, List<(string Name, float Value)> own) => string.Join('\n', Numbers(unit)
        .Zip(own, (now, before) => (now.Name, Change: now.Value - before.Value))
        .Where(it => it.Change != 0)
        .Select(it => $"{it.Name} {it.Change:+0.##;−0.##}"));

    static List<(string Name, float Value)> Numbers(BaseUnit unit) =>
    [
        Named(StatType.HEALTH, MathF.Round(unit.health)),
        (Word("shield"), unit.SheildPoint),
        Named(StatType.MOVE_SPEED, unit.moveSpeed),
        Named(StatType.DAMAGE, Math.Max(unit.maxDamage, unit.maxRangedDamage)),
        Named(StatType.ATTACK_SPEED, 1 / unit.attackSpeed),
        Named(StatType.ATTACK_RANGE, unit.attackRange),
        Named(StatType.ARMOR, unit.armor),
        Named(StatType.RESISTANCE, unit.resistance),
        Named(StatType.LIFE_STEAL, unit.lifeSteal),
        (Word("damage_taken"), unit.GetModifyDamageTaken(1, DamageType.PHYSICS)),
    ];

    static (string, float) Named(StatType stat, float value) => (LocalizeUtils.GetStatName(stat), value);
}
