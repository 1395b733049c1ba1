namespace Lampway;

/// <summary>An enemy who stands there as in battle, and strikes when he is tapped; or a riddle, if the player hasn't met him.</summary>
public class GuideFigure : Component
{
    const float LargestScale = 3.4f;

    /// <summary>The first that his rig has.</summary>
    static readonly ImmutableArray<string> Blows = ["attack_melee", "attack_range"];

    public Puppet puppet = null!;
    public Node? unknown;

    /// <summary>Screen units that he may fill.</summary>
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
