namespace Lampway.Bench;

/// <summary>Marches, and stops to shoot at whoever came into range first.</summary>
public class Fighter : Component
{
    public const float FullHealth = 100;

    const string ShootingClip = "attack_range";
    const float CorpseSeconds = 1.2f, FadeSeconds = .3f;

    public Side side;
    public bool shoots = true;
    public SoundClip bowSound = null!;
    public Puppet figure = null!;
    public Node hand = null!;
    public Detector range = null!;
    public March march = null!;
    public Speaker speaker = null!;

    public Signal Killed = new();

    Skirmish _battle = null!;
    IEnumerable<Wait> _appearing = null!, _dying = null!;
    double _readyAt;

    public float Health { get; private set; }
    public bool IsChilled { get; set; }

    public override void Created()
    {
        (_battle, _appearing, _dying) = (Node.GetAbove<Skirmish>()!, Appearing(), Dying());
        Killed += () => _battle.Count(this);
        figure.Happened += _ => Shoot();
        figure.Completed += playing =>
        {
            if (playing.Clip == ShootingClip)
                MarchOn();
        };
    }

    public override void Activated()
    {
        (Health, Node.Layer, figure.color) = (FullHealth, 0, Color.White);
        Run(_appearing);
    }

    public override void Step()
    {
        if (!shoots || !march.enabled || range.First == null || World.Clock.Now < _readyAt)
            return;

        (_readyAt, march.enabled) = (World.Clock.Now + World.Random.Between(1, 2), false);
        figure.Play(ShootingClip);
    }

    public void Hurt(int damage)
    {
        Health -= damage;
        figure.Flash();
        _battle.Bursts.Take(hand.WorldPosition).Show(damage);
        if (Health > 0)
            return;

        (Node.Layer, march.enabled) = (0, false);
        Killed.Raise();
        Run(_dying);
    }

    void MarchOn()
    {
        march.enabled = true;
        figure.Play("run", loop: true);
    }

    void Shoot()
    {
        if (figure.Now()!.Clip != ShootingClip || range.First is not { } victim)
            return;

        speaker.PlayOnce(bowSound);
        _battle.Arrows.Take(hand.WorldPosition).Launch(victim.Node.WorldPosition, range.Node.Layer);
    }

    IEnumerable<Wait> Appearing()
    {
        march.enabled = false;
        yield return Wait.Seconds(figure.Play("appear").Length);
        Node.Layer = (int)side;
        MarchOn();
    }

    IEnumerable<Wait> Dying()
    {
        figure.Play("die");
        yield return Wait.Seconds(CorpseSeconds);
        figure.FadeTo(0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        World.Tweens.Stop(figure);
        _battle.Bury(this);
    }
}

/// <summary>Walks from one end of the field to the other, and back.</summary>
public class March : Component
{
    public float heading, speed = 1;
    public Node? figure;

    public override void Step()
    {
        if (Node.Position.X * heading > Skirmish.HalfWidth)
            heading = -heading;
        Node.Position += new Vector3(heading * speed * World.Clock.Delta, 0, 0);
        figure?.Scale = new Vector2(heading, 1);
    }
}

/// <summary>Knows who is in range, in the order in which they came.</summary>
public class Detector : Component
{
    readonly List<Shape> _inRange = new(32);

    public Shape? First => _inRange.Count > 0 ? _inRange[0] : null;

    public override void Touched(Shape other) => _inRange.Add(other);

    public override void Parted(Shape other) => _inRange.Remove(other);

    public override void Deactivated() => _inRange.Clear();
}

public class HealthBar : Component
{
    public Fighter fighter = null!;
    public Image health = null!;

    public override void Step() => health.fill = fighter.Health / Fighter.FullHealth;
}
