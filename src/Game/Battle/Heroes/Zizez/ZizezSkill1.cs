using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>He draws a ring, and all light falls on him while he fights in it. Whoever he kills there brings his next shows nearer.</summary>
public class ZizezSkill1() : RecurringSkillHero<ZizezSkillData1>(AnimationType.SKILL1, SoundType.SKILL1)
{
    /// <summary>One for each outfit.</summary>
    public List<CentreStage> stages = [];

    CentreStage? _stage;

    public override void Created()
    {
        base.Created();
        myHero.OnKill += _ => HurryOn();
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != SKILL_PASSIVE1_NAME)
            return;

        // Once it has ended it is nobody's.
        if (_stage?.Shooter == myHero)
            _stage.PushBulletToPool();
        _stage = BulletSpawner.Take(myHero.ForSkin(stages), myHero.Position);
        _stage.Open(myHero, data.duration[Level], data.critRate[Level], data.damage[Level]);
    }

    void HurryOn()
    {
        if (!myHero.HasEffect<Limelight>())
            return;

        ReduceCooldown(data.reduceTime[Level]);
        myHero.skillModule.GetSkillCurrent()?.ReduceCooldown(data.reduceTime[Level]);
    }
}

/// <summary>The ring. Nobody but its hero gains by it, and he only inside.</summary>
public class CentreStage : GroundArea
{
    EffectHandle _limelight;
    float _critRate, _bonus;
    double _endsAt;

    public void Open(BaseHero owner, float seconds, float critRate, float bonus)
    {
        Shooter = owner;
        _critRate = critRate;
        _bonus = bonus;
        _endsAt = World.Clock.Now + seconds;
        LieFor(seconds);
    }

    public override void Parted(Shape other)
    {
        if (Sensor.UnitOf(other) == Shooter)
            _limelight.End();
    }

    public override void PushBulletToPool()
    {
        _limelight.End();
        base.PushBulletToPool();
    }

    protected override void Affect(BaseUnit unit)
    {
        if (unit != Shooter)
            return;

        var light = EffectSpawner.Take<Limelight>(EffectIdConstants.LIMELIGHT);
        light.SetData(_critRate, _bonus, unit, (float)(_endsAt - World.Clock.Now));
        light.Init();
        _limelight = light.Handle;
    }
}

/// <summary>More damage, and more of it critical.</summary>
public class Limelight : StatEffect
{
    float _critRate, _damage;

    public void SetData(float critRate, float damage, BaseUnit? target, float time)
    {
        _critRate = critRate;
        _damage = damage;
        this.target = target;
        liveTime = time;
    }

    protected override void Begin(BaseUnit target)
    {
        Change(StatType.CRIT_RATE, _critRate);
        Change(StatType.DAMAGE, _damage);
    }
}
