namespace Lampway;

/// <summary>Knows whether the player is online: tries <see cref="probeAddress"/> again and again or, if that is empty, asks the backend.</summary>
public class CheckConnectNetwork : SingletonMonoDontDestroy<CheckConnectNetwork>
{
    const float IntervalSeconds = 120;

    public string probeAddress = "";

    bool _isConnected;

    /// <summary>True if the player is online. If `probeAddress` is set, the result of the last check; false before the first has ended.</summary>
    public bool IsConnect => probeAddress == "" ? Backend.Get<IConnection>().IsOnline : _isConnected;

    public override void Started()
    {
        if (probeAddress != "")
            InvokeProxy.Iinvoke.InvokeRepeating(this, () => Run(Probe()), delay: 0, IntervalSeconds);
    }

    protected override IEnumerable<string> Mistakes()
    {
        if (probeAddress != "" && !(Uri.TryCreate(probeAddress, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"))
            yield return $"probeAddress: '{probeAddress}' is no web address";
    }

    IEnumerable<Wait> Probe()
    {
        using var timeOut = new CancellationTokenSource(TimeSpan.FromSeconds(GameClient.Instance.TimeOut));
        var request = Transfer.Bytes(probeAddress, timeOut.Token);
        yield return Wait.For(request);
        _isConnected = request.IsCompletedSuccessfully;
    }
}
