namespace Lampway;

/// <summary>Shows three days of a check-in in the gallery: one claimed, one that a click claims, and one for later.</summary>
public class CheckInSample : Component
{
    public List<CheckInItemUI> days = [];

    public override void Started()
    {
        BaseItem[] gifts = [new(0, 50, ItemType.Ruby), new(0, 200, ItemType.Topaz), new(0, 1, ItemType.RuneKey)];
        foreach (var (index, day) in days.Index())
            day.SetData(gifts, ItemViewType.BASIC_EVENT_ICON, index, NameOf(index), isActiveCheck: index == 0, showEffectGo: index == 1, Claim);
    }

    static string NameOf(int day) => LocalizeUtils.GetFormattedText(LocalizeKey.FIX_FORMAT_DAY, LocalizeUtils.GetText(LocalizeKey.DAY_NAME), day + 1);

    static void Claim(CheckInItemUI day) => day.SetData(day.DataIndex, NameOf(day.DataIndex), isActiveCheck: true, showEffectGo: false, onClick: null);
}
