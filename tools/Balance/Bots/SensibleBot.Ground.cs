namespace Lampway.Balance;

// Taps flowers and trees beside the road that hurt enemies, as soon as enough of them are near.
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
