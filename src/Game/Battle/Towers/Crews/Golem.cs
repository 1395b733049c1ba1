namespace Lampway;

/// <summary>The figure of a golem tower, which knows what it strikes with.</summary>
public class Golem : TowerCrew
{
    GolemTower Tower => (GolemTower)myTower;

    protected override void Shoot(BaseUnit victim, float damage) => Tower.Attack(victim, damage);
    protected override void PlayCastSound(SoundManager sounds) => Tower.PlayCastSound(sounds);
}
