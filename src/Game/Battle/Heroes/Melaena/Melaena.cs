namespace Lampway;

/// <summary>Melaena strikes with her bell. Each attack is heard from the beginning of the swing, not only when it hits.</summary>
public class Melaena : BaseHero
{
    protected override void StartMeleAttack()
    {
        base.StartMeleAttack();
        soundModule?.PlaySound(SoundType.ATTACK, IsAnimating(clips.melee[0]) ? 0 : 1);
    }

    protected override void PlayAttackSound() { }
}
