namespace Lampway;

/// <summary>Every Lamp Lit: once enough enemies have died near Lucius, all heroes and soldiers on the map are stronger until he dies.</summary>
public class LuciusSkill3 : BaseSkillHero<LuciusSkillData3>
{
    public StackBar gauge = null!;

    /// <summary>The circle in which dead enemies count, and one that covers the whole map except for its corners.</summary>
    public RangeUnit nearby = null!, everywhere = null!;

    /// <summary>Shown when the bonus begins.</summary>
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

    /// <summary>Counts enemies that have died. All that leave the circle arrive here, also the dead and those that get through the gate.</summary>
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
