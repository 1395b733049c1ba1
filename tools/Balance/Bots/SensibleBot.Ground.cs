namespace Lampway.Balance;

// It taps a flower or a tree beside the road as soon as that is worth it.
public partial class SensibleBot
{
    const int WorthATap = 3;

    readonly List<MapPower> _powers = [];

    void UseTheGround()
    {
        MapController.Instance.Node.GetAll(_powers);
        _powers.Find(power => power.isReady && _enemies.Count(enemy => MathUtils.IsInCircleRange(enemy.Position, power.Position, power.Reach)) >= WorthATap)?.OnPressed();
    }
}
