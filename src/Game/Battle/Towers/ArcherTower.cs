namespace Lampway;

/// <summary>Two archers who shoot in turn, at flyers too.</summary>
public class ArcherTower : RangedTower
{
    /// <summary>No haste makes an archer draw faster.</summary>
    protected override float AttackInterval => Math.Max(attackSpeed, Shooter.GetAttackDuration());

    protected override ArcherPerks Perks => field ??= new(this);

    protected override void HandleOnKill(CombatEvent hit) => Perks.Hasten();
}

/// <summary>Thorn Rangers: each of their two skills takes its own time, and cools down from the moment the bow is raised.</summary>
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

/// <summary>Archers whose skill is one more shot, at the pace of the others.</summary>
public abstract class TrickShotTower : ArcherTower
{
    protected override void TakeTurn(BaseUnit enemy)
    {
        // First: a skill that hears of the turn may use itself up, and then the shot is a plain one.
        StartTurn();
        if (ReadySkill() is { } skill)
            Shooter.BeginSkill(skill, enemy);
        else
            Shooter.BeginAttack(enemy, within: AttackInterval);
    }
}

/// <summary>Gate Marksmen: on a winning streak they shoot heavier bolts.</summary>
public class RoyalSentinalTower : TrickShotTower
{
    protected override ReadOnlySpan<int> AttackSkills => [1];
}

/// <summary>Moss Trappers: now and then a hunting fever takes them.</summary>
public class SilvanHunterTower : TrickShotTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0];
}
