namespace Lampway.Balance;

// Taps the flowers and trees beside the road that harm enemies, as soon as enough enemies are near.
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
