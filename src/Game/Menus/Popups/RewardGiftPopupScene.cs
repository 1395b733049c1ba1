namespace Lampway;

/// <summary>Shows all items that the player has just received. Their cards appear one after the other, and stay.</summary>
public class RewardGiftPopupScene : SceneController
{
    const float SecondsBetween = .09f, MostSecondsForAll = .8f;

    public ListItemViewUI listItemViewUI = null!;
    public CardPanel cardPanel = null!;
    public Text textTitle = null!;

    Routine _arrivals;

    public override object? Sample => new[]
    {
        new BaseItem(0, 72, ItemType.Ruby), new BaseItem(0, 350, ItemType.Topaz), new BaseItem(0, 2, ItemType.Power),
        new BaseItem(0, 28, ItemType.Ruby), new RuneItem(RuneType.Damage, star: 3),
    };

    public override void OnSet(object? data)
    {
        var gifts = RewardUtils.CompactGift(GiftsOf(data));
        textTitle.Say((data as RewardGiftPopupData)?.Title, orKey: LocalizeKey.REWARDS_NAME);
        listItemViewUI.SetData(gifts, callback: null, canShowPopupInfo: true);
        cardPanel.FitTo(gifts.Count);
        _arrivals.Stop();
        foreach (var place in listItemViewUI.ItemsUI)
            ((ItemCardUI)place).Await();
    }

    public override void OnShow() => _arrivals = Run(BringIn(listItemViewUI.ItemsUI.Count(place => place.Node.Active)));

    IEnumerable<Wait> BringIn(int count)
    {
        for (var i = 0; i < count; i++)
        {
            ((ItemCardUI)listItemViewUI.ItemsUI[i]).Arrive();
            SoundManager.Instance.PlayUISound(i == count - 1 ? SoundManager.UI_SOUND.GEM_PICK : SoundManager.UI_SOUND.GEM_COUNT);
            yield return Wait.RealSeconds(Math.Min(SecondsBetween, MostSecondsForAll / count));
        }
    }

    static List<BaseItem> GiftsOf(object? data)
    {
        switch (data)
        {
            case RewardGiftPopupData named:
                return [.. named.Gifts];
            case BaseItem item:
                return [item];
            case IEnumerable<BaseItem> items:
                return [.. items];
            case BaseItemData row:
                return [new BaseItem(row)];
            case IEnumerable<BaseItemData> rows:
                return [.. rows.Select(row => new BaseItem(row))];
            default:
                Log.Error($"[Gift] not implement: {data}");
                return [];
        }
    }
}
