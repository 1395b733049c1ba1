namespace Lampway;

// Places beside the road whose adventures aren't in the game yet. They are hidden until the profile says that they have been introduced.
public partial class WorldMapScene
{
    const float SecondsAtSideMap = 2;

    /// <summary>These places, in the order in which they are introduced.</summary>
    public List<SideMapBtnUI> sideMapBtn = [];

    /// <summary>Introduces these places, scrolling from one to the next.</summary>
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
