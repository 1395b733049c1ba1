namespace Lampway;

/// <summary>With these the prologue ends. The heroes who have fought are out of sight meanwhile, with all that still shines round them.</summary>
public class ClosingScene : PrologueScene
{
    readonly List<Group> _hidden = [];

    public override void Created()
    {
        base.Created();
        EventManager.OnDeselectUnit(UIManager.Instance.currentUnit);
        Hide(HeroSpawner.Instance.Node);
        Hide(EffectSpawner.Instance.Node);
    }

    public override void Destroyed()
    {
        _hidden.ForEach(group => group.alpha = 1);
        base.Destroyed();
    }

    void Hide(Node pool)
    {
        _hidden.Add(pool.Get<Group>() ?? pool.Add<Group>());
        _hidden[^1].alpha = 0;
    }
}

/// <summary>Gale comes too late for the battle, and stays to say so.</summary>
public class GaleComes : ClosingScene
{
    /// <summary>Where he stops.</summary>
    static readonly Vector2 Place = new(-5.6f, 1.65f);

    public Latecomer gale = null!;

    public override void SkipCutScene()
    {
        gale.Node.MoveTo(MapController.Instance.Node);
        gale.Node.Position = MapController.OnMap(Place);
        gale.Node.GetBelow<Puppet>(inactive: true)!.Play("idle", loop: true);
        base.SkipCutScene();
    }
}

/// <summary>He has his word before the last scene, in which everybody has a place of his own.</summary>
public class Latecomer : Component;

/// <summary>Day breaks over the road, and all who will ever keep it stand there.</summary>
public class RoadBegins : ClosingScene
{
    const float DawnSeconds = 6, NameSeconds = .35f, NameSize = .8f;

    static readonly Color Night = new(.42f, .44f, .68f);

    public Node gamelogo = null!;

    Daylight _land = null!;

    public override void Created()
    {
        base.Created();
        World.First<Latecomer>()?.Node.Destroy();
        _land = GameController.Instance.Node.Add<Daylight>();
        World.Tweens.Run(_land, DawnSeconds, share => _land.color = Color.Mix(Night, Color.White, share));
    }

    public override void Destroyed()
    {
        World.Tweens.Stop(_land);
        _land.color = Color.White;
        base.Destroyed();
    }

    public void ShowName()
    {
        gamelogo.Active = true;
        gamelogo.ScaleTo(NameSize, NameSeconds);
    }
}

/// <summary>A keeper who waits unseen for his cue, shows what he can do, and stays.</summary>
public class Entrance : Component
{
    public Puppet figure = null!;
    public string deed = "", aura = "";
    public SoundClip? sound;

    public void Enter()
    {
        figure.Node.Active = true;
        figure.Play(deed);
        figure.Queue("ready", loop: true);
        if (aura != "")
            figure.Play(aura, loop: true, track: 1);
        SoundManager.Instance.PlaySound(sound);
    }
}

/// <summary>A tower as it will be one day. Where the player has built, his own stands.</summary>
public class TowerToCome : Component
{
    /// <summary>Counted from 0.</summary>
    public int spot;

    public override void Created()
    {
        var place = MapController.Instance.Spots[spot];
        Node.WorldPosition = place.Position;
        if (place.myTower != null)
            Node.Destroy();
    }
}
