namespace Lampway;

/// <summary>An action on the social network that the game rewards: how often the player has done it, ever or today, and its reward.</summary>
public sealed record SocialDeed(FBType Type)
{
    /// <summary>All rewarded actions on the social network.</summary>
    public static readonly IReadOnlyList<SocialDeed> All = [new(FBType.LIKE), new(FBType.JOIN), new(FBType.INVITE), new(FBType.SHARE)];

    /// <summary>True if the action is a visit to a web page, which is paid when the player returns to the game.</summary>
    public bool IsVisit => Type is FBType.LIKE or FBType.JOIN;

    public bool HasAddress => Type switch
    {
        FBType.LIKE => SocialUtils.HasPage,
        FBType.JOIN => SocialUtils.HasGroup,
        _ => SocialUtils.HasStore,
    };

    public FBItemData Row => BaseData.Instance.GetLocalData<FBItemData>(LocalDataType.Facebook, (int)Type)!;

    public int Times => Record.Times(Type);

    public bool IsDue => Record.IsDue(Type, Row.Quantity);

    SocialDeeds Record => IsVisit ? BaseUser.Instance.SocialData.facebook : BaseUser.Instance.Daily.Facebook;

    /// <summary>Counts the action. Does nothing while an earlier one is still to be paid, because the new one would replace it.</summary>
    public void Count(int times)
    {
        if (IsDue)
            return;

        Record.Times(Type) += times;
        Record.IsReceived(Type) = Times > Row.Quantity;
        Record.AddStackSaveData();
    }

    /// <summary>Marks the last `times` actions as paid. Returns their reward, which the caller must grant.</summary>
    public BaseItem Take(int times = 1)
    {
        Record.IsReceived(Type) = true;
        Record.AddStackSaveData();
        return new(0, times * Row.GetQuantityGift(Times - times, canMin: !IsVisit), Row.ItemType);
    }
}
