namespace Lampway;

/// <summary>Her bell is heard from when it sets out. What it hits is hardly worth another sound.</summary>
public class Melaena : BaseHero
{
    protected override void StartMeleAttack()
    {
        base.StartMeleAttack();
        soundModule?.PlaySound(SoundType.ATTACK, IsAnimating(clips.melee[0]) ? 0 : 1);
    }

    protected override void PlayAttackSound() { }
}
