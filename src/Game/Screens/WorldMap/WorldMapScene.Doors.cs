using static Lampway.SceneNameConstants;

namespace Lampway;

// The world map's doors: the buttons to other screens, and the badges that show where something waits.
public partial class WorldMapScene
{
    internal DoorLayer Doors => field ??= Node.GetBelow<DoorLayer>(inactive: true)!;

    /// <summary>True until a newly loaded world map has updated its badges. The first time, the tournament has one even if nothing waits.</summary>
    bool _isFirstLook = true;

    public void UpdateBadge()
    {
        UpdateQuestBadge();
        Post(BadgeType.HeroRoom, HasHeroNews() ? 1 : 0);
        Post(BadgeType.Upgrade, User.InfoData.CheckCanUpgrade());
        Post(BadgeType.Facebook, SocialUtils.LeadsSomewhere(FACEBOOK) ? SocialDeed.All.Count(deed => deed.IsDue) : 0);
        Doors.Show();
        Post(BadgeType.TournamentReward, _isFirstLook || !FirebaseRDB.Instance.currUserTournament.IsNoneClaim ? 1 : 0);
        _isFirstLook = false;
        Post(BadgeType.Shop, User.ShopData.GetCountNotifyBadge());
        UpdateAllEvent();
        UpdateDailyBadges();
        Post(BadgeType.EventBattlePass, User.OfflineEventData.HasGift(EventType.BattlePass) ? 1 : 0);
    }

    internal static void UpdateGiftBadge() => Post(BadgeType.DailyGift, User.Daily.Rollup.CheckCanReceiveRollup() ? 1 : 0);

    public void UpdateAllEvent() => Post(BadgeType.Event, User.OfflineEventData.GetNumberCanReceive());

    public void OnClickBtnHeroScene() => Enter(HERO_ROOM);
    public void OnClickBtnUpgradeScene() => Enter(UPGRADE);
    public void OnClickBtnShopScene() => SceneUtils.GoToShop();
    public void OnClickBtnEncyclopediaScene() => SceneManager.Instance.PopUp(ENCYCLOPEDIA, onActive: _ => TimeManager.SetTimeCountCurrent());
    public void OnClickBtnRollup() => SceneManager.Instance.PopUpOnce(ROLLUP_POPUP);
    public void OnClickMineBtn() => SceneManager.Instance.PopUpOnce(CRYSTAL_MINE);
    public void OnClickBtnRewardVideo() => SceneManager.Instance.PopUp(REWARD_VIDEO, onDeactive: _ => UpdateVideoBadge());
    public void OnClickBtnFacebook() => SceneManager.Instance.PopUp(FACEBOOK, onDeactive: _ => UpdateBadge());

    public void OnClickBtnTournament() => EnterTournament();

    internal static void EnterTournament() => TournamentService.Instance.CheckOpenTournament(isOpen =>
    {
        if (isOpen)
            SceneManager.Instance.AddScreen(TOURNAMENT);
    });

    public void OnClickCommunity() => SceneManager.Instance.PopUpOnce(COMMUNITY);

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

    /// <summary>Updates the badges for what is renewed every day: gifts, videos and the Topaz Mine.</summary>
    static void UpdateDailyBadges()
    {
        UpdateGiftBadge();
        UpdateVideoBadge();
        Post(BadgeType.DailyDungeon, User.Daily.DailyDungeon.CanPlayTopazMine(DifficultyType.NORMAL) ? 1 : 0);
    }

    static void UpdateVideoBadge() => Post(BadgeType.AdsRewardVideo, (User.AdsData.RewardVideo.IsCanReceive ? 1 : 0) + (User.Daily.Ads.IsCanReward ? 1 : 0));

    /// <summary>
    /// True if the hero room's button should have a badge. That needs three things at once: an unspent skill point, a free rune chest, and enough
    /// stars for another tower family's third specialisation.
    /// </summary>
    static bool HasHeroNews() => User.ShopData.CheckCanFreeOpenRune() && User.ShopData.CheckCanUnlockNewTowerPurple()
        && User.InfoData.GetListHero().Exists(hero => hero.GetPointSkill() > 0);
}
