namespace Lampway;

/// <summary>Every Lamp Lit: once enough enemies have died near Lucius, heroes and soldiers almost everywhere are stronger until he dies.</summary>
public class LuciusSkill3 : BaseSkillHero<LuciusSkillData3>
{
    public StackBar gauge = null!;

    /// <summary>The circle round Lucius in which enemies must die to count for his skill.</summary>
    public RangeUnit nearby = null!;

    /// <summary>The circle round the map's middle where heroes and soldiers become stronger. Misses corners and the largest map's sides.</summary>
    public RangeUnit everywhere = null!;

    /// <summary>Shown where Lucius stands when heroes and soldiers become stronger.</summary>
    public BaseEffect lighting = null!;

    EffectCircle _rally = null!;
    int _fallen;
    bool _isRallied;

    Action<BaseUnit> OnLeft => field ??= CountTheFallen;

    public override void Created()
    {
        base.Created();
        _rally = new(everywhere, Strengthen);
        myHero.OnHeroInit += BeginAnew;
        myHero.OnGetKilled += _ => PutOut();
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        PutOut();
        if (!IsReady)
            return;

        gauge.SetMaxStack(data.stack[Level]);
        nearby.SetRange(data.range[Level]);
        BeginAnew();
    }

    public override void Step() => everywhere.Node.WorldPosition = Vector3.Zero;

    public override void Deactivated() => PutOut();

    void BeginAnew()
    {
        if (!IsReady)
            return;

        gauge.Node.Active = true;
        nearby.UnitOutRange = OnLeft;
    }

    void PutOut()
    {
        _rally.Close();
        _fallen = 0;
        _isRallied = false;
        nearby.UnitOutRange = null;
        gauge.SetStack(0);
        gauge.Node.Active = false;
    }

    /// <summary>Called for each enemy that leaves the circle round Lucius. Counts it if it has died, but not if it reached the gate lamp.</summary>
    void CountTheFallen(BaseUnit unit)
    {
        if (unit is not BaseEnemy { IsDead: true, IsPassGate: false })
            return;

        gauge.SetStack(++_fallen);
        if (_fallen >= data.stack[Level] && !_isRallied && CheckCondition())
            Rally();
    }

    void Rally()
    {
        _isRallied = true;
        _rally.Open();
        EffectSpawner.Show(lighting, myHero.Position);
        myHero.soundModule?.PlaySound(SoundType.SKILL3);
    }

    EffectHandle Strengthen(BaseUnit ally)
    {
        var effect = EffectSpawner.Take<LuciusSkill3Buff>(EffectIdConstants.LuciusSkill3Buff);
        effect.SetAffectData(data.attackIncrease[Level], data.armorIncrease[Level], data.resistanceIncrease[Level], ally, BaseEffect.UNCONTROL_LIFETIME);
        effect.Init();
        return effect.Handle;
    }
}
