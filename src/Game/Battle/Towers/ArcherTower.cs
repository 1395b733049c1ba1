namespace Lampway;

/// <summary>A tower with two archers, who shoot in turn, also at flying enemies.</summary>
public class ArcherTower : RangedTower
{
    /// <summary>The seconds from one shot to the next. However fast the tower attacks, an archer's clip must have time to end.</summary>
    protected override float AttackInterval => Math.Max(attackSpeed, Shooter.GetAttackDuration());

    protected override ArcherPerks Perks => field ??= new(this);

    protected override void HandleOnKill(CombatEvent hit) => Perks.Hasten();
}

/// <summary>A tower called Thorn Rangers in the game. Each of its two skills takes a time of its own, and cools down from its start on.</summary>
public class BlackwoodWardensTower : ArcherTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0, 1];

    protected override void StartSkill(int index)
    {
        var skill = GetTowerSkill(index)!;
        StartAttackCountDown(Math.Max(skill.GetDurationSkill(), attackSpeed));
        skill.StartCooldown();
        Shooter.BeginSkill(index, target);
    }
}

/// <summary>An archer tower whose skill replaces a shot, and takes as long as one.</summary>
public abstract class TrickShotTower : ArcherTower
{
    protected override void TakeTurn(BaseUnit enemy)
    {
        // Comes before the check, because a skill that hears of the attack may use itself up. Then a plain shot follows.
        StartTurn();
        if (ReadySkill() is { } skill)
            Shooter.BeginSkill(skill, enemy);
        else
            Shooter.BeginAttack(enemy, within: AttackInterval);
    }
}

/// <summary>A tower called Gate Marksmen in the game. After a kill, they shoot golden bolts for a while.</summary>
public class RoyalSentinalTower : TrickShotTower
{
    protected override ReadOnlySpan<int> AttackSkills => [1];
}

/// <summary>A tower called Moss Trappers in the game. Now and then they shoot faster for a while, and poison some of their arrows.</summary>
public class SilvanHunterTower : TrickShotTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0];
}
