namespace Lampway.Tests;

/// <summary>Units who stand close together are drawn apart, which must not change the battle.</summary>
public class ElbowRoomTests : BattleTest
{
    const int Slinger = 0, Boss = 8;
    const float HalfABody = .28f;

    readonly List<BaseEnemy> _pack = [];
    readonly DrawList _seen = new();

    [Test]
    public void A_pack_that_comes_as_one_is_drawn_apart_while_each_walks_on_his_lane_at_his_pace()
    {
        Begin(map: 10);
        Gather(6);
        var foreseen = _pack.ConvertAll(it => it.GetFuturePosition(3));

        Watch(3);

        Assert.That(_pack.Zip(foreseen, (it, place) => Vector3.Distance(it.Position, place)), Is.All.LessThan(.01f));
        Assert.That(LeastRoom(), Is.GreaterThan(HalfABody / 2));
        Assert.That(_pack.ConvertAll(it => it.DrawnAside.AsVector2().Length()), Is.All.LessThan(.26f));
    }

    [Test]
    public void Those_who_throng_round_a_hero_are_drawn_round_him_and_a_tap_finds_them_there()
    {
        Begin(map: 1, HeroType.Lucius);
        Gather(4);
        Hero.Node.WorldPosition = _pack[0].Position;
        StunEffect.Put(Hero, 60);
        _pack.ForEach(it => it.moveSpeed = 0);

        Watch(2);

        Assert.That(Hero.DrawnAside, Is.EqualTo(Vector3.Zero));
        Assert.That(_pack.ConvertAll(it => Vector3.Distance(it.Position, Hero.Position)), Is.All.Zero);
        Assert.That(_pack.ConvertAll(it => it.DrawnAside.AsVector2().Length()), Is.All.GreaterThan(.1f));
        Kill(Hero);
        Assert.That(_pack.ConvertAll(it => new TapFinder(World).At((it.Position + it.DrawnAside).AsVector2())), Is.EqualTo(_pack));
    }

    [Test]
    public void No_hero_hides_another()
    {
        Begin(map: 1, HeroType.Lucius, HeroType.Daena);
        var one = Hero;
        var other = GameController.Instance.Heroes[1];
        one.Node.WorldPosition = one.movementModule.RallyPoint = other.Position;

        Watch(2);

        Assert.That(one.Position, Is.EqualTo(other.Position));
        Assert.That(Vector3.Distance(one.DrawnAside, other.DrawnAside), Is.GreaterThan(HalfABody));
    }

    [TestCase("is stunned")]
    [TestCase("is a boss")]
    [TestCase("is not looked at")]
    public void Nobody_is_drawn_beside_himself_who(string he)
    {
        Begin();
        Gather(2, he == "is a boss" ? Boss : Slinger);
        if (he == "is stunned")
            _pack.ForEach(it => StunEffect.Put(it, 2));

        if (he == "is not looked at")
            Player.Step(1);
        else
            Watch(1);

        Assert.That(_pack.ConvertAll(it => it.DrawnAside), Is.All.EqualTo(Vector3.Zero));
    }

    /// <summary>Sends so many enemies, all to the same place on one lane.</summary>
    void Gather(int count, int kind = Slinger)
    {
        _pack.Clear();
        while (_pack.Count < count)
        {
            _pack.Add(Spawn(kind));
            _pack[^1].UpdateRandomPoint(4, _pack[^1].path!.points[4]);
        }
    }

    void Watch(float seconds)
    {
        for (var frame = 0; frame < seconds * 30; frame++)
        {
            Player.Step(1 / 30f);
            World.Draw(_seen);
        }
    }

    float LeastRoom() => _pack.Min(one => _pack.Where(it => it != one).Min(other => Vector3.Distance(one.Position + one.DrawnAside, other.Position + other.DrawnAside)));
}
