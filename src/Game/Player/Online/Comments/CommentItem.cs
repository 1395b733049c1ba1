namespace Lampway;

/// <summary>A player's comment about a map. Not used.</summary>
[Kept]
public record CommentItem(string player_name, string message, string language, long time)
{
    public int number_likes;

    public bool isLiked;   // true if the player likes the comment
    public bool isOwn;     // true if the player has written the comment
}
