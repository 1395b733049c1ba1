namespace Lampway;

/// <summary>Some who fall near him rise as skeletons, and hold the road there until they are beaten. Whom he has measured always does.</summary>
public class AldrychSkill2 : BaseSkillHero<AldrychSkillData2>
{
    /// <summary>World units from him to the dead.</summary>
    public float reach;

    /// <summary>What becomes of common folk, and of the large.</summary>
    public SkeletonWarrior skeleton = null!;
    public SkeletonGiant giant = null!;
    public TextFile textData = null!;
    public DynamicEffect markEffect = null!;

    /// <summary>One for each outfit.</summary>
    public List<BaseEffect> risings = [];
    public SoundClip? appearClip;

    HeroData Minion => field ??= new(CSVReader.Read(textData).FirstRow);

    public override void Created()
    {
        base.Created();
        EventManager.UnitKillAnEnemy += HandleOnDead;
    }

    public override void Destroyed() => EventManager.UnitKillAnEnemy -= HandleOnDead;

    void HandleOnDead(BaseEnemy enemy, BaseUnit? killer)
    {
        if (CheckCondition() && MathUtils.IsInCircleRange(enemy.Position, myHero.Position, reach)
            && (RandomUtils.GetBool(data.summonPer[Level]) || enemy.HasEffect(markEffect.id)))
            Raise(enemy.mySize >= UnitSize.MINIBOSS ? giant : skeleton, enemy.Position);
    }

    void Raise(SkeletonWarrior kind, Vector3 place)
    {
        // One who fell out of the sky may lie in the water.
        if (!MapController.Instance.IsTerrain(place))
            place = myHero.Position;
        var risen = SoldierSpawner.Take<SkeletonWarrior>(kind.id);
        SetStats(risen, data.convertPer[Level]);
        risen.Node.WorldPosition = place;
        risen.Init(office: null, place, variation: -1);

        EffectSpawner.Show(myHero.ForSkin(risings), place);
        SoundManager.Play(appearClip);
    }

    /// <summary>A share of what he has, and the pace of a skeleton.</summary>
    void SetStats(Soldier risen, float share)
    {
        risen.maxHealth = share * myHero.maxHealth;
        risen.maxArmor = share * myHero.maxArmor;
        risen.maxResistance = share * myHero.maxResistance;
        (risen.minDamageInit, risen.maxDamageInit) = (share * myHero.minDamageInit, share * myHero.maxDamageInit);
        risen.maxMoveSpeed = Minion.move_speed;
        risen.maxAttackSpeed = Minion.attack_speed;
        risen.maxRegenRate = Minion.regent_rate;
        risen.maxAttackRange = Minion.attack_range;
        risen.maxCritChance = Minion.crit_chance;
        risen.maxCritDamage = Minion.crit_damage;
    }
}
