namespace Lampway;

/// <summary>Gale comes too late for the battle, and stays to say so.</summary>
public class GaleComes : StagedScene
{
    public Latecomer latecomer = null!;

    public override void SkipCutScene()
    {
        latecomer.Node.StayOnMap();
        base.SkipCutScene();
    }
}

/// <summary>He has his word before the last scene, in which everybody has a place of his own.</summary>
public class Latecomer : Component;

/// <summary>Day breaks over the road, and all who will ever keep it stand there. The tune of this morning goes on over the world map.</summary>
public class RoadBegins : StagedScene
{
    const float DawnSeconds = 6;   // it is day when the last of them come

    static readonly Color Night = new(.42f, .44f, .68f);

    Daylight _land = null!;

    public override void Created()
    {
        base.Created();
        World.First<Latecomer>()?.Node.Destroy();
        Hide(SoldierSpawner.Instance.Node);   // wherever the player has posted them, they would stand before the heroes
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

    /// <summary>Nothing follows on this map: the last picture stays until the world map has come.</summary>
    public override void SkipCutScene() => IsOver = true;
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
