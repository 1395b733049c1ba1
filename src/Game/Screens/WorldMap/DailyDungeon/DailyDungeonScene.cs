namespace Lampway;

/// <summary>The screen of the daily dungeons: an entrance for each, and a page behind it. So far there is only the Topaz Mine.</summary>
public class DailyDungeonScene : SceneController, IHandlesBackKey
{
    public UITabTopazMine uiTabTopazMine = null!;

    /// <summary>The pages of the dungeons, each of which opens by a click on its entrance.</summary>
    public List<Node> contentsGo = [];

    /// <summary>Shows the entrance, with the best reward that the Topaz Mine can give.</summary>
    public override void OnSet(object? data)
    {
        uiTabTopazMine.SetData(BaseData.Instance.GamePlayData.GetDailyDungeonTopazReward(DifficultyType.HELL), HandleOnClickTopaz);
        Open(null);
    }

    public void HandleOnClickTopaz() => Open(contentsGo[0]);

    public void HandleBackey()
    {
        if (contentsGo.Exists(content => content.Active))
            Open(null);
        else
            Close();
    }

    void Open(Node? content)
    {
        contentsGo.ForEach(it => it.Active = it == content);
        uiTabTopazMine.Node.Active = content == null;
    }
}

/// <summary>The entrance of the Topaz Mine: a large button with the mine's best reward.</summary>
public class UITabTopazMine : BaseButtonUI
{
    public ItemViewUI uiItemView = null!;

    public void SetData(BaseItem item, Action onClick)
    {
        uiItemView.SyncData(item, ItemViewType.BASE_IMAGE_QUANTITY_MINI, onClick: null, isShowQuantity: true, canShowInfo: true);
        SetData(onClick);
    }
}
