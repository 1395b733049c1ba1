namespace Lampway;

// Most kinds of soldiers differ only in their templates, and in the skills that are there.

/// <summary>A soldier called Hill Brawler in the game.</summary>
public class MountainFighter : Soldier;

/// <summary>A soldier called Mirror Guard in the game.</summary>
public class SilverKnight : Soldier;

/// <summary>A soldier called Grove Blade in the game. His first skill replaces an attack in a fight, his second one replaces a shot.</summary>
public class SilvanWarriorsSoldier : RangedSoldier
{
    protected override bool CheckSkillCondition(int index) => index == (target == null ? 1 : 0) && base.CheckSkillCondition(index);
}

/// <summary>A dead enemy who now fights for the player. He belongs to no barracks, and gets his stats from whoever raised him.</summary>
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
