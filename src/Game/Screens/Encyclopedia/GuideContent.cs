namespace Lampway;

/// <summary>A chapter of the encyclopedia: a tile for each entry on the left, and the open entry on the right.</summary>
public abstract class GuideContent : BaseContentUI
{
    /// <summary>The index of the entry that was opened last.</summary>
    public int dataIndex { get; private set; }

    /// <summary>How many entries the player has found, such as "4/31".</summary>
    public string Found
    {
        get
        {
            var entries = Entries().ToList();
            return $"{entries.Count(entry => entry.IsKnown)}/{entries.Count}";
        }
    }

    /// <summary>Shows all entries, as far as the player knows them, and scrolls to the top.</summary>
    public void Fill()
    {
        SetData([.. Entries()]);
        listItemUI.ForEach(tile => tile.Callback = (_, index) => Open(index));
        ScrollView.Scroll(0, duration: 0);
        Begin();
    }

    public void Open(int index)
    {
        dataIndex = index;
        Show(index);
    }

    /// <summary>Opens the first entry. Overridden by chapters that start in another way.</summary>
    protected virtual void Begin() => Select(0, isScroll: false, duration: 0);

    protected abstract IEnumerable<GuideEntry> Entries();

    /// <summary>Shows an entry on the page beside the tiles.</summary>
    protected abstract void Show(int index);
}

/// <summary>What a tile of the encyclopedia shows: its picture and name, and whether the player has found the entry.</summary>
/// <param name="Icon">The name of a picture.</param>
public record GuideEntry(string Icon, string NameKey, bool IsKnown = true);

/// <summary>A tile of the encyclopedia. A click opens its entry.</summary>
public class GuideTile : BaseDataUI
{
    public Image guideIcon = null!;
    public Text? nameLb;

    GuideEntry? _entry;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        var entry = _entry = (GuideEntry)data;
        Node.Name = Path.GetFileName(entry.Icon);
        guideIcon.picture = BaseData.Instance.GetImageFromResources(entry.IsKnown ? entry.Icon : PathUtils.GuideUnknown());
        nameLb?.key = entry.NameKey;
    }

    public override void Select() => Callback?.Invoke(_entry, DataIndex);
}
