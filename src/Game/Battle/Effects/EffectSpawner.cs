namespace Lampway;

/// <summary>The pool of all effects.</summary>
public class EffectSpawner : Spawner<EffectSpawner, BaseEffect>
{
    /// <summary>Takes an effect from the pool, which the caller must set up and Init at once. Null if its template is missing or faulty.</summary>
    public BaseEffect? GetEffect(int id) => Get(id);

    /// <summary>Shows an effect that needs only a place and a scale.</summary>
    public static void Show(BaseEffect template, Vector3 place, float size = 1) => Show(template.id, place, size);

    public static void Show(int id, Vector3 place, float size = 1)
    {
        var effect = Take<BaseEffect>(id);
        effect.SetSize(size);
        effect.Init(place);
    }

    public void PushEffect(BaseEffect? effect) => Push(effect);

    /// <summary>Ends all effects in the battle. Stats that they changed are restored.</summary>
    [Kept]
    public void PushAllEffectActive()
    {
        List<BaseEffect> effects = [];
        Node.GetAll(effects);
        foreach (var effect in effects)
            effect.PushEffect();
    }

    protected override string TemplateOf(int id) => PrefabPathUtils.Effect(id);
}
