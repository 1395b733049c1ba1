namespace Lampway;

// Places off the road whose adventures are about to come; now there are none. Nothing is seen of them until the map has shown them once.
public partial class WorldMapScene
{
    /// <summary>Half of the road lies behind the player: now the country itself has something to promise.</summary>
    const int MapBeforeSideMaps = 10;

    const float SecondsAtSideMap = 2;

    /// <summary>In the order in which they are shown.</summary>
    public List<SideMapBtnUI> sideMapBtn = [];

    /// <summary>Lies over everything while they are shown: a tap anywhere ends it.</summary>
    public Node curtain = null!;

    Routine _sideMapTour;
    Vector2 _placeBeforeTour;

    void UpdateSideMap()
    {
        curtain.Active = false;
        sideMapBtn.ForEach(sideMap => sideMap.SetData(User.InfoData.HadShowAnimationSideMap));
    }

    /// <summary>After a victory, once for good. Tells whether it has begun.</summary>
    internal bool ShowSideMaps(RewardGamePlayData? battle)
    {
        if (sideMapBtn is [] || !User.InfoData.CanShowAnimationSideMap() || battle is not { IsVictory: true } || !User.InfoData.CheckUnlockMap(MapBeforeSideMaps)
            || SceneManager.Instance.GetCurrentScreen() != SceneNameConstants.WORLD_MAP)
            return false;

        User.InfoData.SetHadShowAnimationSideMap(true);
        User.InfoData.AddStackSaveData();
        (curtain.Active, _placeBeforeTour) = (true, scroll.Place);
        _sideMapTour = Run(IEScrollSideMap());
        return true;
    }

    IEnumerable<Wait> IEScrollSideMap()
    {
        foreach (var sideMap in sideMapBtn)
        {
            scroll.ScrollTo(PlaceFor(sideMap.Node.Position.AsVector2()), ScrollSeconds).Ease(Ease.InOutCubic);
            yield return Wait.Seconds(ScrollSeconds);
            yield return Wait.Seconds(sideMap.ShowEnableAnimation());
            yield return Wait.Seconds(SecondsAtSideMap);
            yield return Wait.Seconds(sideMap.ShowDisableShieldAnimation());
        }
        EndSideMapTour();
    }

    /// <summary>The view returns to the road, and the arrival goes on.</summary>
    public void EndSideMapTour()
    {
        _sideMapTour.Stop();
        UpdateSideMap();
        scroll.ScrollTo(_placeBeforeTour, ScrollSeconds).Ease(Ease.InOutCubic);
        arrival.ArriveIn(ScrollSeconds);
    }
}
