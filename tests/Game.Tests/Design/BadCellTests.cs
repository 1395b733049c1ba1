/*
 * Plants one wrong cell in a table, starts the game with it, and compares the profile before and
 * after. The first test covers cells the game can do without: it must report the mistake, show it
 * to the player and still play a battle. The second covers cells that decide what is owned, sold
 * or given, where the start must fail instead. Both end with a start from the unchanged files, so
 * that harm done to the saved profile would show.
 */
namespace Lampway.Tests;

/// <summary>Tests that a wrong cell in a table is reported, and that the game still runs and the profile loses nothing.</summary>
public class BadCellTests : CareerTest
{
    /// <summary>
    /// Several cells look nearly right: 'O.01' and '12O' hold the letter O, and '0|8' reads as a
    /// list of two values.
    /// </summary>
    [TestCase("heroes/lucius_base", 0, "id", "")]
    [TestCase("heroes/lucius_base", 0, "health", "many")]
    [TestCase("heroes/daena_growth", 0, "attack_speed", "O.01")]
    [TestCase("heroes/skills/lucius_0", 2, "attack_damage", "1|5")]
    [TestCase("enemies/enemy_normal", 0, "id", "")]
    [TestCase("enemies/enemy_normal", 0, "attack_speed", "fast")]
    [TestCase("enemies/skills/enemy0_skill0", 0, "ratio", "")]
    [TestCase("towers/archer", 0, "attack_speed", "0|8")]
    [TestCase("towers/golem", 0, "cost", "12O")]
    [TestCase("towers/skills/curfew", 1, "damage_type", "MAGICK")]
    [TestCase("powerups/jupiter", 0, "num_of_meteor", "eight")]
    public void The_game_goes_on_without_a_bad_cell(string table, int row, string column, string cell)
    {
        Continue("finished");
        // Both lists are taken before the bad start. Possessions holds values, which must stay
        // equal; Paths holds just the names of the values, as a battle may change what they
        // contain.
        var owned = Possessions();
        var kept = Paths();
        // Plant returns the path and text of the changed table, and in Told the message that the
        // mistake should lead to.
        var mistake = new FindsWrongCellAttribute($"design/{table}", row, column, cell).Plant(Startup.Files);

        StartFromDisk(Startup.Files.With((mistake.Path, mistake.Text)));
        ExpectReport(mistake.Told, "goes on without it");
        // The report alone is not enough: the text must also be on the player's screen.
        Assert.That(Player.Describe(), Does.Contain(mistake.Told));
        Player.Press(Key.Escape);
        Manager.GoHome();
        Settle();
        Assert.That(Player.Sees("heroes"), Player.Describe);

        Fight(waves: 3);
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Quit);
        Player.Step(1);
        // This start uses the sound tables again, so a loss found here was written to the profile
        // during the run with the bad cell.
        StartFromDisk();
        Assert.That(Possessions(), Is.EqualTo(owned));
        // Except works one way: the battle may add values, but a path that was there before must
        // not be missing.
        Assert.That(kept.Except(Paths()), Is.Empty, "The profile should have kept every value, even if the battle may have changed it");
    }

    [TestCase("heroes/hero_offers", 4, "price", "1OO")]
    [TestCase("runes/kinds/guard", 0, "id", "x")]
    [TestCase("quests/daily", 2, "reward", "0_15_Ruyb")]
    [TestCase("shop/bundles", 0, "item_id", "x")]
    [TestCase("maps/energy_campaign", 0, "max_energy", "6O")]
    public void What_is_owned_sold_or_given_is_not_guessed(string table, int row, string column, string cell)
    {
        Continue("finished");
        var owned = Possessions();
        var mistake = new FindsWrongCellAttribute($"design/{table}", row, column, cell).Plant(Startup.Files);

        Assert.That(() => StartFromDisk(Startup.Files.With((mistake.Path, mistake.Text))), Throws.TypeOf<ContentException>().With.Message.Contains(mistake.Told));
        // The failed start must not have saved anything, so a start with sound tables finds the
        // same possessions.
        StartFromDisk();
        Assert.That(Possessions(), Is.EqualTo(owned));
    }

    /// <summary>
    /// Each member is written as "path = value", and the part before the sign is the path.
    /// </summary>
    static List<string> Paths() => [.. Members().Select(member => member.Split(" = ")[0])];

    /// <summary>Returns all that the player owns, without what quests count in battles.</summary>
    static string[] Possessions() => [.. Members().Where(member => member.Split('.') is ["i" or "mo" or "0" or "cm", ..] or ["qe", "li", ..] && !member.Contains(".c = "))];

    /// <summary>Plays some waves with every family of towers and two heroes, started as the menus do.</summary>
    void Fight(int waves)
    {
        // The mode, map and heroes are chosen before PlayGame starts the battle, and no tower is
        // placed until the controller is ready.
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 1);
        StartGameData.ChooseHeroes([(int)HeroType.Lucius, (int)HeroType.Daena]);
        GamePlayUtils.PlayGame(canShowLoading: true);
        Player.StepUntil(() => GameController.IsReady, atMost: 10);
        foreach (var family in Enumerable.Range(0, 4))
        {
            var tower = TowerSpawner.Instance.GetTower(family, level: 0, branch: 0)!;
            // Families 0 to 3 take spots 2 to 5, so no two towers share a spot.
            var spot = MapController.Instance.Spots[family + 2];
            // The tower is placed without the build menu, so the test itself hides the spot and
            // announces the tower to its listeners.
            spot.SetVisible(false);
            tower.InitTower(spot);
            EventManager.OnNewTowerBuilt(tower);
        }
        for (var wave = 0; wave < waves; wave++)
        {
            Player.StepUntil(() => GameController.Instance.waveController.CanCallWave, atMost: 60);
            GameController.Instance.CallWave(Vector3.Zero);
        }
        // The last wave has only just been called, so it gets time to play before the battle ends.
        Player.Step(20);
        Assert.That(GameData.Instance.CurrentWave, Is.AtLeast(waves));
    }
}
