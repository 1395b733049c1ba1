namespace Lampway.Bench;

/// <summary>Flies in an arc, hurts the first whom it meets, and sometimes chills him.</summary>
public class Dart : Component
{
    const float FlightSeconds = .4f, ChillChance = .5f;

    public Body body = null!;

    Skirmish _battle = null!;
    Action _vanish = null!;

    public override void Created() => (_battle, _vanish) = (Node.GetAbove<Skirmish>()!, Vanish);

    public void Launch(Vector3 at, int layer)
    {
        (Node.Layer, body.velocity) = (layer, Vector2.Zero);
        body.Push((at - Node.WorldPosition).AsVector2() / FlightSeconds - new Vector2(0, World.Contacts.Gravity * FlightSeconds / 2));
        World.Calls.After(this, _vanish, FlightSeconds);
    }

    public override void Step() => Node.Angle = float.RadiansToDegrees(MathF.Atan2(body.velocity.Y, body.velocity.X));

    public override void Touched(Shape other)
    {
        var victim = other.Node.Get<Fighter>()!;
        if (!victim.IsChilled && World.Random.NextSingle() < ChillChance)
            _battle.Chills.Take(victim.Node.Position).Join(victim);
        victim.Hurt(World.Random.Next(20, 45));
        Vanish();
    }

    void Vanish()
    {
        World.Calls.Cancel(this);
        _battle.Arrows.Return(this);
    }
}

/// <summary>Armed for one tick, it hurts all inside.</summary>
public class Blast : Component
{
    public SoundClip sound = null!;

    public override void Touched(Shape other)
    {
        var victim = other.Node.Get<Fighter>()!;
        Node.GetAbove<Skirmish>()!.Bombed++;
        victim.speaker.PlayOnce(sound);
        victim.Hurt(World.Random.Next(40, 80));
    }

    public override void Step() => Node.Active = false;
}

/// <summary>Slows its victim for a while, or until he falls.</summary>
public class Chill : Component
{
    const float Seconds = 1.5f;

    Skirmish _battle = null!;
    Fighter _victim = null!;
    Action _end = null!;

    public override void Created() => (_battle, _end) = (Node.GetAbove<Skirmish>()!, End);

    public void Join(Fighter victim)
    {
        (_victim, victim.IsChilled) = (victim, true);
        victim.march.speed /= 2;
        victim.Killed += _end;
        World.Calls.After(this, _end, Seconds);
    }

    public override void Step() => Node.Position = _victim.Node.Position;

    void End()
    {
        _victim.IsChilled = false;
        _victim.march.speed *= 2;
        _victim.Killed -= _end;
        World.Calls.Cancel(this);
        _battle.Chills.Return(this);
    }
}

/// <summary>Sparks, a thud, and a number that floats away.</summary>
public class Burst : Component
{
    const float Seconds = .6f;

    public Text number = null!;

    Action _vanish = null!;

    public override void Created() => _vanish = () => Node.GetAbove<Skirmish>()!.Bursts.Return(this);

    public void Show(int damage)
    {
        number.Write($"-{damage}");
        (number.color, number.Node.Position) = (Color.White, Vector3.Zero);
        number.FadeTo(0, Seconds).Ease(Ease.InCubic);
        number.Node.MoveTo(Vector2.UnitY, Seconds).Ease(Ease.OutQuad).OnDone(_vanish);
    }
}
