namespace Lampway;

// Most kinds of soldiers differ only in their templates, and in the skills that are there.

/// <summary>A soldier of the Hill Brawlers, a specialised barracks.</summary>
public class MountainFighter : Soldier;

/// <summary>A soldier of the Mirror Guard, a specialised barracks.</summary>
public class SilverKnight : Soldier;

/// <summary>A soldier of the Grove Blades, a specialised barracks. His first skill replaces a blow in melee, his second one a shot.</summary>
public class SilvanWarriorsSoldier : RangedSoldier
{
    protected override bool CheckSkillCondition(int index) => index == (target == null ? 1 : 0) && base.CheckSkillCondition(index);
}

/// <summary>A dead enemy who now fights for the player. He belongs to no barracks: whoever raises him sets his stats.</summary>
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

    /// <summary>Lets the skeleton finish climbing out of the ground before he stands idle.</summary>
    public override void PlayIdleAnim()
    {
        if (isStun || !IsAnimating(AnimationConstants.APPEAR_NAME))
            base.PlayIdleAnim();
    }
}

public class SkeletonGiant : SkeletonWarrior;
