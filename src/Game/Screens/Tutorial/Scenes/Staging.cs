namespace Lampway;

/// <summary>A scene of the prologue with figures of its own. The battle's heroes and effects are hidden meanwhile.</summary>
public class StagedScene : PrologueScene
{
    readonly List<Group> _hidden = [];

    public override void Created()
    {
        base.Created();
        EventManager.OnDeselectUnit(UIManager.Instance.currentUnit);
        Hide(HeroSpawner.Instance.Node);
        Hide(EffectSpawner.Instance.Node);
        Hide(AuraSpawner.Instance.Node);
    }

    public override void Destroyed()
    {
        _hidden.ForEach(group => group.alpha = 1);
        base.Destroyed();
    }

    protected void Hide(Node pool) => _hidden.Add(pool.OutOfSight());
}

static class Staging
{
    /// <summary>Hides a node with everything below it. To show it again, set the alpha of the returned group.</summary>
    public static Group OutOfSight(this Node pool)
    {
        var group = pool.Get<Group>() ?? pool.Add<Group>();
        group.alpha = 0;
        return group;
    }

    /// <summary>Moves a figure from the scene to the map, so that it stays when the scene is over or skipped.</summary>
    public static void StayOnMap(this Node figure)
    {
        figure.Active = true;
        figure.MoveTo(MapController.Instance.Node, keepPlace: true);
    }
}

// Components for the objects of scenes that tell the story. Most have a method that a cue calls.

/// <summary>A figure that can be mirrored, to face the other way.</summary>
public class Actor : Component
{
    public void Turn() => Node.Scale *= new Vector2(-1, 1);
}

/// <summary>Removes its object after some seconds of game time.</summary>
public class Passing : Component
{
    public float seconds;

    public override void Step()
    {
        if ((seconds -= World.Clock.Delta) <= 0)
            Node.Destroy();
    }
}

/// <summary>One camera shot of a prologue scene, taken on its cue. Where the camera stops is measured from this object.</summary>
public class Shot : Component
{
    public Camera camOverview = null!;

    /// <summary>The height of the camera's view at the end of the shot, as a share of the usual one.</summary>
    public float share = 1;

    /// <summary>The height of the camera's view at the start, as a share of the usual one, after a cut to this object. 0 for no cut.</summary>
    public float from;

    /// <summary>Where the camera stops, in world units from this object.</summary>
    public Vector2 way;

    /// <summary>How many seconds the camera moves. If 0, it jumps. Its view then stays until the next shot.</summary>
    public float seconds;

    static float UsualHeight => CameraController.Instance.OrthographicSize;

    public void Take()
    {
        var view = camOverview;
        World.Tweens.Stop(view);
        if (from > 0)
            Show(Node.WorldPosition.AsVector2(), UsualHeight * from);

        var fromPlace = view.Node.WorldPosition.AsVector2();
        var fromSize = view.halfHeight;
        var toPlace = Node.WorldPosition.AsVector2() + way;
        var toSize = UsualHeight * share;
        World.Tweens.Run(view, seconds, part => Show(Vector2.Lerp(fromPlace, toPlace, part), float.Lerp(fromSize, toSize, part)))
            .Ease(from > 0 ? Ease.Linear : Ease.InOutSine);
    }

    /// <summary>Shakes the camera of a cutscene, for example because something heavy has landed.</summary>
    public void Jolt() => ScreenShake.Jolt(camOverview, new(.2f), .5f);

    void Show(Vector2 place, float halfHeight)
    {
        camOverview.Node.WorldPosition = new(place, camOverview.Node.WorldPosition.Z);
        camOverview.halfHeight = halfHeight;
    }
}

/// <summary>In a scene that tells the story, moves its object in one curve to a goal.</summary>
public class Flight : Component
{
    /// <summary>Bends the curve: the point towards which the object starts, in world units from the middle between start and goal.</summary>
    public Vector2 bend;
    public Vector2 goal;
    public float seconds = 1;

    /// <summary>How many times larger the object is at the start than at the end, for figures that come from high above.</summary>
    public float shrink = 1;

    public void Fly()
    {
        var from = Node.WorldPosition;
        var size = Node.Scale;
        var over = (from.AsVector2() + goal) / 2 + bend;
        World.Tweens.Run(this, seconds, part =>
        {
            var way = Vector2.Lerp(Vector2.Lerp(from.AsVector2(), over, part), Vector2.Lerp(over, goal, part), part);
            Node.WorldPosition = new(way, from.Z);
            Node.Scale = size * float.Lerp(1, 1 / shrink, part);
        });
    }
}

/// <summary>Plays a sound on its cue.</summary>
public class SceneSound : Component
{
    public SoundClip clip = null!;

    public void Sound() => SoundManager.Instance.PlaySound(clip);
}
