namespace Lampway;

/// <summary>Plays the sound of Melaena's bell when an attack begins, and none when it hits.</summary>
public class Melaena : BaseHero
{
    protected override void StartMeleAttack()
    {
        base.StartMeleAttack();
        soundModule?.PlaySound(SoundType.ATTACK, IsAnimating(clips.melee[0]) ? 0 : 1);
    }

    protected override void PlayAttackSound() { }
}
