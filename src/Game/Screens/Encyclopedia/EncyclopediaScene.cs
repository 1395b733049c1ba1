namespace Lampway;

/// <summary>The encyclopedia. It opens on a menu of its chapters, which then lie side by side behind tabs.</summary>
public class EncyclopediaScene : SceneController
{
    public Node contentMenuGo = null!, contentInfoGo = null!;
    public ShopTabbarWidget tabbarWidget = null!;

    /// <summary>In the order of their tabs.</summary>
    public List<GuideContent> chapters = [];

    /// <summary>How much of each chapter the player has found, on its card in the menu.</summary>
    public List<Text> found = [];

    /// <summary>It needs nothing, but the showroom's reader has come some way: half of the cast is known to him.</summary>
    public override object? Sample
    {
        get
        {
            var guide = BaseUser.Instance.GuideData;
            foreach (var page in guide.Enemies.Concat(guide.Towers.Values))
                page.Unlock = page.Id % 100 % 6 < 4 ? 1 : 0;
            return null;
        }
    }

    public override void Created() => tabbarWidget.onTabbarChanged += OnTabbarChanged;

    public override void OnSet(object? data)
    {
        foreach (var (chapter, label) in chapters.Zip(found))
            label.text = chapter.Found;
        contentMenuGo.Active = true;
        contentInfoGo.Active = false;
    }

    /// <summary>A card of the menu opens its chapter.</summary>
    public void SetData(int id)
    {
        contentMenuGo.Active = false;
        contentInfoGo.Active = true;
        tabbarWidget.SetSelected(id);
    }

    public void OnTabbarChanged(int index) => chapters[index].Fill();
}
