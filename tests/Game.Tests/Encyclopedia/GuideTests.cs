namespace Lampway.Tests;

public class GuideTests : ProfileTest
{
    [Test]
    public void The_encyclopedia_shows_the_first_enemy_and_those_of_the_maps_that_were_won([Values(0, 5, 6)] int mapsWon)
    {
        Load(("guide", "{'en':[{'i':0,'u':0}]}"));
        foreach (var map in User.InfoData.Maps.Take(mapsWon))
            map.Star = 1;

        User.RefreshData();

        Assert.That(Enumerable.Range(-1, 500).Where(User.GuideData.CheckUnlockEnemy),
            Is.EquivalentTo(ConfigStatics.ENEMY_IN_MAP.Take(mapsWon).SelectMany(ids => ids).Union([0])));
    }
}
