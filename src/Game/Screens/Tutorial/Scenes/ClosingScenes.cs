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

/// <summary>Marks Gale after his arrival. He is removed before the last scene, which has its own figures.</summary>
public class Latecomer : Component;

/// <summary>The last scene of the prologue. Day breaks over the road, and all future heroes stand there. Its tune goes on over the world map.</summary>
public class RoadBegins : StagedScene
{
    const float DawnSeconds = 6;   // it is day when the last heroes arrive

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

    /// <summary>Ends the scene, but leaves its last picture until the world map opens, because nothing else follows on this map.</summary>
    public override void SkipCutScene() => IsOver = true;
}

/// <summary>A figure that waits invisibly for its cue, then shows what it can do, and stays.</summary>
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

/// <summary>A tower that will be built in the future. If the player already has one on this spot, that is shown instead.</summary>
public class TowerToCome : Component
{
    /// <summary>The index of the build spot.</summary>
    public int spot;

    public override void Created()
    {
        var place = MapController.Instance.Spots[spot];
        Node.WorldPosition = place.Position;
        if (place.myTower != null)
            Node.Destroy();
    }
}
