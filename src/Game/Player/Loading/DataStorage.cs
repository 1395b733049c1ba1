namespace Lampway;

/// <summary>Loads the design tables, with the DataLoader components of its own object, in their order.</summary>
public sealed partial class DataStorage : RootService<DataStorage>
{
    public List<Picture> gemSprites = [], gemSpriteNames = [], powerUpSprites = [], powerUpMiniSprites = [], questSprites = [];
    public Picture? eloSprite, rewardVideoSprite;

    readonly List<DataLoader> _loaders = [];

    [Kept] public IReadOnlyList<DataLoader> DataLoaders => _loaders;

    static BaseData Data => BaseData.Instance;

    public override void Created()
    {
        base.Created();
        Node.GetAll(_loaders);
    }

    /// <summary>Loads the tables of all loaders. Throws at the first mistake, except in cells that <see cref="BadCells"/> replaces.</summary>
    public void LoadData()
    {
        foreach (var loader in _loaders)
            loader.LoadData();

        ReadSkillData();
        ReadIAPData();
        ReadSpriteData();
        ReadColorData();
        ConfigData();
    }

    public partial void ReadSkillData();

    public T? GetDataLoader<T>() where T : DataLoader => _loaders.OfType<T>().FirstOrDefault();

    /// <summary>Reads the tables of one loader again, which undoes all changes to its records.</summary>
    public void ReloadData<T>() where T : DataLoader => GetDataLoader<T>()?.LoadData();

    public void ReadSpriteData()
    {
        Data.ClearImage();
        Data.SetImage(gemSprites, ImageType.GemShop);
        Data.SetImage(powerUpSprites, ImageType.PowerItem);
        Data.SetImage(powerUpMiniSprites, ImageType.PowerItemMini);
        Data.SetImage(gemSpriteNames, ImageType.Gem);
        Data.SetImage(questSprites, ImageType.QuestIcon);
        Data.SetImage(eloSprite, ImageType.TournamentElo);
        Data.SetImage(rewardVideoSprite, ImageType.RewardVideo);
    }

    /// <summary>Counts the heroes, power-ups, maps, enemies and towers that were loaded.</summary>
    public void ConfigData()
    {
        Data.configHero.MaxNumberHero = Data.GetNumberFromMap(LocalDataType.Hero);
        Data.configItem.MaxNumberItem = Data.GetNumberFromMap(LocalDataType.Item);
        Data.configMap.MaxNumberMap = Data.GetNumberFromMap(LocalDataType.Map);
        Data.configGuide.MaxNumberEnemy = Data.GetNumberFromMap(LocalDataType.EnemyNormal);
        Data.configGuide.MaxNumberArcherTower = Data.GetNumberFromMap(LocalDataType.Archer);
        Data.configGuide.MaxNumberBarrackTower = Data.GetNumberFromMap(LocalDataType.Barrack);
        Data.configGuide.MaxNumberMageTower = Data.GetNumberFromMap(LocalDataType.Mage);
        Data.configGuide.MaxNumberGolemTower = Data.GetNumberFromMap(LocalDataType.Golem);
    }
}
