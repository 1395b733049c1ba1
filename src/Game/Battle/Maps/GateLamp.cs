namespace Lampway;

/// <summary>The lamp at the road's end, which gutters whenever an enemy takes a flame.</summary>
public class GateLamp : Component
{
    public Puppet figure = null!;

    public override void Started() => EventManager.EnemyPassGate += Gutter;

    public override void Destroyed() => EventManager.EnemyPassGate -= Gutter;

    void Gutter(BaseEnemy enemy)
    {
        if (enemy.cost <= 0)
            return;

        figure.Play("gutter");
        figure.Queue(AnimationConstants.IDLE, loop: true);
    }
}
