namespace Lampway;

/// <summary>The two rows of a pass: what everybody gets, and what only he gets who has bought it.</summary>
public enum PassTrack { Free, Premium }

/// <summary>A pass, and how far the player is with it.</summary>
public interface IPass
{
    PassData Pass { get; }

    /// <summary>What its steps are measured by.</summary>
    int Points { get; }

    bool IsPremium { get; }

    /// <summary>What can't be claimed, or no more, is half faded.</summary>
    bool FadesRewards { get; }

    bool IsClaimed(int step, PassTrack track);

    /// <summary>False where all before it must be claimed first.</summary>
    bool IsNext(int step, PassTrack track);

    /// <summary>Marks it as claimed, and has that saved.</summary>
    void Note(int step, PassTrack track);

    /// <summary>For analytics.</summary>
    string SourceOf(PassTrack track);
}

/// <summary>What holds for every pass.</summary>
public static class PassRules
{
    public static bool IsReached(this IPass pass, int step) => pass.Points >= pass.Pass.Steps[step].wave;

    /// <summary>Its reward waits, if only behind others.</summary>
    public static bool CanClaim(this IPass pass, int step, PassTrack track) =>
        pass.IsReached(step) && (track == PassTrack.Free || pass.IsPremium) && !pass.IsClaimed(step, track);

    public static bool HasDue(this IPass pass) =>
        Enumerable.Range(0, pass.Pass.Steps.Count).Any(step => pass.CanClaim(step, PassTrack.Free) || pass.CanClaim(step, PassTrack.Premium));

    /// <summary>Under which the player's pick for a gift is kept. Only the second track has any, and the first gifts of all its steps share one.</summary>
    public static string KeyOf(this IPass pass, int step, PassTrack track, int gift) =>
        track == PassTrack.Premium ? DataUtils.GetKeySelected(pass.Pass.Premium, gift * pass.Pass.Steps[step].wave) : "";

    /// <summary>Grants a reward that waits, once. If the player has to do something before, he is told what.</summary>
    /// <returns>What he got; nothing if it isn't his yet, or no more.</returns>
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

    /// <summary>The key of what the player has to do before; null if nothing.</summary>
    static string? WhyNot(this IPass pass, int step, PassTrack track) =>
        !pass.IsNext(step, track) ? LocalizeKey.need_get_first
        : pass.Pass.Steps[step].Gifts(track).Index().All(gift => DataUtils.CheckCanBuyItem(gift.Item, checkChoices: true, pass.KeyOf(step, track, gift.Index))) ? null
        : LocalizeKey.require_select_item;
}
