namespace Lampway;

/// <summary>Checks every two minutes whether the internet can be reached. Without an address to check, it asks the backend instead.</summary>
public class CheckConnectNetwork : SingletonMonoDontDestroy<CheckConnectNetwork>
{
    const float IntervalSeconds = 120;

    public string probeAddress = "";

    bool _isConnected;

    /// <summary>True if online. With an address, this is the result of the last check, and false before the first one has ended.</summary>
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
