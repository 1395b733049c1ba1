namespace Lampway;

/// <summary>Falling Star: by chance, the mage pulls a star out of the sky and throws it, instead of attacking.</summary>
public class MysticSkill0 : TowerSkill<MysticSkill0Data>
{
    const float FlyTime = 0.6f;

    /// <summary>If the skill is ready, chance decides, so each call may return something else.</summary>
    public override bool IsMatchSkillCondition => base.IsMatchSkillCondition && RandomUtils.GetBool(data.activeRates[Level]);

    /// <summary>Calls the star down. If the target has died meanwhile, none falls.</summary>
    public override void Utilize()
    {
        var reader = ((MageTower)Tower).myMage;
        if (reader.Aim is not { IsDead: false } target)
            return;

        BulletSpawner.Take<MysticSkill0Ball>(BulletIdConstants.MYSTIC_SKILL0_BULLET, reader.ShootPoint)
            .Init(Tower.GetMaxDamage() * data.damageBaseOnAttacks[Level], FlyTime, reader, target);
    }
}

/// <summary>Good Omens: kills light stars over the roof, up to a limit, and speed up the mage. All go out if he hits nobody for a while.</summary>
public class MysticSkill1 : TowerSkill<MysticSkill1Data>
{
    /// <summary>One sound for each star over the roof, in the order in which kills light them.</summary>
    public HeroSound audioSkill = new();

    int _headStackCount;
    EffectHandle _omens;

    Mage Reader => ((MageTower)Tower).myMage;
    Action<CombatEvent> Hit => field ??= _ => KeepAlight();
    Action<CombatEvent> Kill => field ??= _ => LightStar();

    public override void OnUpgrade()
    {
        if (!IsUnlockUpgrade())
            return;

        Reader.OnAttack += Hit;
        Reader.OnKill += Kill;
    }

    public override void OnSell()
    {
        Reader.OnAttack -= Hit;
        Reader.OnKill -= Kill;
        _omens.End();
    }

    void LightStar()
    {
        if (!_omens.IsRunning)
            _headStackCount = 0;
        if (_headStackCount >= data.stacks[Level])
            return;

        _omens.End();
        _headStackCount++;
        BonusAspd();
        SoundManager.Instance.PlaySound(audioSkill.GetClip(_headStackCount - 1));
    }

    void BonusAspd()
    {
        var secondsSaved = StatsUtils.GetAttackSpeedIncrease(data.aspdBonuses[Level] * _headStackCount, Tower.maxAttackSpeed);
        var omens = EffectSpawner.Take<GoodOmensEffect>(EffectIdConstants.GOOD_OMENS);
        omens.SetAffectData(secondsSaved, isPercent: false, Tower, Tower, EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.autoDebuffTimes[Level]);
        omens.Light(_headStackCount);
        omens.Init();
        _omens = omens.Handle;
    }

    void KeepAlight()
    {
        if (_omens.IsRunning)
            _omens.Effect!.ApplyLiveTime(data.autoDebuffTimes[Level]);
    }
}

/// <summary>Makes the mage attack faster, and shows a constellation over the roof, with a star for each kill that counts.</summary>
public class GoodOmensEffect : AffectStatEffect
{
    public List<Node> stars = [];

    /// <summary>Flares up at the star that was lit last.</summary>
    public Node flare = null!;

    public void Light(int count)
    {
        for (var i = 0; i < stars.Count; i++)
            stars[i].Active = i < count;
        flare.Position = stars[Math.Clamp(count, 1, stars.Count) - 1].Position;
    }
}
