namespace Lampway;

/// <summary>Where every effect comes from, and goes back to.</summary>
public class EffectSpawner : Spawner<EffectSpawner, BaseEffect>
{
    /// <summary>Whoever takes one sets it up and calls its Init at once.</summary>
    public BaseEffect? GetEffect(int id) => Get(id);

    /// <summary>One that needs nothing else.</summary>
    public static void Show(BaseEffect template, Vector3 place, float size = 1) => Show(template.id, place, size);

    public static void Show(int id, Vector3 place, float size = 1)
    {
        var effect = Take<BaseEffect>(id);
        effect.SetSize(size);
        effect.Init(place);
    }

    public void PushEffect(BaseEffect? effect) => Push(effect);

    /// <summary>Clears the field. Status effects give back what they took.</summary>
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
