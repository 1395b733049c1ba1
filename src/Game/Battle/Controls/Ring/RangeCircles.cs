namespace Lampway;

/// <summary>Shows the range of units, towers and skills while the player makes a choice.</summary>
public class RangeCircles : SceneService<RangeCircles>
{
    /// <summary>The first shows the range of what is selected or aimed. The second shows what a button of the ring would change.</summary>
    public RangeCircle range1 = null!, range2 = null!;
    public Color rangeColor, rallyColor;

    /// <summary>The circle that shows where the next tap is allowed.</summary>
    RangeCircle? _aiming;

    public override void Started()
    {
        EventManager.SelectUnit += ShowRangeOf;
        EventManager.DeselectUnit += HideRange;
        EventManager.UIStateChanged += EndAiming;
        SkillButton.OnSelected += ShowReach;
    }

    public override void Destroyed()
    {
        base.Destroyed();
        EventManager.SelectUnit -= ShowRangeOf;
        EventManager.DeselectUnit -= HideRange;
        EventManager.UIStateChanged -= EndAiming;
        SkillButton.OnSelected -= ShowReach;
    }

    /// <summary>Shows the range of a tower's next level. If the tower has a bonus on its range now, it is added in proportion.</summary>
    public void ShowUpgrade(BaseTower tower, BaseTower next)
    {
        var bonus = tower.maxAttackRange > 0 ? Math.Max(tower.attackRange / tower.maxAttackRange, 1) : 1;
        if (next.CheckCanShowRangeTower())
            range2.Show(tower, next.maxAttackRange * bonus, rangeColor);
    }

    public void ShowRallyArea(BaseTower tower) => (_aiming = range2).Show(tower, tower.rallyRange, rallyColor);

    void ShowRangeOf(BaseUnit? unit)
    {
        if (unit is BaseHero hero)
            range1.Show(hero, hero.CanRanger ? hero.attackRange : hero.distanceAttack, rangeColor);
        else if (unit is BaseTower tower && tower.CheckCanShowRangeTower())
            range1.Show(tower, tower.attackRange, rangeColor);
        else
            range1.Hide();
    }

    void HideRange(BaseUnit? _) => range1.Hide();

    void ShowReach(BaseSkillHero skill)
    {
        if (skill.range > 0)
            (_aiming = range1).Show(skill.myHero, skill.range, rallyColor);
    }

    void EndAiming()
    {
        _aiming?.Hide();
        _aiming = null;
    }
}
