namespace Lampway;

/// <summary>Shows a unit's values, such as its health and attack. Testers see five more.</summary>
public class UnitFigures : Component
{
    public StatRow health = null!, armor = null!, magicArmor = null!, moveSpeed = null!;
    public StatRow damage = null!, rangedDamage = null!, attackSpeed = null!, range = null!;
    public StatRow hpRegen = null!, lifeSteal = null!, critDamage = null!, critRate = null!, respawnTime = null!;
    public Node bodyRows = null!, testRows = null!;

    static bool IsTest => LockScene.Instance.IsTest;

    /// <summary>Shows the unit's values; for a barracks, those of each soldier. Other towers show no health.</summary>
    public void Show(BaseUnit unit)
    {
        bodyRows.Active = unit is BarrackTower or not BaseTower;
        testRows.Active = IsTest;

        if (unit is BarrackTower)
            ShowRecruit(unit);
        else if (bodyRows.Active)
            ShowBody(unit);
        ShowAttack(unit);
        if (IsTest)
            ShowTestRows(unit);
    }

    void ShowRecruit(BaseUnit barracks)
    {
        health.Show(barracks.maxHealth);
        armor.Show(barracks.maxArmor);
        magicArmor.Show(barracks.maxResistance);
        moveSpeed.ShowMoveSpeed(barracks.maxMoveSpeed);
    }

    void ShowBody(BaseUnit unit)
    {
        // Less than 1 would be shown as 0, as if the unit were dead.
        health.Show(unit.health > 0 ? Math.Max(unit.health, 1) : 0, "/", unit.maxHealth);
        armor.Show(unit.armor);
        magicArmor.Show(unit.resistance);
        moveSpeed.ShowMoveSpeed(unit.moveSpeed);
    }

    void ShowAttack(BaseUnit unit)
    {
        damage.ShowBlowOf(unit);
        rangedDamage.ShowShotOf(unit);
        attackSpeed.ShowAttackSpeed(unit.attackSpeed, usual: unit.maxAttackSpeed);
        range.ShowRange(unit.attackRange, usual: unit.maxAttackRange);
    }

    void ShowTestRows(BaseUnit unit)
    {
        hpRegen.ShowExactly(unit.regenRate);
        lifeSteal.ShowExactly(unit.lifeSteal);
        critDamage.ShowExactly(unit.critDamage * 100);
        critRate.ShowExactly(unit.critChance * 100);
        respawnTime.ShowExactly((unit as BaseHero)?.timeRevive ?? 0);
    }
}
