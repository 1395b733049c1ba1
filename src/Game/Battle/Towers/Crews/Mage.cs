namespace Lampway;

/// <summary>A mage on a tower, who shoots magic balls.</summary>
public class Mage : TowerCrew
{
    public MagicBall myMagicBall = null!;

    protected override void Shoot(BaseUnit victim, float damage) => BulletSpawner.Take(myMagicBall, ShootPoint).Init(damage, this, victim, null, 0);
    protected override void PlayCastSound(SoundManager sounds) => sounds.PlayMageCast();
}

public class ArcaneDruid : Mage;
public class DarkBishop : Mage;
public class Mystic : Mage;
