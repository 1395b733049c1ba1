namespace Lampway;

/// <summary>After a success, such as a long tournament battle, asks for a rating when this widget appears or the game is resumed.</summary>
public class RatingEventController : Component
{
    const float SecondsToLook = 1, SecondsToReturn = .5f;

    public RatingType ratingType;

    public override void Activated() => Run(RatingService.AskAfter(SecondsToLook, ratingType));

    public override void Suspended(bool suspended)
    {
        if (!suspended)
            Run(RatingService.AskAfter(SecondsToReturn, ratingType));
    }
}
