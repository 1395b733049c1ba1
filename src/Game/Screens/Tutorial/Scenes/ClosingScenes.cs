namespace Lampway;

/// <summary>The scene in which Gale arrives, too late for the battle. He stays on the map to speak.</summary>
public class GaleComes : StagedScene
{
    public Latecomer latecomer = null!;

    public override void SkipCutScene()
    {
        latecomer.Node.StayOnMap();
        base.SkipCutScene();
    }
}

/// <summary>Marks the figure of Gale that stays on the map after his arrival. The last scene replaces it with its own figure of him.</summary>
public class Latecomer : Component;

/// <summary>The prologue's last scene. Day breaks over the road, and all heroes of the game appear. Its tune continues on the world map.</summary>
public class RoadBegins : StagedScene
{
    const float DawnSeconds = 6;   // how many seconds the day takes to break

    static readonly Color Night = new(.42f, .44f, .68f);

    Daylight _land = null!;

    public override void Created()
    {
        base.Created();
        World.First<Latecomer>()?.Node.Destroy();
        Hide(SoldierSpawner.Instance.Node);   // otherwise the player's soldiers might stand in front of the heroes
        SoundManager.Instance.PlayMusicMenu(SoundManager.HomeTune, fadeIn: true);
        _land = GameController.Instance.Node.Add<Daylight>();
        World.Tweens.Run(_land, DawnSeconds, share => _land.color = Color.Mix(Night, Color.White, share));
    }

    public override void Destroyed()
    {
        World.Tweens.Stop(_land);
        _land.color = Color.White;
        base.Destroyed();
    }

    /// <summary>Called when the prologue's last scene ends or is skipped. Lets the world map open; the scene stays visible until then.</summary>
    public override void SkipCutScene() => IsOver = true;
}

/// <summary>A hero in the prologue's last scene: invisible until a cue calls, then shows a skill, and stays.</summary>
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

/// <summary>A tower in the prologue's last scene, like those that the player will build later. Left out if its build spot has a tower.</summary>
public class TowerToCome : Component
{
    /// <summary>The index of the build spot where the tower stands.</summary>
    public int spot;

    public override void Created()
    {
        var place = MapController.Instance.Spots[spot];
        Node.WorldPosition = place.Position;
        if (place.myTower != null)
            Node.Destroy();
    }
}
