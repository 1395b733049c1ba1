namespace Lampway;

/// <summary>A tower with one mage, whose balls follow their target, also a flying one.</summary>
public class MageTower : RangedTower
{
    public Mage myMage => (Mage)Shooter;

    protected override MagePerks Perks => field ??= new(this);

    protected override void HandleOnDealDamage(CombatEvent hit) => Perks.TryStrikeAgain(hit);
}

/// <summary>A tower called Green Circle in the game. Both of its skills replace an attack.</summary>
public class ArcaneDruidTower : MageTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0, 1];
}

/// <summary>A tower called Night Chapel in the game. Its first skill acts by chance when a ball hits, the second one replaces an attack.</summary>
public class DarkBishopTower : MageTower
{
    protected override ReadOnlySpan<int> AttackSkills => [1];
}

/// <summary>A tower called Star Reader in the game. Its first skill replaces an attack, its second speeds it up for a while after kills.</summary>
public class MysticTower : MageTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0];
}
