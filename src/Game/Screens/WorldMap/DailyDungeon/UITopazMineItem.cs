namespace Lampway;

/// <summary>One depth of the Topaz Mine, with its reward. A locked one can be clicked, too, and says why.</summary>
public class UITopazMineItem : BaseButtonUI
{
    public Text textDifficulty = null!, textRewardTitle = null!, cost = null!;
    public Node lockGo = null!;
    public ItemViewUI uiItemView = null!;
    public Image view = null!, play = null!;

    public void SetData(BaseItem gift, DifficultyType difficulty, bool canPlay, bool hasTicket, Action<DifficultyType> onClick)
    {
        textDifficulty.text = LocalizeUtils.GetDifficultyText(difficulty);
        textRewardTitle.text = $"{LocalizeUtils.GetText(LocalizeKey.REWARDS_NAME)}:";
        cost.text = $"{DataUtils.GetEnergyPlay(GameMode.DAILY_DUNGEON_TOPAZ, difficulty)}";
        uiItemView.SyncData(gift, ItemViewType.BASE_IMAGE_QUANTITY_MINI, onClick: null, isShowQuantity: true);
        lockGo.Active = !canPlay;
        play.Node.Active = canPlay;
        view.picture = BaseData.Instance.GetImageFromResources(PathUtils.DailyDungeonTopazIcon((int)difficulty));
        view.look = canPlay ? Look.Normal : Look.Grey;
        play.look = hasTicket ? Look.Normal : Look.Grey;
        SetData(() => onClick(difficulty));
    }
}
