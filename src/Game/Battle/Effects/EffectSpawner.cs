namespace Lampway;

/// <summary>Where every effect comes from, and goes back to.</summary>
public class EffectSpawner : Spawner<EffectSpawner, BaseEffect>
{
    /// <summary>World units that a word takes, to each side and up and down.</summary>
    static readonly Vector2 WordRoom = new(1.1f, .5f);

    readonly List<TextEffect> _words = [];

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

    /// <summary>Another word there would cover one that is still being read.</summary>
    public bool HasWordAt(Vector3 place)
    {
        Node.GetAll(_words);
        foreach (var word in _words)
        {
            var apart = Vector2.Abs((word.Node.WorldPosition - place).AsVector2());
            if (apart.X < WordRoom.X && apart.Y < WordRoom.Y)
                return true;
        }
        return false;
    }

    /// <summary>Clears the field. Status effects give back what they took.</summary>
    public void PushAllEffectActive()
    {
        List<BaseEffect> effects = [];
        Node.GetAll(effects);
        foreach (var effect in effects)
            effect.PushEffect();
    }

    protected override string TemplateOf(int id) => PrefabPathUtils.Effect(id);
}
