namespace Lampway;

/// <summary>Shows some of the effects below an object, one after another, and then others, for ever.</summary>
public class RandomEffect : Component
{
    public Node effectRoot = null!;
    public int minEffects, maxEffects;

    /// <summary>Seconds between two of them, and from the last to the next round beyond its duration; each give or take its range.</summary>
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
                // All have the same chance: so many are still to be chosen out of those that are left.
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
