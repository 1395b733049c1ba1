namespace Lampway;

// Places off the road whose adventures are about to come. Nothing is seen of them until the profile says that the map has shown them.
public partial class WorldMapScene
{
    const float SecondsAtSideMap = 2;

    /// <summary>In the order in which they are shown.</summary>
    public List<SideMapBtnUI> sideMapBtn = [];

    /// <summary>Goes round them, and shows one after the other.</summary>
    [Kept]
    public IEnumerable<Wait> IEScrollSideMap(Action? callback = null)
    {
        foreach (var sideMap in sideMapBtn)
        {
            scroll.ScrollTo(PlaceFor(sideMap.Node.Position.AsVector2()), ScrollSeconds).Ease(Ease.InOutCubic);
            yield return Wait.Seconds(ScrollSeconds);
            yield return Wait.Seconds(sideMap.ShowEnableAnimation());
            yield return Wait.Seconds(SecondsAtSideMap);
            yield return Wait.Seconds(sideMap.ShowDisableShieldAnimation());
        }
        callback?.Invoke();
    }

    void UpdateSideMap() => sideMapBtn.ForEach(sideMap => sideMap.SetData(User.InfoData.HadShowAnimationSideMap));
}
