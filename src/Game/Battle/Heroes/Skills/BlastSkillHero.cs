namespace Lampway;

/// <summary>An active skill that ends in a blast at the chosen point, which slows and hurts all enemies around it.</summary>
public abstract class BlastSkillHero<T> : ActiveSkillHero<T> where T : BlastSkillData
{
    /// <summary>How the blast looks, for each of the hero's outfits.</summary>
    public List<BaseEffect> explosions = [];
    public SoundClip? blastSound;

    public override float region => data.region[Level];

    public abstract override float SecondsToBlow { get; }

    /// <summary>How many seconds the blast also hits enemies who come into it.</summary>
    protected virtual float BlastSeconds => 0.2f;

    Action<BaseUnit> OnCaught => field ??= Catch;

    protected abstract void Strike(BaseUnit enemy);

    protected void Blast(Vector3 place)
    {
        EffectSpawner.Show(myHero.ForSkin(explosions), place);
        FindAround(place, region, OnCaught, seconds: BlastSeconds);
        SoundManager.Play(blastSound);
        CameraController.Shake();
    }

    void Catch(BaseUnit enemy)
    {
        SlowEffect.Put(enemy, data.slowPercent[Level], data.slowTime[Level]);
        Strike(enemy);
    }
}

/// <summary>The table of an active skill that ends in a blast.</summary>
public abstract class BlastSkillData : CooldownSkillData
{
    public readonly NumberColumn region = new("region");              // radius of the blast
    public readonly NumberColumn slowPercent = new("slow_percent");   // how much slower enemies get, in percent: 30, not 0.3
    public readonly NumberColumn slowTime = new("slow_time");         // seconds for which enemies are slowed (bosses: half)
}
