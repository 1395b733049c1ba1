namespace Lampway;

/// <summary>An active skill that ends in a blast at the chosen point, which slows and hurts all enemies around it.</summary>
public abstract class BlastSkillHero<T> : ActiveSkillHero<T> where T : BlastSkillData
{
    /// <summary>One for each outfit.</summary>
    public List<BaseEffect> explosions = [];
    public SoundClip? blastSound;

    public override float region => data.region[Level];

    public abstract override float SecondsToBlow { get; }

    Action<BaseUnit> OnCaught => field ??= Catch;

    protected abstract void Strike(BaseUnit enemy);

    protected void Blast(Vector3 place)
    {
        EffectSpawner.Take<BaseEffect>(myHero.ForSkin(explosions).id).Init(place);
        FindAround(place, region, OnCaught);
        SoundManager.Instance.PlaySound(blastSound);
        if (!CameraController.IsNull)
            CameraController.Instance.Shake();
    }

    void Catch(BaseUnit enemy)
    {
        if (enemy.isDead)
            return;

        var slow = EffectSpawner.Take<SlowEffect>(EffectIdConstants.SLOW);
        slow.SetSlowData(data.slowPercent[Level], data.slowTime[Level], enemy);
        slow.Init();
        Strike(enemy);
    }
}

/// <summary>The table of such a skill.</summary>
public abstract class BlastSkillData : CooldownSkillData
{
    public readonly NumberColumn region = new("region");              // radius
    public readonly NumberColumn slowPercent = new("slow_percent");   // whole, as a SlowEffect takes it
    public readonly NumberColumn slowTime = new("slow_time");         // seconds
}
