namespace Lampway;

/// <summary>There are no sponsors, unless the settings say so. Then whoever looks at their offers has earned some credits, once a run.</summary>
public sealed class LocalOfferwall(LocalBackend backend) : IOfferwall
{
    int _toEarn = 25;

    public bool IsAvailable { get; set; } = backend.Settings.Switch("offerwall", or: false);

    /// <summary>Those that wait to be handed over.</summary>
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
