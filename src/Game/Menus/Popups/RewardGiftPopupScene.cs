namespace Lampway;

/// <summary>Shows the items that the player has just been given.</summary>
public class RewardGiftPopupScene : SceneController
{
    public ListItemViewUI gifts = null!;

    public override object? Sample => new[] { new BaseItem(0, 72, ItemType.Ruby) };

    public override void OnSet(object? data) => gifts.SetData(data as IReadOnlyList<BaseItem>, callback: _ => Close());
}
