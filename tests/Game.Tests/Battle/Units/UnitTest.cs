namespace Lampway.Tests;

/// <summary>A fight in which the units themselves are looked at.</summary>
public abstract class UnitTest : FightTest
{
    protected static DynamicEffect Put(int id, BaseUnit unit) => (DynamicEffect)EffectSamples.Put(id, unit, source: unit, seconds: 10);

    /// <summary>The effects of that kind that are on the field.</summary>
    protected static List<T> Shown<T>(int id) where T : BaseEffect => Effects<T>().FindAll(effect => effect.id == id);

    /// <summary>Changes what it deals.</summary>
    public class Striker : BaseUnit
    {
        public float Extra { get; set; }

        public override float GetModifyDealDamage(CombatEvent hit) => hit.Damage + Extra;
    }
}
