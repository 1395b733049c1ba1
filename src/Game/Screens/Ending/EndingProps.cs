namespace Lampway;

// The objects in the pictures of the ending, and the methods that its cues call.

/// <summary>Draws a figure in front of those further up in the picture, even while it walks.</summary>
public class Afoot : Component
{
    public override void Step() => Node.Position = MapController.OnMap(Node.Position.AsVector2());
}

/// <summary>The new contract in the ending, before and after it is signed.</summary>
public class Contract : Component
{
    public Node before = null!, after = null!;

    public void Sign()
    {
        before.Active = false;
        after.Active = true;
    }
}

/// <summary>Keeps the gate lamps (the enemies' goal in battles) dark in a picture of the ending, until <see cref="Light"/> lights them.</summary>
public class ColdLamps : Component
{
    const string Lamp = "land/gatelamp";

    /// <summary>The glow that each burning lamp gets.</summary>
    public Node light = null!;

    List<Puppet> _lamps = [];

    public override void Started()
    {
        Node.GetAll(_lamps);
        _lamps = _lamps.FindAll(figure => figure.skin == Lamp);
        _lamps.ForEach(lamp => lamp.Play(AnimationConstants.DIE_NAME).Time = float.MaxValue);
    }

    public void Light()
    {
        foreach (var lamp in _lamps)
        {
            lamp.Play("flare");
            lamp.Queue(AnimationConstants.IDLE, loop: true);
            light.Copy(lamp.Node);
        }
    }
}

/// <summary>Stops the windmills in a picture of the ending, until <see cref="Blow"/> lets them turn.</summary>
public class Calm : Component
{
    const string Mill = "land/windmill";
    const float Breeze = 2.4f, BreezeSeconds = 1.2f;

    List<Puppet> _mills = [];

    public override void Created()
    {
        Node.GetAll(_mills);
        _mills = _mills.FindAll(figure => figure.skin.StartsWith(Mill));
        _mills.ForEach(mill => mill.speed = 0);
    }

    public void Blow() => World.Tweens.Run(this, BreezeSeconds, part => _mills.ForEach(mill => mill.speed = Breeze * part));
}

/// <summary>Slowly changes the light of a picture of the ending from evening to night.</summary>
public class Nightfall : Component
{
    public Daylight light = null!;
    public Color night;
    public float seconds;

    public override void Created()
    {
        var evening = light.color;
        World.Tweens.Run(this, seconds, part => light.color = Color.Mix(evening, night, part));
    }
}

/// <summary>Lights the lamps of the whole country, one after the other, from the rock down to the harbour.</summary>
public class CountryLamps : Component
{
    const string LampPicture = "/wayside-lamp";

    public MapPlan land = null!;

    /// <summary>The glow that each lamp gets. It isn't a child of the land's node, because the night darkens everything in there.</summary>
    public Node light = null!;

    /// <summary>Within how many seconds all lamps are lit.</summary>
    public float seconds;

    public override void Created()
    {
        var lamps = land.Node.Children.Where(it => it.Get<Sprite>()?.picture?.Name.Contains(LampPicture) == true)
            .OrderByDescending(lamp => HaltNear(lamp.Position.AsVector2())).ToList();
        foreach (var (place, lamp) in lamps.Index())
            InvokeProxy.Iinvoke.Invoke(this, () => light.Copy(Node).Position = lamp.Position, seconds * place / lamps.Count);
    }

    int HaltNear(Vector2 lamp) => Enumerable.Range(0, land.spots.Count).MinBy(halt => Vector2.Distance(land.spots[halt], lamp));
}

/// <summary>Shows the game's name with an animation, at the end of the prologue and of the ending.</summary>
public class GameName : Component
{
    const float Seconds = .35f;
    const float Size = .8f;   // the scale of the name at the end of the animation; it starts at twice that

    public Node gamelogo = null!;

    public void ShowName()
    {
        gamelogo.Active = true;
        gamelogo.ScaleTo(Size, Seconds);
    }
}
