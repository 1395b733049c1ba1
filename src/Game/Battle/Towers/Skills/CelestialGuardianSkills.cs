namespace Lampway;

/// <summary>Halo: an aura in which all towers deal more damage and attack faster, as long as its own tower stands.</summary>
public class CelestialGuardianSkill0 : TowerSkill<CelestialGuardianSkill0Data>
{
    const float Range = 4;

    public SoundClip audioSkill = null!;
    public CelestialGuardianAura myAura = null!;

    CelestialGuardianAura? _halo;

    /// <summary>Starts the aura. Replaces the tower's earlier one.</summary>
    public override void Utilize()
    {
        PutOut();
        _halo = AuraSpawner.Take<CelestialGuardianAura>(myAura.id);
        _halo.Node.WorldPosition = Tower.Position;
        _halo.Init(Tower, Range, priority: Level, data.damageBonuses[Level], data.aspdBonuses[Level]);
        SoundManager.Instance.PlaySound(audioSkill);
    }

    public override void OnUpgrade() => Utilize();

    public override void OnSell() => PutOut();

    void PutOut()
    {
        _halo?.DestroyAura();
        _halo = null;
    }
}

/// <summary>Sunstone: a stone that bursts. If it kills, the skill is ready again at once.</summary>
public class CelestialGuardianSkill1 : TowerSkill<CelestialGuardianSkill1Data>
{
    const float FlightSeconds = .4f;

    public HeroSound audioSkill = new();

    Action OnKill => field ??= () => Skills.StartCooldown(this, time: 0);

    /// <summary>Throws the stone. If no enemy is in sight by now, the skill stays ready for the next attack.</summary>
    public override void Utilize()
    {
        if (Tower.FirstInSight() is not { } target)
            return;

        StartCooldown();
        var stone = BulletSpawner.Take<CelestialGuardianSkill1Bullet>(BulletIdConstants.CELESTIAL_GUARDIAN_SKILL1, ((RangedTower)Tower).ShootPoint);
        stone.Init(data.damage[Level], data.percentConvertResist[Level], FlightSeconds, Tower, target, OnKill);
        SoundManager.Instance.PlaySound(audioSkill.GetClip(-1));
    }
}
