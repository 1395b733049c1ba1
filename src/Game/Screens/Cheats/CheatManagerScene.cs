namespace Lampway;

/// <summary>The cheats outside a battle, for testers. Each group has its own class.</summary>
public class CheatManagerScene : SceneController
{
    public void OnClickStudio() => SceneManager.Instance.Screen(SceneNameConstants.CaptureScene);
}

/// <summary>A button on the world map that opens the cheats. Only visible in test builds.</summary>
public class CheatButton : Component
{
    public override void Created() => Node.Active = LockScene.Instance.IsTest;

    /// <summary>When the world map opens after a test battle, restores the tournament's real rules.</summary>
    public override void Activated()
    {
        if (TournamentService.Instance.IsTest)
            GameRemoteConfig.Instance.UseTournamentRules();
    }

    public void OnClickCheat() => SceneManager.Instance.PopUpOnce(SceneNameConstants.CheatManagerScene);
}

/// <summary>A tester's button that opens a screen to which no way leads in the game.</summary>
public class CheatDoor : Component
{
    public string scene = null!;

    public void OnClickOpen() => SceneManager.Instance.PopUpOnce(scene);
}

/// <summary>Starts a test battle on any tournament map, and resets the Topaz Mine.</summary>
public class GamePlayCheatContainer : Component
{
    const int PowerUps = 3;

    /// <summary>The heroes in the test battle if the player's team for the campaign is empty.</summary>
    static readonly ImmutableArray<HeroType> FirstHeroes = [HeroType.Lucius, HeroType.Daena];

    public TextInput ipMapIdTournament = null!;

    /// <summary>The rules of the test battle.</summary>
    public TextFile dataTest = null!;

    public void TestMapTournament()
    {
        var typed = ipMapIdTournament.text.Trim();
        if (typed == "")
            PopUpUtils.ShowNotifyPopup("Map Id Empty!");
        else if (!int.TryParse(typed, out var map) || !World.Content.TemplateNames.Contains(PrefabPathUtils.TournamentMap(map)))
            PopUpUtils.ShowNotifyPopup($"There is no tournament map \"{typed}\".");
        else
            Play(map);
    }

    public void ResetAllDailyDungeon()
    {
        BaseUser.Instance.Daily.DailyDungeon.ResetDataDungeon();
        ResourceCheatContainer.TellTickets();
    }

    void Play(int map)
    {
        TournamentService.Instance.SetConfig((TournamentConfig)RecordJson.Read(dataTest.Text, typeof(TournamentConfig))!);
        var heroes = Enum.GetValues<SlotType>().Select(slot => BaseUser.Instance.SettingData.GetSlotHeroId(GameMode.CAMPAIGN, slot)).Where(hero => hero >= 0).ToList();
        StartGameData.SetData(GameMode.TOURNAMENT, DifficultyType.NIGHTMARE, map);
        StartGameData.ChooseHeroes(heroes.Count > 0 ? heroes : [.. FirstHeroes.Select(hero => (int)hero)]);
        StartGameData.ChooseNumberItem(PowerUps);
        GamePlayUtils.PlayTest();
    }
}

/// <summary>Gives new tickets for the Topaz Mine, for which the player would otherwise have to wait.</summary>
public class ResourceCheatContainer : Component
{
    /// <summary>Gives new tickets for the Topaz Mine as if a new day had begun, but only if none are left.</summary>
    public void AddDailyDungeonTicket()
    {
        var dungeon = BaseUser.Instance.Daily.DailyDungeon;
        dungeon.ResetNextTime();
        dungeon.RefreshData();
        TellTickets();
    }

    internal static void TellTickets() => NativeHelper.Instance.ShowToast(
        TimeManager.IsSyncedTimeWithServer
            ? $"Topaz Mine: {BaseUser.Instance.EnergyUserData.GetEnergy(EnergyType.DAILY_DUNGEON_TOPAZ)} tickets, depth {BaseUser.Instance.Daily.DailyDungeon.TopazMineDifficultyUnlocked + 1} is open."
            : "The Topaz Mine waits for the server's time.",
        isLong: false);
}

/// <summary>Gift codes that no server knows. They change the player's progress, so only test builds accept them.</summary>
public class GiftCodeCheatContainer : Component
{
    const int LastMap = 20;

    public CheatManagerScene scene = null!;
    public TextInput giftCode = null!;

    static int NormalStars => DataUtils.GetMaxStar(DifficultyType.NORMAL);
    static int AllStars => DataUtils.GetMaxStar(DifficultyType.HELL);

    public void OnClickRedeem() => TestGiftCode(giftCode.text);

    /// <summary>Does what a tester's code stands for, such as beginning a new day.</summary>
    public void TestGiftCode(string code)
    {
        if (!LockScene.Instance.IsTest)
            return;

        (BaseItem? gift, var changesMap) = code.Trim().ToLowerInvariant() switch
        {
            "morgenflip" => (new BaseItem(0, 0, ItemType.ResetNewDay), false),
            "openup31zefa2415" => (new(LastMap, NormalStars, ItemType.UnlockMapTo), true),
            "releasedeepqor3141" => (new(LastMap, AllStars, ItemType.UnlockMapTo), true),
            "wipesavedataqor2718" => (new(3, 1, ItemType.ResetBackupRestore), true),
            _ => ((BaseItem?)null, false),
        };
        List<BaseItem> gifts = gift == null ? [] : [gift];
        giftCode.text = "";
        RewardUtils.AddData(gifts, isSaveData: true, RewardUtils.GiftCodeSource);

        scene.Close();
        if (changesMap)
            SceneManager.Instance.Reset();
        PopUpUtils.ShowGiftPopup(gifts);
    }
}
