namespace Lampway;

/// <summary>Digs a grave for each enemy near the chosen point. Its closing hurts the enemy. If that kills, bones fly out and hit others.</summary>
public class AldrychSkill0 : ActiveSkillHero<AldrychSkillData0>
{
    const float DigSeconds = 0.8f, FillSeconds = 2, BoneSeconds = 0.4f, BoneLyingSeconds = 0.1f;

    /// <summary>The mark that shows from the start which enemies the skill will hit. One for each of Aldrych's outfits.</summary>
    public List<DynamicEffect> claims = [];

    /// <summary>How a grave looks, for each of Aldrych's outfits.</summary>
    public List<BaseEffect> graves = [];

    /// <summary>The bone that flies at another enemy when a grave has killed one. One for each of Aldrych's outfits.</summary>
    public List<GraveBone> bones = [];
    public SoundClip? digSound, fillSound;

    readonly List<UnitRef> _customers = [];
    readonly List<Vector3> _filled = [];
    float _boneDamage;

    public override float region => data.region[Level];

    Action<BaseUnit> OnCaught => field ??= Claim;
    Action OnDug => field ??= ShowGraves;
    Action OnFilled => field ??= Fill;
    Action<BaseUnit> OnNear => field ??= ThrowBone;

    public override void PlaySkill(Vector3 position)
    {
        base.PlaySkill(position);
        ((Aldrych)myHero).HastenBlast();
        _customers.Clear();
        FindAround(position, region, OnCaught);
        InvokeProxy.Iinvoke.Invoke(this, OnDug, DigSeconds);
        InvokeProxy.Iinvoke.Invoke(this, OnFilled, FillSeconds);
    }

    void Claim(BaseUnit enemy)
    {
        _customers.Add(new(enemy));
        EffectSpawner.Take<DynamicEffect>(myHero.ForSkin(claims).id).InitOn(enemy);
    }

    /// <summary>Shows a grave where each victim should be when it closes. Without victims, shows one where the player aimed.</summary>
    void ShowGraves()
    {
        if (_customers.Count == 0)
            EffectSpawner.Show(myHero.ForSkin(graves), SkillPosition);
        foreach (var customer in _customers)
        {
            if (customer.Unit is { isDead: false } enemy)
                EffectSpawner.Show(myHero.ForSkin(graves), enemy.GetFuturePosition(FillSeconds - DigSeconds));
        }
        SoundManager.Play(digSound);
    }

    void Fill()
    {
        var damage = data.damage[Level] + myHero.resistance * data.magicResPer[Level];
        _filled.Clear();
        foreach (var customer in _customers)
        {
            if (customer.Unit is not { isDead: false } enemy)
                continue;

            Hurt(enemy, damage, DamageType.MAGIC, AttackType.AOE);
            if (enemy.isDead)
                _filled.Add(enemy.Position);
        }

        // The bones come last, because only now is it known who is still alive.
        _boneDamage = damage * data.damageSecondPer[Level];
        foreach (var grave in _filled)
            FindAround(grave, data.rangeSecond[Level], OnNear, atMost: AldrychSkillData0.number);
        SoundManager.Play(fillSound);
        if (_customers.Count > 0)
            CameraController.Shake();
    }

    /// <summary>Throws a bone at an enemy, from the nearest grave that has killed somebody.</summary>
    void ThrowBone(BaseUnit enemy)
    {
        var nearest = _filled[0];
        foreach (var grave in _filled)
        {
            if (Vector3.DistanceSquared(grave, enemy.Position) < Vector3.DistanceSquared(nearest, enemy.Position))
                nearest = grave;
        }
        BulletSpawner.Take(myHero.ForSkin(bones), nearest).Init(_boneDamage, BoneSeconds, myHero, enemy, onFlyFinish: null, BoneLyingSeconds);
    }
}

/// <summary>A bone that flies out of a grave and hits an enemy.</summary>
public class GraveBone : Arrow
{
    protected override void Hit(BaseUnit target) => SkillNumber.Attack(Source, target, Damage, DamageType, AttackType.RANGED);
}
