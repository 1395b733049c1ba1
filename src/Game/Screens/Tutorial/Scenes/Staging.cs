namespace Lampway;

/// <summary>A scene in which others play the heroes. They themselves are out of sight meanwhile, with all that shines round them.</summary>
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
    /// <summary>With all below it. Whoever wants it back sets the group's alpha.</summary>
    public static Group OutOfSight(this Node pool)
    {
        var group = pool.Get<Group>() ?? pool.Add<Group>();
        group.alpha = 0;
        return group;
    }

    /// <summary>It is there when the scene has gone, also for whoever skips it.</summary>
    public static void StayOnMap(this Node figure)
    {
        figure.Active = true;
        figure.MoveTo(MapController.Instance.Node, keepPlace: true);
    }
}

// What the cues of all these scenes may call.

/// <summary>A figure that can turn round.</summary>
public class Actor : Component
{
    public void Turn() => Node.Scale *= new Vector2(-1, 1);
}

/// <summary>It goes after so many seconds of the battle.</summary>
public class Passing : Component
{
    public float seconds;

    public override void Step()
    {
        if ((seconds -= World.Clock.Delta) <= 0)
            Node.Destroy();
    }
}

/// <summary>One shot of a scene: on its cue the view comes to where this lies.</summary>
public class Shot : Component
{
    public Camera camOverview = null!;

    /// <summary>The share of the usual view that it shows in the end.</summary>
    public float share = 1;

    /// <summary>It begins with a cut, showing that share; left out, the view comes from wherever it is.</summary>
    public float from;

    /// <summary>After a cut it goes so far on.</summary>
    public Vector2 way;

    /// <summary>Until the end. With 0 it is a mere cut.</summary>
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

    /// <summary>Something heavy has come down.</summary>
    public void Jolt() => ScreenShake.Jolt(camOverview, new(.2f), .5f);

    void Show(Vector2 place, float halfHeight)
    {
        camOverview.Node.WorldPosition = new(place, camOverview.Node.WorldPosition.Z);
        camOverview.halfHeight = halfHeight;
    }
}

/// <summary>Flies in one curve from where it is to its goal.</summary>
public class Flight : Component
{
    /// <summary>The place towards which it sets out, seen from the middle of its way.</summary>
    public Vector2 bend;
    public Vector2 goal;
    public float seconds = 1;

    /// <summary>Who comes from high above is so many times as large at first.</summary>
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

/// <summary>Is heard on its cue.</summary>
public class SceneSound : Component
{
    public SoundClip clip = null!;

    public void Sound() => SoundManager.Instance.PlaySound(clip);
}
