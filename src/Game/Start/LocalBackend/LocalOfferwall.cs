namespace Lampway;

/// <summary>Sponsors' offers for testing, off by default. If they are on, the first visit after each start of the game earns some crystals.</summary>
public sealed class LocalOfferwall(LocalBackend backend) : IOfferwall
{
    int _toEarn = 25;

    public bool IsAvailable { get; set; } = backend.Settings.Switch("offerwall", or: false);

    /// <summary>Credits that the player has earned and not yet received. The game pays a crystal for each.</summary>
    public int Credits { get; set; }

    public void Show(Action closed) => backend.Later(() =>
    {
        Credits += _toEarn;
        _toEarn = 0;
        closed();
    });

    public void AskForCredits(Action<int> earned) => backend.Later(() =>
    {
        var credits = Credits;
        Credits = 0;
        earned(credits);
    });
}
