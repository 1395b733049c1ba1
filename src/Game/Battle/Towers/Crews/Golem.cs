namespace Lampway;

/// <summary>The figure of a golem tower. It passes each attack on to the tower, which knows how to strike.</summary>
public class Golem : TowerCrew
{
    GolemTower Tower => (GolemTower)myTower;

    public override void RegisterAnimationEvents()
    {
        base.RegisterAnimationEvents();
        SubscribeAnimationEvent(Toss, AnimationConstants.THROW_NAME);
    }

    protected override void Shoot(BaseUnit victim, float damage) => Tower.Attack(victim, damage);
    protected override void PlayCastSound(SoundManager sounds) => Tower.PlayCastSound(sounds);

    void Toss()
    {
        if (Aim is { } victim)
            Tower.Toss(victim);
    }
}
