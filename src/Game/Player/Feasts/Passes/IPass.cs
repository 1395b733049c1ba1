namespace Lampway;

/// <summary>The two rows of rewards on a pass: one for everybody, and one for players who have bought it.</summary>
public enum PassTrack { Free, Premium }

/// <summary>A pass, and the player's progress on it.</summary>
public interface IPass
{
    PassData Pass { get; }

    /// <summary>The player's progress: a tournament wave, a hero's level or a number of stars. Compared with the steps' thresholds.</summary>
    int Points { get; }

    bool IsPremium { get; }

    /// <summary>True if the ground under a reward is shown half faded while it can't be claimed.</summary>
    bool FadesRewards { get; }

    bool IsClaimed(int step, PassTrack track);

    /// <summary>True unless earlier steps must be claimed first.</summary>
    bool IsNext(int step, PassTrack track);

    /// <summary>Marks the reward as claimed, and saves that.</summary>
    void Note(int step, PassTrack track);

    /// <summary>The source that analytics reports for rewards of the track.</summary>
    string SourceOf(PassTrack track);
}

/// <summary>The rules that apply to every pass.</summary>
public static class PassRules
{
    public static bool IsReached(this IPass pass, int step) => pass.Points >= pass.Pass.Steps[step].wave;

    /// <summary>True if the player has reached the reward, may use its track and hasn't claimed it, even if earlier ones come first.</summary>
    public static bool CanClaim(this IPass pass, int step, PassTrack track) =>
        pass.IsReached(step) && (track == PassTrack.Free || pass.IsPremium) && !pass.IsClaimed(step, track);

    public static bool HasDue(this IPass pass) =>
        Enumerable.Range(0, pass.Pass.Steps.Count).Any(step => pass.CanClaim(step, PassTrack.Free) || pass.CanClaim(step, PassTrack.Premium));

    /// <summary>The key under which the player's choice for a gift is stored; empty on the free track. All steps' first gifts share one.</summary>
    public static string KeyOf(this IPass pass, int step, PassTrack track, int gift) =>
        track == PassTrack.Premium ? DataUtils.GetKeySelected(pass.Pass.Premium, gift * pass.Pass.Steps[step].wave) : "";

    /// <summary>Grants a reward if the player can claim it. If they must claim earlier ones or choose a gift first, a notice says so.</summary>
    /// <returns>What the player got; empty if nothing.</returns>
    public static List<BaseItem> Claim(this IPass pass, int step, PassTrack track)
    {
        if (!pass.CanClaim(step, track))
            return [];

        if (pass.WhyNot(step, track) is { } whyNot)
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(whyNot));
            return [];
        }

        pass.Note(step, track);
        List<BaseItem> items = [];
        foreach (var (place, gift) in pass.Pass.Steps[step].Gifts(track).Index())
        {
            var key = pass.KeyOf(step, track, place);
            items.AddRange(RewardUtils.CheckGifts([gift], callback: null, key));
            BaseUser.Instance.ShopData.ClearItemSelected(key);
        }
        RewardUtils.AddData(items, isSaveData: true, pass.SourceOf(track));
        return items;
    }

    /// <summary>The text key of what the player must do before claiming the reward; null if nothing.</summary>
    static string? WhyNot(this IPass pass, int step, PassTrack track) =>
        !pass.IsNext(step, track) ? LocalizeKey.need_get_first
        : pass.Pass.Steps[step].Gifts(track).Index().All(gift => DataUtils.CheckCanBuyItem(gift.Item, checkChoices: true, pass.KeyOf(step, track, gift.Index))) ? null
        : LocalizeKey.require_select_item;
}
