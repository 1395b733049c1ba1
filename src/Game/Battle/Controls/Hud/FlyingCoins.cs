namespace Lampway;

/// <summary>Shows won gold as coins that leap up and fly to the gold counter. The player has the gold at once.</summary>
public class FlyingCoins : Visual
{
    const int Most = 30, MostAtOnce = 3, GoldPerCoin = 12;

    /// <summary>How long a coin leaps up. In real seconds, so that it can be seen in a fast game, and a pause doesn't stop it in the air.</summary>
    const float LeapSeconds = .28f;

    const float HangSeconds = .1f, FlightSeconds = .5f, SecondsApart = .08f, SecondsBetweenChimes = .2f;

    /// <summary>How high the coins leap, in screen units.</summary>
    const float LeapHeight = 46;

    /// <summary>How far to the side the coins leap at most, in screen units.</summary>
    const float Scatter = 24;

    /// <summary>The width of a coin, in screen units.</summary>
    const float Size = 23;

    const float SpinPerSecond = 9, Narrowest = .25f;

    public Picture picture = null!;
    public SoundClip sound = null!;

    /// <summary>Where the coins fly to: the icon of the gold counter.</summary>
    public Node purse = null!;

    public Signal Arrived = new();

    readonly List<Coin> _coins = new(Most);
    double _lastChime;

    public bool AreFlying => _coins.Count > 0;

    /// <param name="place">Where the gold was won, in the world.</param>
    /// <param name="most">The highest number of coins, whatever the sum.</param>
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

    /// <summary>Returns the coin's place in screen units from this object. If the view moves, the start of its way moves with the map.</summary>
    Vector2 PlaceOf(in Coin coin, float age)
    {
        var leap = 1 - Math.Min(age / LeapSeconds, 1);
        var start = CameraController.Instance.myCamera.ToScreen(coin.Place) + new Vector2(coin.Aside * (1 - leap), LeapHeight * (1 - leap * leap));
        var end = purse.WorldPosition.AsVector2();

        var part = Math.Max(age - LeapSeconds - HangSeconds, 0) / FlightSeconds;
        var eased = part * part;

        // Sideways first, then up, so that the coin doesn't cross the other counters.
        var corner = new Vector2(end.X, start.Y);
        return Vector2.Lerp(Vector2.Lerp(start, corner, eased), Vector2.Lerp(corner, end, eased), eased) - Node.WorldPosition.AsVector2();
    }

    float AgeOf(in Coin coin) => (float)(World.Clock.RealNow - coin.Born);

    readonly record struct Coin(Vector3 Place, float Aside, double Born);
}
