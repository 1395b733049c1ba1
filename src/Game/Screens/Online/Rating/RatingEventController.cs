namespace Lampway;

/// <summary>Asks the player to rate the game if something has gone well, a moment after its object appears or they return to the window.</summary>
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
