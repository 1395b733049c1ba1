namespace Lampway;

/// <summary>She flings fire off her peel. The kiln on her head burns on whatever she does, until she falls.</summary>
public class Zannia : BallHero
{
    const string KilnClip = "fx";
    const int KilnTrack = 1;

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

    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageRangeType);
}
