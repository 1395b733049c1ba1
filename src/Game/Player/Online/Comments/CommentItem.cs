namespace Lampway;

/// <summary>A player's comment about a map.</summary>
[Kept]
public record CommentItem(string player_name, string message, string language, long time)
{
    public int number_likes;

    /// <summary>True if the player likes the comment, or has written it.</summary>
    public bool isLiked, isOwn;
}
