namespace Lampway;

/// <summary>One mage, whose balls follow their target, a flyer too.</summary>
public class MageTower : RangedTower
{
    public Mage myMage => (Mage)Shooter;

    protected override MagePerks Perks => field ??= new(this);

    protected override void HandleOnDealDamage(CombatEvent hit) => Perks.TryStrikeAgain(hit);
}

/// <summary>Green Circle: its druid casts both skills.</summary>
public class ArcaneDruidTower : MageTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0, 1];
}

/// <summary>Night Chapel: its bishop casts the curfew; the last rites come with his hits.</summary>
public class DarkBishopTower : MageTower
{
    protected override ReadOnlySpan<int> AttackSkills => [1];
}

/// <summary>Star Reader: calls the falling star; the good omens come with the kills.</summary>
public class MysticTower : MageTower
{
    protected override ReadOnlySpan<int> AttackSkills => [0];
}
