namespace Lampway;

/// <summary>
/// Darkens enemies that stand close together, except for their heads. So heads can be counted, and single enemies and the player's units stand out.
/// </summary>
public class Throng : Component
{
    /// <summary>Enemies closer than this hide parts of each other, and count as neighbours. In world units.</summary>
    const float Elbow = .6f;

    /// <summary>How many neighbours an enemy needs to be darkest.</summary>
    const float Thick = 4;

    /// <summary>Seconds between two updates, and which part of the missing change each of them makes. So shades change smoothly.</summary>
    const float SecondsBetweenLooks = .1f, PartOfChange = .3f;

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
        var count = -1;   // it also counts itself
        foreach (var other in _places)
        {
            if (Vector2.DistanceSquared(place, other) < Elbow * Elbow)
                count++;
        }
        return count;
    }
}
