namespace Lampway;

/// <summary>A tower with two archers, who shoot in turn, also at flying enemies.</summary>
public class ArcherTower : RangedTower
{
    /// <summary>The seconds from one shot to the next. However fast the tower attacks, an archer's clip must have time to end.</summary>
    protected override float AttackInterval => Math.Max(attackSpeed, Shooter.GetAttackDuration());

    protected override ArcherPerks Perks => field ??= new(this);

    protected override void HandleOnKill(CombatEvent hit) => Perks.Hasten();
}

/// <summary>A tower called Thorn Rangers in the game. Its two skills replace a shot, and begin to cool down as soon as they start.</summary>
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

/// <summary>An archer tower with a skill that replaces some shots. The next attack still follows after the usual time.</summary>
public abstract class TrickShotTower : ArcherTower
{
    protected override void TakeTurn(BaseUnit enemy)
    {
        // Comes before the check, because some skills begin with any attack. They are used up by then, and need no clip of their own.
        StartTurn();
        if (ReadySkill() is { } skill)
            Shooter.BeginSkill(skill, enemy);
        else
            Shooter.BeginAttack(enemy, within: AttackInterval);
    }
}

/// <summary>A tower called Gate Marksmen in the game. With their second skill, kills raise their damage for a while, shown by golden bolts.</summary>
public class RoyalSentinalTower : TrickShotTower
{
    protected override ReadOnlySpan<int> AttackSkills => [1];
}

/// <summary>A tower called Moss Trappers in the game. When the first skill is ready, they shoot faster for a while and poison some arrows.</summary>
public class SilvanHunterTower : TrickShotTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0];
}
