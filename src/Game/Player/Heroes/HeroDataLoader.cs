namespace Lampway;

/// <summary>Reads the heroes with their growth and skills, and the prices of heroes and of their levels.</summary>
public sealed class HeroDataLoader : DataLoader
{
    /// <summary>The tables of each hero, in the order of the heroes' ids.</summary>
    public List<HeroAssetStorage> heroes = [];
    public TextFile heroExp = null!, heroUnlock = null!;

    public override void LoadData()
    {
        ReadHeroLocalData();
        ReadHeroRoomLocalData();
    }

    public void ReadHeroLocalData() => Register(LocalDataType.Hero, [.. heroes.Take(LockScene.Instance.LimitNumberHero).Select(ReadHero)]);

    public void ReadHeroRoomLocalData()
    {
        Stamp(ItemType.UpLevelHero, Register(LocalDataType.ShopExpHero, heroExp, row => new ShopItemData(row)));
        Stamp(ItemType.Hero, Register(LocalDataType.ShopUnlockHero, heroUnlock, row => new ShopUnlockHeroItemData(row)));
    }

    /// <summary>A new, empty record for a skill, of a class named like <c>LuciusSkillData0</c>, or a plain one if there is no such class.</summary>
    public static UnitSkillData GetSkillHero(HeroType hero, int slot)
    {
        if (!Enum.IsDefined(hero))
            World.Current.Report(Severity.Error, $"do not implement for this hero type: {hero}");
        return SkillRecord.New<UnitSkillData>($"{hero}SkillData{slot}") ?? new();
    }

    static BaseHeroData ReadHero(HeroAssetStorage tables, int place)
    {
        var row = CSVReader.Read(tables.heroBase).FirstRow;
        var hero = new BaseHeroData(row) { Id = row.Int("id", or: place) };
        hero.MyName = LocalizeUtils.GetHeroName(hero.Id);
        hero.UpgradeLevelData = new BaseHeroData(CSVReader.Read(tables.heroUpgrade).FirstRow);
        hero.Skills = [.. tables.heroSkills.Take(ConfigStatics.MAX_SKILL_HERO).Select((table, slot) => ReadSkill((HeroType)hero.Id, slot, table))];
        return hero;
    }

    static UnitSkillData ReadSkill(HeroType hero, int slot, TextFile table)
    {
        var skill = GetSkillHero(hero, slot);
        skill.Read(CSVReader.Read(table));
        return skill;
    }
}

/// <summary>The tables of one hero.</summary>
public sealed class HeroAssetStorage
{
    public TextFile heroBase = null!, heroUpgrade = null!;

    /// <summary>The table of each skill, by slot.</summary>
    public List<TextFile> heroSkills = [];
}
