namespace Lampway;

/// <summary>Shows some of an object's children, which are effects, one after another. Then it chooses again, endlessly.</summary>
public class RandomEffect : Component
{
    public Node effectRoot = null!;
    public int minEffects, maxEffects;

    /// <summary>The seconds before each effect, and how many more or fewer they can be.</summary>
    public float delay2Effect, delay2EffectRange;

    /// <summary>The seconds from the end of the last effect until the next choice, and how many more or fewer they can be.</summary>
    public float delayShowEffects, delayShowEffectsRange;

    /// <summary>How many seconds the last effect of each choice gets to end.</summary>
    public float duration;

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
