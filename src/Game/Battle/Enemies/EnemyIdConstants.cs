namespace Lampway;

/// <summary>The ids of three enemies. The names are outdated: none of them is a spider.</summary>
[Kept]
public static class EnemyIdConstants
{
    public const int RED_SPIDER = 17;
    public const int GREEN_SPIDER = 18;
    public const int BABY_SPIDER = 19;
}
