namespace Lampway;

/// <summary>Shows a few sparks wherever the player clicks, above everything else. Does nothing during a battle.</summary>
public class TouchEffect : Component
{
    /// <summary>The sparks of one click. Copied if all earlier copies are still visible.</summary>
    public Particles effectTouch = null!;

    readonly List<Particles> _poolEffect = [];

    public override void Step()
    {
        foreach (var effect in _poolEffect)
            effect.Node.Active &= effect.IsAlive;

        var touch = World.Input.Primary;
        if (touch.WentDown && !SceneManager.Instance.IsSceneActive(SceneNameConstants.GAME_PLAY))
            ShowEffect(touch.Place - World.Screen.Size / 2);
    }

    void ShowEffect(Vector2 place)
    {
        var effect = GetPoolEffect();
        effect.Node.Position = new Vector3(place, 0);
        effect.Node.Active = true;
    }

    Particles GetPoolEffect()
    {
        foreach (var effect in _poolEffect)
        {
            if (!effect.Node.Active)
                return effect;
        }
        _poolEffect.Add(GameObjectUtils.AddChildren(effectTouch, Node));
        return _poolEffect[^1];
    }
}
