namespace Lampway.Tests;

public class ElbowRoomTests : BattleTest
{
    const int Slinger = 0, Rider = 2;
    const float HalfABody = .28f;

    readonly List<BaseEnemy> _pack = [];

    [Test]
    public void Shooters_who_halt_together_part_and_then_stand_without_losing_sight_of_their_victim()
    {
        Begin(map: 1, HeroType.Lucius);
        Gather(6, lanes: Road.Lanes);
        Hero.Node.WorldPosition = _pack[0].GetDistancePosition(4);
        Hero.SetImportal(true);
        StunEffect.Put(Hero, 60);

        StepUntil(() => _pack.TrueForAll(it => it.AIState == BaseEnemy.AI_STATE.ATTACK), atMost: 10);
        var halted = Places();
        Player.Step(.5f);
        Assert.That(LeastRoom(), Is.GreaterThan(HalfABody));
        Assert.That(Places().Zip(halted, Vector3.Distance), Has.All.LessThan(.6f));

        Player.Step(2);
        for (var second = 0; second < 5; second++)
        {
            var settled = Places();
            Player.Step(1);
            Assert.That(_pack.ConvertAll(it => it.Opponent), Is.All.SameAs(Hero));
            Assert.That(Places().Zip(settled, Vector3.Distance), Has.All.LessThan(.04f));
        }
    }

    [Test]
    public void A_pack_on_the_march_draws_out_behind_its_first_and_is_overtaken_by_the_faster()
    {
        Begin();
        Gather(4, lanes: 1);
        var (start, rider) = (_pack[0].Position, Spawn(Rider));
        rider.UpdateRandomPoint(_pack[0].currentPoint, start);
        var (foreseen, lead) = (_pack.ConvertAll(it => it.GetFuturePosition(6)), rider.GetFuturePosition(6));

        Player.Step(6);

        Assert.That(LeastRoom(), Is.GreaterThan(HalfABody));
        Assert.That(Places().Zip(foreseen, Vector3.Distance), Has.Some.LessThan(.1f));
        Assert.That(Vector3.Distance(rider.Position, lead), Is.LessThan(.1f));
    }

    [Test]
    public void A_pack_of_one_lane_spreads_over_it_and_each_keeps_his_side_through_the_bends()
    {
        Begin(map: 10);
        Gather(12, lanes: 1);
        float[] Asides() => [.. _pack.Select(it => Vector2.Distance(it.Position.AsVector2(), it.OnLane(it.Position.AsVector2())))];

        Player.Step(1);
        var asides = Asides();
        Assert.That(asides, Is.All.LessThan(.2f));
        Assert.That(asides.Max() - asides.Min(), Is.GreaterThan(.1f));

        Player.Step(8);
        Assert.That(Asides().Zip(asides, (now, before) => Math.Abs(now - before)), Is.All.LessThan(.03f));
    }

    [Test]
    public void Whoever_is_stunned_stays_where_he_is()
    {
        Begin();
        Gather(2, lanes: 1);
        _pack.ForEach(it => StunEffect.Put(it, 2));
        var before = Places();

        Player.Step(1);

        Assert.That(Places(), Is.EqualTo(before));
    }

    /// <summary>So many slingers, on each lane all at the same place.</summary>
    void Gather(int count, int lanes)
    {
        _pack.Clear();
        while (_pack.Count < count)
        {
            _pack.Add(Spawn(Slinger, gate: 0, _pack.Count % lanes));
            _pack[^1].UpdateRandomPoint(4, _pack[^1].path!.points[4]);
        }
    }

    List<Vector3> Places() => _pack.ConvertAll(it => it.Position);

    float LeastRoom() => _pack.Min(one => _pack.Where(it => it != one).Min(other => Vector3.Distance(one.Position, other.Position)));
}
