namespace Lampway.Tests;

public class TournamentRecordTests : ProfileTest
{
    [TestCase("{}", 10, true)]
    [TestCase("{}", 9, false)]
    [TestCase("{'3':0,'5':1}", 20, true)]
    [TestCase("{'3':0,'5':1}", 19, false)]
    [TestCase("{'5':2}", 999, false, Description = "the top level")]
    public void The_tournament_buff_can_be_raised_for_the_price_of_its_next_level(string buffs, int crystals, bool canRaise)
    {
        UseTable(LocalDataType.TOURNAMENT_UPGRADE_STAT_COST, "quantity,type\n0,Topaz\n10,Topaz\n20,Topaz", row => new BaseItemData(row));
        Load(("tournament_user_data", $"{{'01':{buffs}}}"), ("money", $"{{'0':{crystals}}}"));

        Assert.That(User.TournamentUserData.CanUpgradeLevelBuff(), Is.EqualTo(canRaise));
    }
}
