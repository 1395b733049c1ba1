namespace Lampway;

/// <summary>An active skill that shakes the ground round the hero himself, wherever he was sent for it: all enemies there are stunned and hurt.</summary>
/// <param name="blow">The event of his clip at which he strikes.</param>
/// <param name="seconds">For so long it also catches whoever steps into it.</param>
public abstract class ShockSkillHero<T>(string blow, float seconds = 0.2f) : ActiveSkillHero<T> where T : ShockSkillData
{
    /// <summary>One for each outfit.</summary>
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

/// <summary>The table of such a skill.</summary>
public abstract class ShockSkillData : CooldownSkillData
{
    public readonly NumberColumn range = new("range");     // from how far he casts it
    public readonly NumberColumn region = new("region");   // radius
    public readonly NumberColumn damage = new("damage");
    public readonly NumberColumn stunTime = new("stun_time");   // seconds
}
