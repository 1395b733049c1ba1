namespace Lampway;

/// <summary>The gallery's list of figures, fighters first, and all clips of the chosen one side by side.</summary>
public class FiguresPage : Component, IListSource
{
    public RecyclingList cast = null!;
    public FigureRow figureRow = null!;
    public ClipCell clipCell = null!;

    /// <summary>The parent of the clip cells.</summary>
    public Node sheet = null!;

    List<FigureSkin> _skins = [];
    FigureSkin? _chosen;

    public override void Created()
    {
        _skins = [.. Figure.All(World.Content.Files).OrderByDescending(figure => figure.Rig.Clips.Contains("die")).SelectMany(figure => figure.Skins)];
        cast.Source = this;
        Choose(_skins[0]);
    }

    public void Show(FigureSkin skin)
    {
        Choose(skin);
        cast.JumpTo(_skins.IndexOf(skin));
    }

    public void Choose(FigureSkin skin)
    {
        _chosen = skin;
        cast.Refresh();
        foreach (var cell in sheet.Children.ToList())
            cell.Destroy();
        foreach (var clip in skin.Figure.Rig.Clips)
            clipCell.Node.Copy(sheet).Get<ClipCell>()!.Show(skin, skin.Figure.Rig.Clip(clip)!);
    }

    public int Count(RecyclingList list) => _skins.Count;
    public float SizeOf(RecyclingList list, int index) => 64;
    public Component Row(RecyclingList list, int index) => list.Take(figureRow).Show(_skins[index], isChosen: _skins[index] == _chosen);
}

/// <summary>A row of the gallery's list of figures: one skin. A click shows its clips.</summary>
public class FigureRow : Component
{
    public Image sheet = null!;
    public Sprite head = null!;
    public Text heading = null!, details = null!;

    FigureSkin _skin = null!;

    public FigureRow Show(FigureSkin skin, bool isChosen)
    {
        _skin = skin;
        heading.text = Exhibit.Translated(skin.Figure.Title);
        details.text = skin.Name;
        head.picture = World.Content.Has<Picture>($"portraits/{skin.Name}") ? World.Content.Load<Picture>($"portraits/{skin.Name}") : null;
        sheet.picture = World.Content.Load<Picture>(isChosen ? "ui/paper-gold" : "ui/paper");
        return this;
    }

    public void OnClickFigure() => Node.GetAbove<FiguresPage>()!.Choose(_skin);
}

/// <summary>Plays one clip repeatedly. A star flashes at each event of the clip.</summary>
public class ClipCell : Component
{
    const float Enlargement = 1.5f;   // how much figures are enlarged; tall ones less, so that none gets higher than MostHeight
    const float MostHeight = 66;      // the greatest height of a figure in its cell, in screen units
    const float RestSeconds = .7f;

    public Puppet puppet = null!;
    public Text caption = null!;
    public Particles star = null!;

    public void Show(FigureSkin skin, RigClip clip)
    {
        puppet.skin = skin.Name;
        caption.text = clip.Name;
        puppet.Node.Scale = new Vector2(Math.Min(Enlargement, MostHeight / (puppet.Height * Screen.UnitsPerWorldUnit)));
        puppet.Happened += _ => star.Play();
        puppet.Play(clip.Name, clip.Loops);
        if (!clip.Loops)
            InvokeProxy.Iinvoke.InvokeRepeating(this, () => puppet.Play(clip.Name), delay: clip.Length + RestSeconds, interval: clip.Length + RestSeconds);
    }
}
