namespace Lampway;

/// <summary>Gold that was won leaps up as coins, hangs for a blink and flies to the purse. That is only seen: the purse has it at once.</summary>
public class FlyingCoins : Visual
{
    const int Most = 30, MostAtOnce = 3, GoldPerCoin = 12;

    // Real seconds: in a fast game they can be followed too, and a pause leaves none in the air.
    const float LeapSeconds = .28f, HangSeconds = .1f, FlightSeconds = .5f, SecondsApart = .08f, SecondsBetweenChimes = .2f;

    /// <summary>In screen units: how high and how far aside they leap, and how large they are.</summary>
    const float LeapHeight = 46, Scatter = 24, Size = 23;

    const float SpinPerSecond = 9, Narrowest = .25f;

    public Picture picture = null!;
    public SoundClip sound = null!;

    /// <summary>Where they fly.</summary>
    public Node purse = null!;

    public Signal Arrived = new();

    readonly List<Coin> _coins = new(Most);
    double _lastChime;

    public bool AreFlying => _coins.Count > 0;

    /// <param name="place">In the world.</param>
    /// <param name="most">So many coins at once, whatever the sum.</param>
    public void Throw(int gold, Vector3 place, int most = MostAtOnce)
    {
        if (gold <= 0)
            return;

        var count = Math.Min(Math.Min(1 + gold / GoldPerCoin, most), Most - _coins.Count);
        for (var i = 0; i < count; i++)
            _coins.Add(new(place, World.Looks.Between(-Scatter, Scatter), World.Clock.RealNow + i * SecondsApart));
    }

    public override void Step()
    {
        var before = _coins.Count;
        for (var i = before - 1; i >= 0; i--)
        {
            if (AgeOf(_coins[i]) >= LeapSeconds + HangSeconds + FlightSeconds)
                _coins.RemoveAt(i);
        }
        if (_coins.Count == before)
            return;

        Arrived.Raise();
        if (World.Clock.RealNow - _lastChime < SecondsBetweenChimes)
            return;

        _lastChime = World.Clock.RealNow;
        SoundManager.Instance.PlaySound(sound);
    }

    protected override void Draw(Painter painter)
    {
        foreach (var coin in _coins)
        {
            var age = AgeOf(coin);
            if (age <= 0)
                continue;

            var size = Size / picture.Size.X * Math.Min(.3f + age / LeapSeconds, 1);
            var spin = Math.Max(Math.Abs(MathF.Cos(SpinPerSecond * age)), Narrowest);
            painter.Draw(picture, Matrix3x2.CreateScale(size * spin, size) with { Translation = PlaceOf(coin, age) }, Color.White);
        }
    }

    /// <summary>It leaves from where it was won, wherever the camera has gone since.</summary>
    Vector2 PlaceOf(in Coin coin, float age)
    {
        var leap = 1 - Math.Min(age / LeapSeconds, 1);
        var start = CameraController.Instance.myCamera.ToScreen(coin.Place) + new Vector2(coin.Aside * (1 - leap), LeapHeight * (1 - leap * leap));
        var end = purse.WorldPosition.AsVector2();

        var part = Math.Max(age - LeapSeconds - HangSeconds, 0) / FlightSeconds;
        var eased = part * part;

        // Aside first, then up, and so past the other counters.
        var corner = new Vector2(end.X, start.Y);
        return Vector2.Lerp(Vector2.Lerp(start, corner, eased), Vector2.Lerp(corner, end, eased), eased) - Node.WorldPosition.AsVector2();
    }

    float AgeOf(in Coin coin) => (float)(World.Clock.RealNow - coin.Born);

    readonly record struct Coin(Vector3 Place, float Aside, double Born);
}
