namespace Lampway;

/// <summary>The dungeons that give new tickets each day. There is a tab for each, and so far it is the Topaz Mine.</summary>
public class DailyDungeonScene : SceneController, IHandlesBackKey
{
    public UITabTopazMine uiTabTopazMine = null!;

    /// <summary>What lies behind the tabs.</summary>
    public List<Node> contentsGo = [];

    /// <summary>The tab shows the best that can be won there.</summary>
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

/// <summary>The way into the Topaz Mine.</summary>
public class UITabTopazMine : BaseButtonUI
{
    public ItemViewUI uiItemView = null!;

    public void SetData(BaseItem item, Action onClick)
    {
        uiItemView.SyncData(item, ItemViewType.BASE_IMAGE_QUANTITY_MINI, onClick: null, isShowQuantity: true, canShowInfo: true);
        SetData(onClick);
    }
}
