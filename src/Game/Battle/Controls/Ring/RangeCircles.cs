namespace Lampway;

/// <summary>Shows how far the selected hero or tower and an aimed skill reach, and where the player can place a tower's soldiers.</summary>
public class RangeCircles : SceneService<RangeCircles>
{
    /// <summary>Shows the range of the selected hero or tower, or of the skill that is aimed.</summary>
    public RangeCircle range1 = null!;

    /// <summary>Shows the range that a tower's upgrade would have, or the area in which the player can place a tower's soldiers.</summary>
    public RangeCircle range2 = null!;

    public Color rangeColor, rallyColor;

    /// <summary>The circle that is shown while the player aims a skill or places soldiers. Null if there is none.</summary>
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

    /// <summary>Shows the range of a tower's next level, unless it is a barracks. A bonus on the present range is added in proportion.</summary>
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
