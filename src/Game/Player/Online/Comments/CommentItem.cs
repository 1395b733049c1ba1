namespace Lampway;

/// <summary>What somebody has said about a map.</summary>
[Kept]
public record CommentItem(string player_name, string message, string language, long time)
{
    public int number_likes;

    /// <summary>The player likes it, or has written it himself.</summary>
    public bool isLiked, isOwn;
}
