namespace Lampway;

/// <summary>She flings fire off her peel. The kiln on her head burns on whatever she does, until she falls.</summary>
public class Zannia : BaseHero
{
    const string KilnClip = "fx";
    const int KilnTrack = 1;
    const float FireSpeed = 10;

    /// <summary>One for each outfit.</summary>
    public List<ZanniaBullet> missiles = [];

    Action<Vector3> OnArrival => field ??= _ => OnHeroDealDamageAttack.Raise();

    public override void Init()
    {
        base.Init();
        SetMixAnimation(KilnClip, loop: true, KilnTrack);
    }

    protected override void Fall()
    {
        ClearMixAnimation(KilnTrack);
        base.Fall();
    }

    protected override void Shoot(BaseUnit enemy, float damage) =>
        BulletSpawner.Take(ForSkin(missiles), FirePoint).Init(damage, FireSpeed, damageRangeType, FirePoint, this, enemy, OnArrival);
}
