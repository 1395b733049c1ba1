namespace Lampway;

/// <summary>He digs a grave for everyone at that place. When they lie in it, their bones fly at their friends.</summary>
public class AldrychSkill0 : ActiveSkillHero<AldrychSkillData0>
{
    const float DigSeconds = 0.8f, FillSeconds = 2, BoneSeconds = 0.4f, BoneLyingSeconds = 0.1f;

    /// <summary>One of each for each outfit. The first shows at once who is meant.</summary>
    public List<DynamicEffect> claims = [];
    public List<BaseEffect> graves = [];
    public List<GraveBone> bones = [];
    public SoundClip? digSound, fillSound;

    readonly List<UnitRef> _customers = [];
    readonly List<Vector3> _filled = [];
    readonly List<BaseEnemy> _enemies = [];

    public override float region => data.region[Level];

    Action<BaseUnit> OnCaught => field ??= Claim;
    Action OnDug => field ??= ShowGraves;
    Action OnFilled => field ??= Fill;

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

    /// <summary>Each lies where its customer will be by then. If nobody was there, one stays empty: so the player sees where he missed.</summary>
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

        // Only now is it known who is left to be hit.
        foreach (var grave in _filled)
            ThrowBones(grave, damage * data.damageSecondPer[Level]);
        SoundManager.Play(fillSound);
        if (_customers.Count > 0)
            CameraController.Shake();
    }

    void ThrowBones(Vector3 grave, float damage)
    {
        var left = AldrychSkillData0.number;
        EnemySpawner.Instance.Node.GetAll(_enemies);
        for (var i = 0; i < _enemies.Count && left > 0; i++)
        {
            if (_enemies[i] is not { isDead: false, Node.Layer: LayerConstants.ENEMY } enemy || !MathUtils.IsInCircleRange(enemy.Position, grave, data.rangeSecond[Level]))
                continue;

            BulletSpawner.Take(myHero.ForSkin(bones), grave).Init(damage, BoneSeconds, myHero, enemy, onFlyFinish: null, BoneLyingSeconds);
            left--;
        }
    }
}

/// <summary>A bone out of a filled grave.</summary>
public class GraveBone : Arrow
{
    protected override void Hit(BaseUnit target) => SkillNumber.Attack(Source, target, Damage, DamageType, AttackType.RANGED);
}
