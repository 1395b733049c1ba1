namespace Lampway;

/// <summary>Three rows of the enemy tables, under names that no kind bears any more.</summary>
public static class EnemyIdConstants
{
    public const int RED_SPIDER = 17;
    public const int GREEN_SPIDER = 18;
    public const int BABY_SPIDER = 19;
}
