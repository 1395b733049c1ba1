namespace Lampway;

/// <summary>A flyer whose shadow goes with its life. What keeps it out of the soldiers' reach is the type FLY in its template.</summary>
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
