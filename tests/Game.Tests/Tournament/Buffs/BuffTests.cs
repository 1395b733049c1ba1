/*
 * Checks how a tournament buff is read from its table, by giving the game a small CSV table and
 * reading it back through the stat service and the hero screen.
 */
namespace Lampway.Tests;

public class BuffTests : ProfileTest
{
    [TestCase(0, 0f, "")]
    [TestCase(1, .1f, "")]
    [TestCase(2, 0f, "[Stat] Data null", Description = "there is no such level")]
    public void A_buff_gives_what_its_levels_row_says(int level, float share, string report)
    {
        // The table holds whole percents, so 10 comes back as the share .1. Level 2 has no row,
        // which must yield zero and a report.
        UseTable(LocalDataType.TOURNAMENT_DAMAGE_BUFF_STAT, "id,type,value,is_percent,is_apply_base\n0,DAMAGE,0,1,1\n1,DAMAGE,10,1,1", row => new StatItemLocalData(row));

        var buff = TournamentStatLocalDataService.Instance.GetStatValue(StatType.DAMAGE, level);

        Assert.That((buff.value, buff.IsApplyBase, buff.type), Is.EqualTo((share, share > 0, StatsUtils.GetStatValueType(StatType.DAMAGE))));
        if (report != "")
            ExpectReport(report);
    }

    [Test]
    public void Testers_see_the_heroes_and_the_stat_that_the_profile_strengthens()
    {
        UseTable(LocalDataType.TOURNAMENT_DAMAGE_BUFF_STAT, "id,type,value,is_percent\n0,DAMAGE,0,1\n1,DAMAGE,10,1\n2,DAMAGE,20,1", row => new StatItemLocalData(row));
        // The 2 under '01' leads to row 2 of the table, hence +20%; the entry with 0 adds nothing.
        Load(("tournament_user_data", "{'00':{'1':1,'4':1},'01':{'3':0,'5':2}}"));

        Do(() => SceneManager.Instance.PopUp("TournamentHeroScene"));

        var panel = Player.Find<TournamentHeroUI>();
        Assert.That(panel.heroesBuffUI.ItemsUI.Select(it => ((BaseItem)it.GetData()!).Id), Is.EqualTo([1, 4]));
        Assert.That(panel.statBuff.text, Is.EqualTo("Attack +20.00%"));
    }
}
