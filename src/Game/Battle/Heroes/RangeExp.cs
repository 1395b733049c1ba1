namespace Lampway;

/// <summary>Gives its hero experience for each enemy that dies in the circle, whoever kills it. None if he is dead or at the highest level.</summary>
public class RangeExp : ListSensor
{
    public BaseHero myHost = null!;

    public override void Created()
    {
        Action<CombatEvent> learn = death => myHost.GainExp(((BaseEnemy)death.Target).expGain);
        UnitInRange = enemy => enemy.OnGetKilled.PutLast(learn);
        UnitOutRange = enemy => enemy.OnGetKilled -= learn;
    }

    protected override bool Notices(BaseUnit unit) => unit is BaseEnemy;
}
