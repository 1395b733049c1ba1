namespace Lampway;

/// <summary>Announces towers that are new on a map: up to four large ones in a row, or more in two rows.</summary>
public class NewTowerScene : SceneController
{
    const int MostInARow = 4;

    /// <summary>How much wider and higher the panel is than all its cards together, in screen units.</summary>
    static readonly Vector2 Frame = new(76, 188);

    /// <summary>The panel's least width, in screen units, so that its text fits.</summary>
    const float LeastWidth = 640;

    public Text description = null!;
    public Box panel = null!;
    public Stack cards = null!;
    public NewTowerCard newtower = null!;

    readonly List<NewTowerCard> _towerImage = [];

    public NewTowerData? myData { get; private set; }

    public override object? Sample => World.Current.Content.Load<NewTowerEvent>(PrefabPathUtils.Map(5))!.newTowerData;

    public override void OnSet(object? data)
    {
        myData = (NewTowerData)data!;
        description.key = myData.key;
        var count = myData.towers.Count;
        var isMany = count > MostInARow;
        cards.columns = Math.Min(count, MostInARow);
        var tallest = myData.towers.Max(tower => tower.myLook!.Height);
        GameObjectUtils.Fill(_towerImage, myData.towers, newtower, cards.Node, (card, tower) => card.Show(tower, isMany, tallest));

        var card = _towerImage[0].Node.Get<Box>()!.size;
        var rows = isMany ? 2 : 1;
        panel.size = new(Math.Max(LeastWidth, cards.columns * (card.X + cards.spacing) + Frame.X), rows * (card.Y + cards.spacing) + Frame.Y);
    }
}

/// <summary>A tower, with its name and what it is good for.</summary>
public class NewTowerCard : Component
{
    /// <summary>The height of the texts below the tower, in screen units.</summary>
    const float TextHeight = 78;

    /// <summary>How far the tower's picture reaches below its position, in screen units before it is enlarged.</summary>
    const float Plinth = 22;

    /// <summary>The most that a tower is enlarged. Otherwise a single small one would fill its card.</summary>
    const float LargestScale = 2.2f;

    static readonly Vector2 Large = new(254, 350), Small = new(266, 206);

    public Text nameLb = null!, use = null!;
    public TowerModel model = null!;

    /// <param name="tallest">The height of the tallest tower that is shown, in world units. All are enlarged by the same factor.</param>
    public void Show(BaseTower tower, bool isOneOfMany, float tallest)
    {
        var row = tower.GetTowerId();
        var size = isOneOfMany ? Small : Large;
        nameLb.text = LocalizeUtils.GetTowerName(tower.id, row);
        use.key = $"{LocalizeKey.TOWER_USE}{tower.id}_{row}";

        var scale = Math.Min(LargestScale, (size.Y - TextHeight) / (tallest * Screen.UnitsPerWorldUnit + 2 * Plinth));
        Node.Get<Box>()!.size = size;
        model.Node.Scale = new(scale);
        model.Node.Get<Box>()!.offset = new(0, TextHeight + Plinth * scale);
        model.Show(tower.myLook!.animator.Node);
    }
}
