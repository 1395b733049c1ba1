namespace Lampway;

/// <summary>Daena's arrows fill a mark on an enemy. When it is full, the enemy is slowed, and loses armour and resistance for a while.</summary>
public class DaenaSkill2 : BaseSkillHero<DaenaSkillData2>
{
    /// <summary>How many seconds a full mark is still shown at most.</summary>
    const float FullSeconds = 0.667f;

    /// <summary>A mark for each of Daena's outfits.</summary>
    public List<StackMarkEffect> marks = [];

    /// <summary>The effect that lowers an enemy's armour. The player sees it, unlike the effect that lowers the resistance.</summary>
    public AffectStatEffect softSpot = null!;

    Action<StackMarkEffect> OnCounted => field ??= HandleOnIncreaseStack;

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += Mark;
    }

    void Mark(CombatEvent hit)
    {
        if (!IsReady || hit.AttackType != AttackType.RANGED || myHero.isSilent || !hit.Target.Exists() || hit.Target.isDead)
            return;

        var id = myHero.ForSkin(marks).id;
        if (hit.Target.GetEffect(id) is StackMarkEffect known)
        {
            known.SetIncreaseStack();
            return;
        }

        var mark = EffectSpawner.Take<StackMarkEffect>(id);
        mark.SetStackMarkData(0, data.stack[Level], OnCounted);
        mark.SetData(data.slowTime[Level], hit.Target.Position, hit.Target, size: 1, isFlip: false);
        mark.Init();
    }

    /// <summary>Called when an arrow hits a marked enemy. If the mark is full now, weakens the enemy; if not, restarts the mark's time.</summary>
    void HandleOnIncreaseStack(StackMarkEffect mark)
    {
        if (!mark.IsMaxStack)
        {
            mark.SetIncreaseTimeExpire(data.slowTime[Level]);
            return;
        }

        if (mark.liveTime > FullSeconds)
            mark.SetIncreaseTimeExpire(FullSeconds);
        LayOpen(mark.target!);
    }

    void LayOpen(BaseUnit enemy)
    {
        SlowEffect.Put(enemy, data.slowPercent[Level], data.slowTime[Level]);
        Reduce(EffectSpawner.Take<AffectStatEffect>(softSpot.id), enemy, EFFECT_TYPE.ARMOR, StatType.ARMOR, data.reduceArmorPercent[Level]);
        Reduce(AffectStatEffect.Unseen(), enemy, EFFECT_TYPE.RESISTANCE, StatType.RESISTANCE, data.reduceResistancePercent[Level]);
        myHero.soundModule?.PlaySound(SoundType.SKILL2);
    }

    void Reduce(AffectStatEffect loss, BaseUnit enemy, EFFECT_TYPE kind, StatType stat, float share) =>
        loss.SetAffectData(share, isPercent: true, myHero, enemy, kind, stat, isIncrease: false, data.reduceTime[Level]).Init();
}
