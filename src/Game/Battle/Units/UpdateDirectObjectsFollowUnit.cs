namespace Lampway;

/// <summary>Moves what a unit carries to its other side when the unit turns round. Not used.</summary>
[Kept]
public class UpdateDirectObjectsFollowUnit : Component
{
    public BaseUnit objectFollow = null!;
    public List<Node> listTranfFollows = [];
    public List<Sprite> listSpriteFollows = [];

    bool _isFlipX;

    public override void Started() => _isFlipX = objectFollow.IsFlip;

    public override void Step()
    {
        if (objectFollow.IsFlip == _isFlipX)
            return;

        _isFlipX = objectFollow.IsFlip;
        foreach (var follower in listTranfFollows)
            follower.Position *= new Vector3(-1, 1, 1);
        foreach (var sprite in listSpriteFollows)
            sprite.flipX = _isFlipX;
    }
}
