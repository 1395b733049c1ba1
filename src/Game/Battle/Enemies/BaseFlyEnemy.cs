namespace Lampway;

/// <summary>A flying enemy. Nobody can block it, because its template has the type FLY.</summary>
public class BaseFlyEnemy : BaseEnemy
{
    public override void Init()
    {
        base.Init();
        myAnimSkeleton?.castsShadow = true;
    }

    protected override void HandleOnGetKilled(CombatEvent hit)
    {
        base.HandleOnGetKilled(hit);
        myAnimSkeleton?.castsShadow = false;
    }
}
