namespace Lampway;

/// <summary>A keeper whom the player leads.</summary>
public class BaseHero : BaseUnit
{
    /// <summary>What its health bar's fill lies on.</summary>
    public Node? healthBarBg;

    /// <summary>It was sent to that place.</summary>
    public Signal<Vector3> OnHeroMove = new();

    public Stat TimeRevive { get; } = new();

    /// <summary>The seconds from its fall to its return.</summary>
    public float timeRevive { get => TimeRevive.Value; set => TimeRevive.Value = value; }

    public int SkinId { get; set; }
    public ISkillButton? SkillButton { get; set; }

    /// <summary>The sensor by which it finds whom to attack.</summary>
    public RangeUnit? DetectAttack { get; set; }

    public override bool CheckCanTakeDamage() => !isDead;
}

/// <summary>The button of a hero's skill, as the hero knows it.</summary>
public interface ISkillButton
{
    /// <summary>Whether the player is aiming the skill.</summary>
    bool CheckIsSelect();
    void CancelSkill();
}
