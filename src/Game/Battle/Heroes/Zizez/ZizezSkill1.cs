using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Zizez draws a ring. Inside, he deals more damage, and each of his kills shortens the cooldowns of this and his active skill.</summary>
public class ZizezSkill1() : RecurringSkillHero<ZizezSkillData1>(AnimationType.SKILL1, SoundType.SKILL1)
{
    /// <summary>A ring for each of Zizez's outfits.</summary>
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

        // After many kills, Zizez may draw the next ring while the last one still lies there.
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

/// <summary>The ring that Zizez draws. It makes him stronger while he is inside, and nobody else.</summary>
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

/// <summary>Raises Zizez's damage and his chance of critical hits while he is in his ring.</summary>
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
