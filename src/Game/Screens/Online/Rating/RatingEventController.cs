namespace Lampway;

/// <summary>Asks the player to rate the game a moment after it has appeared, or after he has come back to the window, if something has gone well for him.</summary>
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
