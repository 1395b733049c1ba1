namespace Lampway;

/// <summary>Three rows of the enemy tables; whoever stands there is no spider.</summary>
[Kept]
public static class EnemyIdConstants
{
    public const int RED_SPIDER = 17;
    public const int GREEN_SPIDER = 18;
    public const int BABY_SPIDER = 19;
}
