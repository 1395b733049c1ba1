namespace Lampway;

/// <summary>Shows an enemy's figure, for example in the encyclopedia, where a click can make it attack.</summary>
public class GuideFigure : Component
{
    const float LargestScale = 3.4f;

    /// <summary>The attack clips that a click can play. The figure plays the first one that it has.</summary>
    static readonly ImmutableArray<string> Blows = ["attack_melee", "attack_range", "skill_1"];

    public Puppet puppet = null!;

    /// <summary>Shown instead of an enemy that the player hasn't met.</summary>
    public Node? unknown;

    /// <summary>The height to which the figure at rest is scaled, in screen units. Very small figures stay lower.</summary>
    public float height;

    public void Show(int enemyId, bool isKnown)
    {
        puppet.Node.Active = isKnown;
        unknown?.Active = !isKnown;
        puppet.skin = World.Content.Load<BaseEnemy>(PrefabPathUtils.Enemy(enemyId))!.myAnimSkeleton!.skin;
        puppet.Node.Scale = new Vector2(Math.Min(LargestScale, height / (puppet.Height * Screen.UnitsPerWorldUnit)));
        puppet.Play("idle", loop: true);
    }

    public void OnClickFigure()
    {
        if (!puppet.Node.Active || Blows.FirstOrDefault(puppet.Clips.Contains) is not { } blow)
            return;

        puppet.Play(blow);
        puppet.Queue("idle", loop: true);
    }
}
