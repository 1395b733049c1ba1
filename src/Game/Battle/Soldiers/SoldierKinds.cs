namespace Lampway;

// Most kinds differ only in their templates, and in the skills that lie there.

/// <summary>A Hill Brawler.</summary>
public class MountainFighter : Soldier;

/// <summary>One of the Mirror Guard.</summary>
public class SilverKnight : Soldier;

/// <summary>A Grove Blade. In a fight his first skill takes the place of a blow, from his post the second that of a shot.</summary>
public class SilvanWarriorsSoldier : RangedSoldier
{
    protected override bool CheckSkillCondition(int index) => index == (target == null ? 1 : 0) && base.CheckSkillCondition(index);
}

/// <summary>A fallen enemy who fights on for the lamp. He belongs to no barracks; whoever raises him gives him his numbers.</summary>
public class SkeletonWarrior : Soldier
{
    public string nameKey = "";

    public override string MyName => LocalizeUtils.GetText(nameKey);

    public override void Init(BarrackTower? office, Vector3 firstRallyPoint, int variation)
    {
        base.Init(office, firstRallyPoint, variation);
        SetAnimation(AnimationConstants.APPEAR_NAME, loop: false, clips.idle, loopAnimEnd: true);
    }

    public override string GetUnitTagKey() => $"tower/skeleton_tag_{Constants.ID_SKELETON}";

    /// <summary>He takes his time to climb out of the ground, unless somebody is there to fight.</summary>
    public override void PlayIdleAnim()
    {
        if (isStun || !IsAnimating(AnimationConstants.APPEAR_NAME))
            base.PlayIdleAnim();
    }
}

public class SkeletonGiant : SkeletonWarrior;
