namespace Lampway.Tests;

/// <summary>Tests that a road which opens in the middle of a battle is announced one wave before.</summary>
public class NewRoadsTests : BattleTest
{
    [TestCase(5, 2, Description = "by the stairs of the quarry")]
    [TestCase(12, 4, Description = "by a side gate")]
    public void Its_arrows_come_with_the_wave_before_and_go_with_the_one_after_its_own(int map, int opens)
    {
        Begin(map);
        List<int> marked = [];
        for (var wave = 0; wave <= opens + 1; wave++)
        {
            Battle.CurrentWave = wave;
            Waves.StartNextWave();
            Player.Step(.1f);
            if (Player.Sees("newroads/arrow"))
                marked.Add(wave);
        }
        Assert.That(marked, Is.EqualTo([opens - 1, opens]));
    }
}
