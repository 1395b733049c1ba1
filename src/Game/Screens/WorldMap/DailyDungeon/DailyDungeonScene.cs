namespace Lampway;

/// <summary>The dungeons that give new tickets each day, with a tab for each. So far the Topaz Mine is the only one.</summary>
public class DailyDungeonScene : SceneController, IHandlesBackKey
{
    public UITabTopazMine uiTabTopazMine = null!;

    /// <summary>The pages behind the tabs.</summary>
    public List<Node> contentsGo = [];

    /// <summary>Shows the best possible reward on the tab.</summary>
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

/// <summary>The tab that opens the Topaz Mine.</summary>
public class UITabTopazMine : BaseButtonUI
{
    public ItemViewUI uiItemView = null!;

    public void SetData(BaseItem item, Action onClick)
    {
        uiItemView.SyncData(item, ItemViewType.BASE_IMAGE_QUANTITY_MINI, onClick: null, isShowQuantity: true, canShowInfo: true);
        SetData(onClick);
    }
}
