namespace Lampway;

/// <summary>Its hero learns from every enemy that falls inside it, by whoever's hand.</summary>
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
