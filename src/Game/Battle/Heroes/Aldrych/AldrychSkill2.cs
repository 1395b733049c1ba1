namespace Lampway;

/// <summary>
/// Some enemies that die near Aldrych rise as skeletons, and fight for the player until they are beaten. Chance decides which ones, but those marked
/// by <see cref="AldrychSkill1"/> don't depend on it.
/// </summary>
public class AldrychSkill2 : BaseSkillHero<AldrychSkillData2>
{
    /// <summary>How far from Aldrych enemies may die to rise again, in world units.</summary>
    public float reach;

    /// <summary>What an ordinary enemy rises as.</summary>
    public SkeletonWarrior skeleton = null!;

    /// <summary>What a large enemy or a boss rises as.</summary>
    public SkeletonGiant giant = null!;
    public TextFile textData = null!;
    public DynamicEffect markEffect = null!;

    /// <summary>How a skeleton rises, for each of Aldrych's outfits.</summary>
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
        // A flying enemy may have fallen into water.
        if (!MapController.Instance.IsTerrain(place))
            place = myHero.Position;
        var risen = SoldierSpawner.Take<SkeletonWarrior>(kind.id);
        SetStats(risen, data.convertPer[Level]);
        risen.Node.WorldPosition = place;
        risen.Init(office: null, place, variation: -1);

        EffectSpawner.Show(myHero.ForSkin(risings), place);
        SoundManager.Play(appearClip);
    }

    /// <summary>Gives a skeleton a share of Aldrych's health, defences and damage. Its other stats come from the skeletons' own table.</summary>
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
