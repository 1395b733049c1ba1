namespace Lampway.Tests;

/// <summary>Base of tests about the units themselves.</summary>
public abstract class UnitTest : FightTest
{
    protected static DynamicEffect Put(int id, BaseUnit unit) => (DynamicEffect)EffectSamples.Put(id, unit, source: unit, seconds: 10);

    /// <summary>Returns the effects with that id that are on the field.</summary>
    protected static List<T> Shown<T>(int id) where T : BaseEffect => Effects<T>().FindAll(effect => effect.id == id);

    /// <summary>A unit whose hits can deal extra damage.</summary>
    public class Striker : BaseUnit
    {
        public float Extra { get; set; }

        public override float GetModifyDealDamage(CombatEvent hit) => hit.Damage + Extra;
    }
}
