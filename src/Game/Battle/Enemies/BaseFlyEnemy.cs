namespace Lampway;

/// <summary>A flying enemy, which loses its shadow when it dies. Soldiers can't reach it because its template has the type FLY.</summary>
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
