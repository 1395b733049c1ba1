/*
 * Turns a hero, a skill slot and a table into a new record of that skill's numbers. Create looks
 * up the hero and slot as a pair in one switch, and a pair without an arm of its own goes to
 * Plain, which builds a general record from whatever columns the table has. Nothing is cached
 * here, so two calls with the same arguments give two separate objects.
 */
namespace Lampway;

/// <summary>Knows which record belongs to which skill of which hero.</summary>
public static class HeroSkills
{
    /// <summary>
    /// Slots count from 0. The two Asura arms use the general class but name their columns: slot 1
    /// loads cooldown, damage, region and time. GetParam logs an error and returns 0 for a column
    /// that was not loaded, so a number the battle newly needs must be added to that list. Asura's
    /// slot 2 has no arm and ends in Plain.
    /// </summary>
    public static UnitSkillData Create(HeroType hero, int slot, Table table) => (hero, slot) switch
    {
        (HeroType.Lucius, 0) => new LuciusSkillData0(table),
        (HeroType.Lucius, 1) => new LuciusSkillData1(table),
        (HeroType.Lucius, 2) => new LuciusSkillData2(table),
        (HeroType.Lucius, 3) => new LuciusSkillData3(table),
        (HeroType.Asura, 0) => new UnitSkillData(table, shown: "", also: "cooldown value region"),
        (HeroType.Asura, 1) => new UnitSkillData(table, shown: "", also: "cooldown damage region time"),
        (HeroType.Daena, 0) => new DaenaSkillData0(table),
        (HeroType.Daena, 1) => new DaenaSkillData1(table),
        (HeroType.Daena, 2) => new DaenaSkillData2(table),
        (HeroType.Daena, 3) => new DaenaSkillData3(table),
        (HeroType.Lydia, 0) => new LydiaSkillData0(table),
        (HeroType.Lydia, 1) => new LydiaSkillData1(table),
        (HeroType.Lydia, 2) => new LydiaSkillData2(table),
        (HeroType.Lydia, 3) => new LydiaSkillData3(table),
        (HeroType.Gale, 0) => new GaleSkillData0(table),
        (HeroType.Gale, 1) => new GaleSkillData1(table),
        (HeroType.Gale, 2) => new GaleSkillData2(table),
        (HeroType.Gale, 3) => new GaleSkillData3(table),
        (HeroType.Aldrych, 0) => new AldrychSkillData0(table),
        (HeroType.Aldrych, 1) => new AldrychSkillData1(table),
        (HeroType.Aldrych, 2) => new AldrychSkillData2(table),
        (HeroType.Aldrych, 3) => new AldrychSkillData3(table),
        (HeroType.Graldur, 0) => new GraldurSkillData0(table),
        (HeroType.Graldur, 1) => new GraldurSkillData1(table),
        (HeroType.Graldur, 2) => new GraldurSkillData2(table),
        (HeroType.Graldur, 3) => new GraldurSkillData3(table),
        (HeroType.Elduin, 0) => new ElduinSkillData0(table),
        (HeroType.Elduin, 1) => new ElduinSkillData1(table),
        (HeroType.Elduin, 2) => new ElduinSkillData2(table),
        (HeroType.Elduin, 3) => new ElduinSkillData3(table),
        (HeroType.Zannia, 0) => new ZanniaSkillData0(table),
        (HeroType.Zannia, 1) => new ZanniaSkillData1(table),
        (HeroType.Zannia, 2) => new ZanniaSkillData2(table),
        (HeroType.Zannia, 3) => new ZanniaSkillData3(table),
        (HeroType.Azarish, 0) => new AzarishSkillData0(table),
        (HeroType.Azarish, 1) => new AzarishSkillData1(table),
        (HeroType.Azarish, 2) => new AzarishSkillData2(table),
        (HeroType.Azarish, 3) => new AzarishSkillData3(table),
        (HeroType.Zizez, 0) => new ZizezSkillData0(table),
        (HeroType.Zizez, 1) => new ZizezSkillData1(table),
        (HeroType.Zizez, 2) => new ZizezSkillData2(table),
        (HeroType.Zizez, 3) => new ZizezSkillData3(table),
        (HeroType.Melaena, 0) => new MelaenaSkillData0(table),
        (HeroType.Melaena, 1) => new MelaenaSkillData1(table),
        (HeroType.Melaena, 2) => new MelaenaSkillData2(table),
        (HeroType.Melaena, 3) => new MelaenaSkillData3(table),
        _ => Plain(hero, table),
    };

    /// <summary>
    /// Checks only the hero, not the slot: a defined hero with slot 7 gets a general record and no
    /// report.
    /// </summary>
    static UnitSkillData Plain(HeroType hero, Table table)
    {
        // A value outside the enum is reported, but a record is still returned, so a result does
        // not prove that the hero exists.
        if (!Enum.IsDefined(hero))
            World.Current.Report(Severity.Error, $"do not implement for this hero type: {hero}");
        return new UnitSkillData(table);
    }
}
