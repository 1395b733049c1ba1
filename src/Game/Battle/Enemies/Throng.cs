namespace Lampway;

/// <summary>The closer enemies stand together, the darker all of them but their heads: so heads can be counted, and who is alone or ours stands out.</summary>
public class Throng : Component
{
    /// <summary>In world units: whoever is nearer hides a part of the other.</summary>
    const float Elbow = .6f;

    /// <summary>Among so many it is darkest.</summary>
    const float Thick = 4;

    /// <summary>Nobody's shade changes at a stroke.</summary>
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
        var count = -1;   // it finds itself too
        foreach (var other in _places)
        {
            if (Vector2.DistanceSquared(place, other) < Elbow * Elbow)
                count++;
        }
        return count;
    }
}
