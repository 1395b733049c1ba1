namespace Lampway;

/// <summary>An active skill that shakes the ground round the hero, wherever he goes to use it. It stuns and hurts all enemies there.</summary>
/// <param name="blow">The event of the hero's clip at which he strikes.</param>
/// <param name="seconds">How many seconds the shock also hits enemies who come into its circle.</param>
public abstract class ShockSkillHero<T>(string blow, float seconds = 0.2f) : ActiveSkillHero<T> where T : ShockSkillData
{
    /// <summary>How the shock looks, for each of the hero's outfits.</summary>
    public List<BaseEffect> shocks = [];

    public override float region => data.region[Level];
    public override bool IsAroundHero => true;
    public override float SecondsToBlow => SecondsTo(blow);

    Action<BaseUnit> OnCaught => field ??= Catch;

    protected abstract void Strike(BaseUnit enemy);

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName == blow)
            Land();
    }

    protected virtual void Land()
    {
        EffectSpawner.Show(myHero.ForSkin(shocks), myHero.Position);
        FindAround(myHero.Position, region, OnCaught, seconds: seconds);
        CameraController.Shake();
    }

    void Catch(BaseUnit enemy)
    {
        StunEffect.Put(enemy, data.stunTime[Level]);
        Strike(enemy);
    }
}

/// <summary>The table of an active skill that shakes the ground round the hero.</summary>
public abstract class ShockSkillData : CooldownSkillData
{
    public readonly NumberColumn range = new("range");     // how close to the aimed point the hero must be to use the skill
    public readonly NumberColumn region = new("region");   // radius in which the ground shakes and enemies are hurt
    public readonly NumberColumn damage = new("damage");
    public readonly NumberColumn stunTime = new("stun_time");   // seconds for which enemies are stunned (bosses: half)
}
