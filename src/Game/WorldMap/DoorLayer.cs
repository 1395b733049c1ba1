namespace Lampway;

/// <summary>What lies round the world map: the player's purse, the doors to everything else, and the offers.</summary>
public class DoorLayer : Component
{
    const float FirstNewDoorSeconds = .6f, SecondsBetweenDoors = .2f;

    /// <summary>No victory opens more. Whoever has more new ones has come far elsewhere, and knows them.</summary>
    const int MostNewDoors = 3;

    /// <summary>So many doors call the player at once. More would be a list of chores.</summary>
    const int MostCalls = 3;

    /// <summary>Those of the map's file, which can be asked while the player is somewhere else.</summary>
    static readonly PerWorld<List<Door>> Written = new(() =>
    {
        List<Door> doors = [];
        World.Current.Content.Template(SceneNameConstants.WORLD_MAP)!.GetAll(doors, inactive: true);
        return doors;
    });

    public Door heroes = null!, tournament = null!, events = null!, gift = null!, mine = null!, shop = null!, friends = null!, community = null!;
    public OfferColumn offers = null!;
    public Purse purse = null!;
    public WorldmapOtherItemUI others = null!;

    /// <summary>Those that have a dot, from what is worth most to what can wait.</summary>
    public List<Door> calling = [];

    readonly List<Door> _doors = [];
    bool _hasNews;

    static Info Info => BaseUser.Instance.InfoData;
    static int LastWon => Math.Max(Info.GetMapIdCurrent(), 0);
    static int LastAnnounced => World.Current.Settings.Get(PlayerPrefsConstants.DOORS_ANNOUNCED, LastWon);

    /// <summary>Whether the player may enter that scene, also if he is somewhere else and the map isn't there.</summary>
    public static bool IsOpenTo(string scene) => DoorTo(scene) is { IsOpen: true } && SocialUtils.LeadsSomewhere(scene);

    /// <summary>Whether he has also seen that door: one that he has just won opens only before his eyes.</summary>
    public static bool IsKnown(string scene) => IsOpenTo(scene) && DoorTo(scene)!.opensAfter <= LastAnnounced;

    public override void Created()
    {
        Node.GetAll(_doors, inactive: true);
        _doors.RemoveAll(door => door.Node == others.btnDownGo);   // it leads nowhere but to those behind it
        calling.ForEach(door => door.CallChanged += ChooseCalls);

        // What lies outside the game may have no address in this build, and then nobody sees its door.
        foreach (var door in _doors.FindAll(door => !SocialUtils.LeadsSomewhere(door.leadsTo)))
        {
            door.SetActive(false);
            _doors.Remove(door);
        }
    }

    public override void Activated() => EventDispatcher.Instance.RegisterListener(EventID.ReloadBadgeWorldmap, ReloadBadge);

    public override void Deactivated() => EventDispatcher.StopListening(EventID.ReloadBadgeWorldmap, ReloadBadge);

    /// <summary>The open doors, and of the others the one that opens next.</summary>
    public void Show()
    {
        var next = _doors.Where(door => !door.IsOpen).MinBy(door => door.opensAfter);
        _doors.ForEach(door => door.Show(isNext: door == next));
        others.Refresh();
        ShowFullMine();
        ChooseCalls();
        purse.LoadData();
    }

    /// <summary>He comes from a battle: what he has left lying may be worth another look.</summary>
    public void CallAgain() => calling.ForEach(door => door.CallAgain());

    /// <summary>Whether a victory has opened a door since this was last asked.</summary>
    public bool TakeNews()
    {
        (var hasNews, _hasNews) = (_hasNews, false);
        return hasNews;
    }

    /// <summary>The mine fills while the player looks on, or its next level is built. During building, nothing can be fetched from it.</summary>
    public void ShowFullMine()
    {
        var store = BaseUser.Instance.CrystalMine;
        var isWaiting = !store.IsUpgrading() && (store.IsMineStorageFull() || store.finishUpgrade > 0);
        if (mine.badge.Count > 0 != isWaiting)
            mine.badge.UpdateBadge(isWaiting);
    }

    /// <summary>Their door may be folded away, so the one before it shows the dot too.</summary>
    public void ShowFriendGifts(bool areThere)
    {
        friends.badge.UpdateBadge(areThere);
        others.btnDownGo.Get<Door>()!.badge.UpdateBadge(areThere && friends.IsOpen);
    }

    /// <summary>Each door that a victory has opened since the last time shows itself, once.</summary>
    public void AnnounceNewDoors()
    {
        var announced = LastAnnounced;
        World.Settings.Set(PlayerPrefsConstants.DOORS_ANNOUNCED, LastWon);
        var news = _doors.FindAll(door => door.opensAfter > announced && door.IsEarned);
        if (news.Count > MostNewDoors)
            return;

        _hasNews |= news.Count > 0;
        foreach (var (place, door) in news.Index())
            door.Announce(FirstNewDoorSeconds + place * SecondsBetweenDoors);
    }

    static Door? DoorTo(string scene) => Written.Value.Find(door => door.leadsTo == scene);

    /// <summary>A night in the tournament fills its pass at once, and then nothing is worth more.</summary>
    void ChooseCalls()
    {
        var (left, isPassDue) = (MostCalls, BaseUser.Instance.OfflineEventData.HasGift(EventType.BattlePass));
        foreach (var door in calling.OrderByDescending(door => isPassDue && door == events))
            door.badge.Node.Active = door.IsCalling && left-- > 0;
    }

    void ReloadBadge(Component sender, object? data) => Node.GetAbove<WorldMapScene>()?.UpdateBadge();
}
