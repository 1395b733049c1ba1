namespace Lampway;

/// <summary>One way to tell others of the game: whether this build has it, how often the player has gone it, and what that pays.</summary>
public sealed record SocialDeed(FBType Type)
{
    /// <summary>In the order in which they are paid.</summary>
    public static readonly IReadOnlyList<SocialDeed> All = [new(FBType.LIKE), new(FBType.JOIN), new(FBType.INVITE), new(FBType.SHARE)];

    /// <summary>Whether it pays only once the player is back from where it leads.</summary>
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

    /// <summary>While the last time is still to be paid, another doesn't count: it would take its place.</summary>
    public void Count(int times)
    {
        if (IsDue)
            return;

        Record.Times(Type) += times;
        Record.IsReceived(Type) = Times > Row.Quantity;
        Record.AddStackSaveData();
    }

    /// <summary>What the last times are worth, which from now on count as paid. A visit for which the table names no amount brings 0.</summary>
    public BaseItem Take(int times = 1)
    {
        Record.IsReceived(Type) = true;
        Record.AddStackSaveData();
        return new(0, times * Row.GetQuantityGift(Times - times, canMin: !IsVisit), Row.ItemType);
    }
}
