/*
 * Counts what is waiting behind each door of the world map and posts each count under its badge
 * type, then opens the screens when the doors are tapped. UpdateBadge is the full recount, and it
 * also refreshes the doors and the column of offers. The small Update methods redo a single badge,
 * so that a screen can have its own count renewed when it closes. No count is stored here: each is
 * read afresh from the player's data or a service.
 */
using static Lampway.SceneNameConstants;

namespace Lampway;

// The doors to everything else, and the dots that say where something waits.
public partial class WorldMapScene
{
    /// <summary>
    /// Looked up on first use and then kept. The search takes in inactive nodes, so a hidden layer
    /// is found too.
    /// </summary>
    internal DoorLayer Doors => field ??= Node.GetBelow<DoorLayer>(inactive: true)!;

    public void UpdateBadge()
    {
        Doors.Show();
        UpdateQuestBadge();
        Post(BadgeType.DailyGift, User.Daily.Rollup.CheckCanReceiveRollup() ? 1 : 0);
        Post(BadgeType.HeroRoom, HasHeroNews() ? 1 : 0);
        // This is a number and not just 1 or 0, as it is for most of the others.
        Post(BadgeType.Upgrade, User.InfoData.CheckCanUpgrade());
        Post(BadgeType.Facebook, CountFriendGifts());
        Post(BadgeType.TournamentReward, TournamentService.Instance.HasNews ? 1 : 0);
        UpdateVideoBadge();
        Post(BadgeType.Shop, User.ShopData.GetCountNotifyBadge());
        UpdateAllEvent();
        Post(BadgeType.DailyDungeon, User.Daily.DailyDungeon.CanPlayTopazMine(DifficultyType.NORMAL) ? 1 : 0);
        // A waiting battle pass gift counts twice: here, and among the up to two that
        // UpdateAllEvent posts for events.
        Post(BadgeType.EventBattlePass, User.OfflineEventData.HasGift(EventType.BattlePass) ? 1 : 0);

        Doors.ShowFriendGifts(SocialUtils.LeadsSomewhere(FACEBOOK) && CountFriendGifts() > 0);
        Doors.offers.Node.Active = Doors.shop.IsOpen;
        // Filling the column also calls Begin on the offers, so while the shop is shut this
        // doesn't start their time.
        if (Doors.shop.IsOpen)
            Doors.offers.Show();
        Doors.AnnounceNewDoors();
    }

    /// <summary>Nobody is called for what a video pays.</summary>
    public void UpdateAllEvent() =>
        Post(BadgeType.Event, new[] { EventType.MemberShip, EventType.BattlePass }.Count(User.OfflineEventData.HasGift));

    public void OnClickBtnHeroScene() => Enter(HERO_ROOM);
    public void OnClickBtnUpgradeScene() => Enter(UPGRADE);
    public void OnClickBtnShopScene() => SceneUtils.GoToShop();
    public void OnClickBtnEncyclopediaScene() => SceneManager.Instance.PopUp(ENCYCLOPEDIA, onActive: _ => TimeManager.SetTimeCountCurrent());
    public void OnClickBtnRollup() => SceneManager.Instance.PopUpOnce(ROLLUP_POPUP);
    public void OnClickMineBtn() => SceneManager.Instance.PopUpOnce(CRYSTAL_MINE);
    public void OnClickBtnRewardVideo() => SceneManager.Instance.PopUp(REWARD_VIDEO, onDeactive: _ => UpdateVideoBadge());
    /// <summary>
    /// Friend gifts show both as a badge and at the doors, and only the full recount renews both.
    /// </summary>
    public void OnClickBtnFacebook() => SceneManager.Instance.PopUp(FACEBOOK, onDeactive: _ => UpdateBadge());

    public void OnClickBtnTournament() => EnterTournament();

    /// <summary>
    /// The answer comes in a callback and the caller hears nothing of it: MapArrival counts its
    /// turn as used even if the tournament proves shut.
    /// </summary>
    internal static void EnterTournament() => TournamentService.Instance.CheckOpenTournament(isOpen =>
    {
        if (isOpen)
            SceneManager.Instance.AddScreen(TOURNAMENT);
    });

    /// <summary>Whoever finds the way himself isn't led there later.</summary>
    public void OnClickCommunity()
    {
        // ShowCommunity opens only while this is 0, and it comes through here too, so its own
        // showing is also marked.
        World.Settings.Set(PlayerPrefsConstants.show_community, 1);
        SceneManager.Instance.PopUpOnce(COMMUNITY);
    }

    public void OnClickBtnQuestScene() => SceneManager.Instance.PopUp(QUEST, onDeactive: _ =>
    {
        TimeManager.SetTimeCountCurrent();
        UpdateQuestBadge();
    });

    public void OnClickBtnEvent()
    {
        if (GlobalFunction.IsConnect(showNotify: true))
            SceneManager.Instance.AddScreen(SceneNameConstants.EventScene, onDeactive: _ => UpdateAllEvent());
    }

    public void OnClickBtnDailyDungeon()
    {
        if (EventService.Instance.CheckEventOnlineOpen(EventType.DailyDungeon, canOpenNotInternet: true))
            SceneManager.Instance.AddScreen(SceneNameConstants.DailyDungeonScene);
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.COMING_SOON));
    }

    static void Enter(string scene) => SceneManager.Instance.AddScreen(scene, onActive: _ => TimeManager.SetTimeCountCurrent());

    static void Post(BadgeType type, int count) => NotificationCenter.DefaultCenter.PostNotificationBadge(type, count);

    static void UpdateQuestBadge(Component sender, object? data) => UpdateQuestBadge();

    static void UpdateQuestBadge() => Post(BadgeType.Quest, QuestManager.Instance.NumberToClaim);

    /// <summary>
    /// The condition takes in both sides of the "or": either one alone gives 1.
    /// </summary>
    static void UpdateVideoBadge() =>
        Post(BadgeType.AdsRewardVideo, User.AdsData.RewardVideo.IsCanReceive || RewardVideoScene.HasNext ? 1 : 0);

    /// <summary>Somebody in the hero room has a skill point left, or can wear a new rune.</summary>
    static bool HasHeroNews() => User.Accessories.RuneData.HasUsefulNews || User.InfoData.GetListHero().Exists(hero => hero.GetPointSkill() > 0);

    /// <summary>
    /// One for each deed that is due, so three due deeds post a 3.
    /// </summary>
    static int CountFriendGifts() => SocialDeed.All.Count(deed => deed.IsDue);
}
