namespace Lampway;

// The world map's side roads: places whose adventures aren't in the game yet. Hidden until the profile says that they were introduced.
public partial class WorldMapScene
{
    const float SecondsAtSideMap = 2;

    /// <summary>The places whose adventures aren't in the game yet, in the order in which they are introduced.</summary>
    public List<SideMapBtnUI> sideMapBtn = [];

    /// <summary>Introduces the places whose adventures aren't in the game yet, one after the other.</summary>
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
