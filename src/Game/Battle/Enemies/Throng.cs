namespace Lampway;

/// <summary>
/// Darkens the bodies of enemies that stand close together, but not their heads, and no bosses.
/// So the player can count heads, and single enemies and the player's units stand out.
/// </summary>
public class Throng : Component
{
    /// <summary>The distance below which two enemies count as neighbours when a crowd is darkened, in world units.</summary>
    const float Elbow = .6f;

    /// <summary>With this many neighbours, an enemy is darkened fully; with fewer, less.</summary>
    const float Thick = 4;

    const float SecondsBetweenLooks = .1f;

    /// <summary>How far an enemy's shade moves towards the right one every <see cref="SecondsBetweenLooks"/>, as a share of the difference.</summary>
    const float PartOfChange = .3f;

    static readonly Color Dusk = new(.6f, .52f, .76f);

    readonly List<BaseEnemy> _enemies = [];
    readonly List<Vector2> _places = [];
    double _nextLook;

    public override void Step()
    {
        if (World.Clock.Now < _nextLook)
            return;

        _nextLook = World.Clock.Now + SecondsBetweenLooks;
        Node.GetAll(_enemies);
        _enemies.RemoveAll(static enemy => enemy.isDead);
        _places.Clear();
        foreach (var enemy in _enemies)
            _places.Add(enemy.Position.AsVector2());

        for (var i = 0; i < _enemies.Count; i++)
        {
            if (_enemies[i] is { IsBoss: false, myAnimSkeleton: { } figure })
                figure.shade = Color.Mix(figure.shade, Color.Mix(Color.White, Dusk, Math.Min(Neighbours(_places[i]) / Thick, 1)), PartOfChange);
        }
    }

    int Neighbours(Vector2 place)
    {
        var count = -1;   // the enemy itself is found, too
        foreach (var other in _places)
        {
            if (Vector2.DistanceSquared(place, other) < Elbow * Elbow)
                count++;
        }
        return count;
    }
}
