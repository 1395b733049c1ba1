namespace Lampway;

/// <summary>The Topaz Mine, with its three depths. The player can win one battle a day there.</summary>
public class TopazMineContent : Component
{
    const GameMode Mode = GameMode.DAILY_DUNGEON_TOPAZ;

    /// <summary>The depths, in the order of their difficulty.</summary>
    public List<UITopazMineItem> uiItems = [];

    public TimeRemainUI remainUI = null!;

    bool _knewTime;

    static DailyDungeonData Dungeon => BaseUser.Instance.Daily.DailyDungeon;

    public override void Activated() => Refresh();

    /// <summary>Updates the page as soon as the server's time is known: until then, the player gets no new ticket.</summary>
    public override void Step()
    {
        if (_knewTime != TimeManager.IsSyncedTimeWithServer)
            Refresh();
    }

    public void HandleOnClick(DifficultyType difficulty)
    {
        if (Dungeon.CanPlayTopazMine(difficulty))
            Enter(difficulty);
        else if (Dungeon.IsDifficultyUnlocked(difficulty))
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_ITEM_PLAY,
                LocalizeUtils.GetItemName(DataUtils.GetEnergyPlayItem(Mode, difficulty)!, isShowQuantity: true)));
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.notify_dailydungeon));
    }

    /// <summary>Updates the page. Also called at midnight UTC, when a player without a ticket gets a new one.</summary>
    void Refresh()
    {
        _knewTime = TimeManager.IsSyncedTimeWithServer;
        Dungeon.RefreshData();
        foreach (var (place, depth) in uiItems.Index())
        {
            var difficulty = (DifficultyType)place;
            depth.SetData(BaseData.Instance.GamePlayData.GetDailyDungeonTopazReward(difficulty), difficulty,
                Dungeon.IsDifficultyUnlocked(difficulty), Dungeon.IsEnoughEnergy(difficulty), HandleOnClick);
        }
        remainUI.SetTimeRemain(TimeManager.EndTimeOfDaySeconds - TimeManager.NowInSeconds, LocalizeUtils.GetText(LocalizeKey.REFRESH_IN), detailsWhenEndTime: null,
            TimeRemainFormatType.HHMMSS, colorFormat: null, Refresh);
    }

    static void Enter(DifficultyType difficulty)
    {
        StartGameData.SetData(Mode, difficulty, mapId: (int)difficulty);
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SELECT_HERO, new RewardGamePlayData { callback = SelectHeroScene.BeginIfAsked });
    }
}
