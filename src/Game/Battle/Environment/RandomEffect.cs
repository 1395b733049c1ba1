namespace Lampway;

/// <summary>Shows some of the effects below an object, one after another. Then it chooses again, endlessly.</summary>
public class RandomEffect : Component
{
    public Node effectRoot = null!;
    public int minEffects, maxEffects;

    /// <summary>The seconds between two effects, and before the next round, which also waits for <see cref="duration"/>. Each varies by its range.</summary>
    public float delay2Effect, delay2EffectRange, delayShowEffects, delayShowEffectsRange, duration;

    public override void Activated() => Run(Show());

    protected override IEnumerable<string> Mistakes() =>
        minEffects > maxEffects || maxEffects > effectRoot.Children.Count ? ["maxEffects must lie between minEffects and the number of effects"] : [];

    IEnumerable<Wait> Show()
    {
        var effects = effectRoot.Children;
        while (true)
        {
            foreach (var effect in effects)
                effect.Active = false;

            var count = World.Looks.Next(minEffects, maxEffects + 1);
            for (var i = 0; i < effects.Count; i++)
            {
                // Gives each effect the same chance: count are still to be chosen, out of all that are left.
                if (World.Looks.Next(effects.Count - i) >= count)
                    continue;

                count--;
                yield return Wait.Seconds(About(delay2Effect, delay2EffectRange));
                effects[i].Active = true;
            }
            yield return Wait.Seconds(About(delayShowEffects, delayShowEffectsRange) + duration);
        }
    }

    float About(float seconds, float range) => World.Looks.Between(seconds - range, seconds + range);
}
