namespace Lampway;

// Pictures and data files.
public sealed partial class BaseData
{
    readonly Dictionary<ImageType, IReadOnlyList<Picture>> _images = [];
    readonly HashSet<object> _kept = [];

    static Content Content => World.Current.Content;

    /// <summary>Replaces the set of that type.</summary>
    public void SetImage(IReadOnlyList<Picture> pictures, ImageType type) => _images[type] = pictures;

    public void SetImage(Picture? picture, ImageType type) => SetImage(picture == null ? [] : [picture], type);

    public void ClearImage() => _images.Clear();

    public Picture? GetImage(ImageType type, int id) => _images.GetValueOrDefault(type)?.ElementAtOrDefault(id);

    /// <summary>The picture of that name, else the placeholder; that is no error.</summary>
    public Picture GetImageFromResources(string path) => Content.Load<Picture>(Content.Has<Picture>(path) ? path : PathUtils.GuideUnknown())!;

    /// <summary>The hero's icon in that skin, else in the default one.</summary>
    public Picture GetHeroImageFromResources(int heroId, int skinId)
    {
        var path = PathUtils.HeroIcon(heroId, skinId);
        return GetImageFromResources(Content.Has<Picture>(path) ? path : PathUtils.HeroIcon(heroId, Constants.DEFAULT_HERO_SKIN_ID));
    }

    /// <summary>What a data file holds, or anything else of the content. If there is none, that is reported once.</summary>
    /// <param name="isCache">Keeps it for the whole run, with what code writes on it; else it may be read anew once nobody holds it.</param>
    public T? GetDataFromResources<T>(string path, bool isCache) where T : class
    {
        if (string.IsNullOrEmpty(path))
        {
            Log.Error("[Data] Get data from resources path null");
            return null;
        }

        var data = Content.Load<T>(path);
        if (isCache && data != null)
            _kept.Add(data);
        return data;
    }
}
