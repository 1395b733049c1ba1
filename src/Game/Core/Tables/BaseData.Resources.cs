namespace Lampway;

// Finds and loads pictures and data files.
public sealed partial class BaseData
{
    readonly Dictionary<ImageType, IReadOnlyList<Picture>> _images = [];
    readonly HashSet<object> _kept = [];

    static Content Content => World.Current.Content;

    /// <summary>Replaces the pictures of this type.</summary>
    public void SetImage(IReadOnlyList<Picture> pictures, ImageType type) => _images[type] = pictures;

    public void SetImage(Picture? picture, ImageType type) => SetImage(picture == null ? [] : [picture], type);

    public void ClearImage() => _images.Clear();

    public Picture? GetImage(ImageType type, int id) => _images.GetValueOrDefault(type)?.ElementAtOrDefault(id);

    /// <summary>The picture with this name, or the placeholder if there is none. That isn't logged as an error.</summary>
    public Picture GetImageFromResources(string path) => Content.Load<Picture>(Content.Has<Picture>(path) ? path : PathUtils.GuideUnknown())!;

    /// <summary>The hero's icon in this skin, or else in the default one.</summary>
    public Picture GetHeroImageFromResources(int heroId, int skinId)
    {
        var path = PathUtils.HeroIcon(heroId, skinId);
        return GetImageFromResources(Content.Has<Picture>(path) ? path : PathUtils.HeroIcon(heroId, Constants.DEFAULT_HERO_SKIN_ID));
    }

    /// <summary>Loads a data file, or any other content. If there is none, that is reported once.</summary>
    /// <param name="isCache">True to keep the object, and all changes that code makes to it, even when unused memory is freed.</param>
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
