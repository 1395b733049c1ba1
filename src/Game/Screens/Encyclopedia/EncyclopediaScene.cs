namespace Lampway;

/// <summary>The encyclopedia. Opens with a menu of its chapters, which are then shown as tabs.</summary>
public class EncyclopediaScene : SceneController
{
    public Node contentMenuGo = null!, contentInfoGo = null!;
    public ShopTabbarWidget tabbarWidget = null!;

    /// <summary>The chapters, in the order of their tabs.</summary>
    public List<GuideContent> chapters = [];

    /// <summary>How many entries of each chapter the player has found, on its card in the menu. Hidden for tips and runes: all are known.</summary>
    public List<Text> found = [];

    /// <summary>Prepares the showroom's example: most enemies and towers are found. Null, because the screen needs no data.</summary>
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

    /// <summary>Called by a card of the menu. Opens its chapter.</summary>
    public void SetData(int id)
    {
        contentMenuGo.Active = false;
        contentInfoGo.Active = true;
        tabbarWidget.SetSelected(id);
    }

    public void OnTabbarChanged(int index) => chapters[index].Fill();
}
