namespace Lampway;

/// <summary>Canopy: for a while, heroes and soldiers round the tower take less damage.</summary>
public class TerrestrialGuardianSkill0 : TowerSkill<TerrestrialGuardianSkill0Data>
{
    public RangeUnit rangeUnit = null!;

    /// <summary>The shade on the ground while the skill works. Plays together with the particles of its children, such as falling leaves.</summary>
    public Particles leaves = null!;

    EffectCircle Canopy => field ??= new(rangeUnit, Shelter);
    Action End => field ??= Close;

    public override void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        base.Init(tower, towerData, skills, skillData);
        rangeUnit.SetActive(true);
    }

    public override void Utilize()
    {
        StartCooldown();
        InvokeProxy.Iinvoke.Invoke(this, End, data.durations[Level]);
    }

    public override void Trigger()
    {
        Canopy.Open();
        leaves.Play();
    }

    public override void OnSell()
    {
        InvokeProxy.Iinvoke.CancelInvoke(this, End);
        Close();
        rangeUnit.SetActive(false);
    }

    EffectHandle Shelter(BaseUnit ally)
    {
        var shelter = EffectSpawner.Take<TerrestrialGuardianSkill0Buff>(EffectIdConstants.GOLEM_BRANCH_2_SKILL_0_BUFF);
        shelter.SetAttackDamageChange(data.reduceAtkPercents[Level], BaseEffect.UNCONTROL_LIFETIME, ally, Tower);
        shelter.Init();
        return shelter.Handle;
    }

    void Close()
    {
        Canopy.Close();
        leaves.Stop();
    }
}

/// <summary>Grasping Roots: roots hold and hurt a few enemies, the first who came near. They spare flying ones, and those already held.</summary>
public class TerrestrialGuardianSkill1 : TowerSkill<TerrestrialGuardianSkill1Data>
{
    public RangeUnit rangeUnit = null!;

    public override void Init(BaseTower tower, BaseTowerData? towerData, Skills skills, BaseSkill skillData)
    {
        base.Init(tower, towerData, skills, skillData);
        rangeUnit.SetActive(true);
    }

    public override void Utilize() => StartCooldown();

    public override void Trigger()
    {
        var left = data.limits[Level];
        foreach (var enemy in rangeUnit.listUnitDetect)
        {
            if (left <= 0)
                return;
            if (enemy.IsType(UnitType.FLY) || enemy.HasEffect(EffectIdConstants.GOLEM_BRANCH_2_SKILL_1_ROOT))
                continue;

            Grasp(enemy);
            left--;
        }
    }

    public override void OnSell() => rangeUnit.SetActive(false);

    void Grasp(BaseUnit enemy)
    {
        var roots = EffectSpawner.Take<TerrestrialGuardianSkill1Root>(EffectIdConstants.GOLEM_BRANCH_2_SKILL_1_ROOT);
        roots.InitRootEffect(data.damages[Level], data.armorConvertPercents[Level], data.durations[Level], enemy, Tower);
        roots.Init();
    }
}
