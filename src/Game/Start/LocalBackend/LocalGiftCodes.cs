namespace Lampway;

/// <summary>
/// Redeems the gift codes that ship with the game. A use is saved before the reply. Until the game confirms the gift, the player can send the code
/// again, so they get it even if a reply is lost or the game ends.
/// </summary>
public sealed class LocalGiftCodes
{
    public const string Uses = "gift-log";   // the path below which the use of a gift code is noted, as CODE/ACCOUNT

    public const string Open = "open", Granted = "granted";

    readonly LocalDatabase _database;
    readonly LocalTimeAndRegion _clock;
    readonly LocalSignIn _signIn;

    public LocalGiftCodes(LocalBackend backend)
    {
        _database = backend.Get<LocalDatabase>();
        _clock = backend.Get<LocalTimeAndRegion>();
        _signIn = backend.Get<LocalSignIn>();
        backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftCodeFunction, payload => Serve(payload, Redeem));
        backend.Get<LocalFunctions>().Offer(FirebaseFunc.GiftGrantedFunction, payload => Serve(payload, (code, use) => Note(use, Granted, [])));
    }

    /// <summary>Serves a request if its account is signed in and its code exists. No other text of the request gets into a database path.</summary>
    (Reply<CloudMap>, Task) Serve(CloudMap payload, Func<GiftCode, string, (Reply<CloudMap>, Task)> serve)
    {
        if (_signIn.CurrentUser?.UserId is not { } account || Auth.AccountOf(payload.Text("user_id") ?? "") != account)
            return Refuse(ReplyStatus.Unauthenticated);

        return GiftCode.Find(GiftCode.Tidy(payload.Text("code") ?? "")) is { } code ? serve(code, $"{Uses}/{code.code}/{account}") : Refuse(ReplyStatus.NotFound);
    }

    (Reply<CloudMap>, Task) Redeem(GiftCode code, string use) => _database.Find(use) switch
    {
        Granted => Refuse(ReplyStatus.Cancelled),
        null when _clock.Now.Date > code.lastDay => Refuse(ReplyStatus.Aborted),
        null when _database.Below($"{Uses}/{code.code}/").Count >= code.uses => Refuse(ReplyStatus.Unavailable),
        _ => Note(use, Open, GiftsOf(code)),
    };

    (Reply<CloudMap>, Task) Note(string use, string state, CloudMap answer) =>
        (new(answer), _database.Set(use, state));

    static CloudMap GiftsOf(GiftCode code)
    {
        CloudMap gifts = [];
        foreach (var (place, gift) in code.gifts.Index())
            gifts[$"{place}"] = new CloudMap { ["id"] = gift.Id, ["number"] = gift.Quantity, ["type"] = gift.Type };
        return gifts;
    }

    static (Reply<CloudMap>, Task) Refuse(ReplyStatus status) => (new(null, status), Task.CompletedTask);
}
