using System.Text.Json;
using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

/// <summary>
/// Tells random stories of a player with two machines, between which another program synchronises the backups, late and in any order. Each deed earns
/// twice as many gems as the one before, so the gems of a progress tell which deeds it contains.
/// </summary>
public class BackupStoryTests : AccountTest
{
    const int Stories = 24, Steps = 30;
    const int FirstDeed = 512;   // more gems than a new player has
    const float SecondsToSave = .35f;   // what a killed game may lose

    readonly List<string> _story = [];
    readonly HashSet<string> _delivered = [];                      // the names of the backups that have been on both machines
    readonly HashSet<int> _restored = [];                          // the deeds in each progress that the player has gone back to
    readonly HashSet<(Machine Where, int Deeds)> _declined = [];   // the deeds in each progress that the player has decided against, and where

    DirectoryInfo _folder = null!;
    Machine[] _machines = [];
    Machine _here = null!;   // where the player sits
    Random _random = null!;
    int _deedsDone;

    // The game is killed after so many ticks (0 if it isn't) or, before that, as soon as there is one more backup.
    int _ticksToLive, _backupsBefore;

    /// <summary>A copy of what was on the disk when the game was killed. Null if it wasn't.</summary>
    DirectoryInfo? _remains;

    [SetUp]
    public void PlaceMachines()
    {
        _folder = Directory.CreateTempSubdirectory("story");
        _machines = Array.ConvertAll(["Desk", "Laptop"], name => new Machine(name, _folder.CreateSubdirectory(name)));
    }

    [TearDown]
    public void TellStory()
    {
        TestContext.Out.WriteLine(string.Join('\n', _story));
        Array.ForEach(_machines, machine => machine.World?.Dispose());
        World.Dispose();   // may be a killed game, which would bring its folder back later
        _folder.Delete(recursive: true);
    }

    /// <summary>After each step, all deeds must be in the progress on a machine or in a backup. A failed story ends with the step that has lost one.</summary>
    [Test]
    public void No_deed_is_lost_and_no_question_needless_whatever_happens_on_two_machines([Range(1, Stories)] int seed)
    {
        Action[] asGuest = [Play, SignIn, SignIn], signedIn = [Play, Play, Play, Play, OpenMap, OpenMap, BackUp, Restore, SignOut, CloseWindow];
        var deeds = 0;
        for (var step = 1; step <= Steps; step++)
        {
            _random = new Random(seed * Steps + step);
            Synchronise();
            Host.Sleep(TimeSpan.FromHours(_random.Next(1, 12)));
            SitDownAt(Pick(_machines));
            _ticksToLive = _random.Next(6) == 0 ? _random.Next(1, 200) : 0;
            _backupsBefore = _here.Backups.Length;

            var act = Pick(Auth.IsUserLoggedIn ? signedIn : asGuest);
            _story.Add($"{step}. {_here.Name}: {act.Method.Name}");
            act();
            Answer();
            AwaitDisk();
            if (_remains != null)
            {
                _story.Add("   But the game was killed meanwhile");
                _declined.Clear();   // the last decision may not have been saved
                (_here.Folder, _here.World, _remains) = (_remains, null, null);   // what the game has done since then has never happened
            }
            else if (act == Play)
            {
                deeds |= 1 << _deedsDone;
            }
            Assert.That(Numbers(deeds & ~DeedsOn(_machines[0]) & ~DeedsOn(_machines[1])), Is.Empty, "Deeds are lost");
        }
    }

    void Play()
    {
        RewardUtils.AddData(new BaseItem(0, FirstDeed << ++_deedsDone, ItemType.Ruby), isSaveData: true, "story");
        _story[^1] += $", deed {_deedsDone}";
        if (Stars == 0)
            WinMaps(3);
        Player.Step(SecondsToSave);
    }

    void OpenMap()
    {
        if (Front != Title)
            return;

        Player.StepUntil(() => Player.Sees("play"), atMost: 8);
        Do(Scenes.CloseAllPopUp);
        KeepMapQuiet();
        Press("play");
    }

    void SignIn()
    {
        Auth.Instance.SignInGoogle(RestoreController.Instance.OfferBackup);
        Player.Step(1);
        if (Front == SceneNameConstants.SELECT_ACCOUNT)
            Press("accountrow");
    }

    void SignOut()
    {
        SignOutController.Instance.SignOut();
        Press("yes");
        _declined.RemoveWhere(it => it.Where == _here);   // the profile here is reset, and with it what the player has decided
    }

    void BackUp() => BackupController.Instance.OnConfirmBackup(true);

    void Restore()
    {
        RestoreController.Instance.Restore(SceneUtils.GoToTitle);
        Answer(isWanted: true);
    }

    void CloseWindow()
    {
        Host.Requests.Clear();
        if (!SavedGameWatch.LetsGo())
            Player.StepUntil(() => Host.Requests.Contains("Quit"), atMost: 1.5f);
        World.Dispose();
        _here.World = null;
    }

    /// <summary>Chooses which progress to continue, if the game asks.</summary>
    /// <param name="isWanted">True if the player has asked for it. If not, the question must be necessary.</param>
    void Answer(bool isWanted = false)
    {
        if (_here.World == null)
            return;

        Player.Step(1);
        if (Front == SceneNameConstants.BACKUP_COMPARE)
        {
            var question = Player.Find<RequirePopupBackupScene>();
            var (first, second) = (DeedsIn(question.device.gems.text), DeedsIn(question.backup.gems.text));
            var answer = Pick("device/choose", "backup/choose", "close");
            _story.Add($"   Asked: deeds {Numbers(first)}, or {Numbers(second)}? Answer: {answer}");
            if (!isWanted)
                AssertNecessary(first, second);
            else if (answer == "backup/choose")
                _restored.Add(second);

            if (answer == "backup/choose")
                Decide(on: second, against: first);
            else if (answer == "device/choose" && !isWanted)
                Decide(on: first, against: second);
            Press($"{SceneNameConstants.BACKUP_COMPARE}/{answer}");
            Player.Step(1);
        }
        Do(Scenes.CloseAllPopUp);
    }

    void AssertNecessary(int first, int second)
    {
        Assert.That(_declined.Contains((_here, first)) || _declined.Contains((_here, second)), Is.False, "The player has already decided against one of these here");
        Assert.That((first & ~second) != 0 && (second & ~first) != 0 || _restored.Contains(first & second), "One progress only continues the other");
    }

    void Decide(int on, int against)
    {
        _declined.Add((_here, against));
        _declined.RemoveWhere(it => it.Deeds == on);
    }

    void SitDownAt(Machine machine)
    {
        _here = machine;
        if (machine.World == null)
        {
            Host.DataFolder = Host.BackupFolder = machine.Folder.FullName;
            machine.World = Startup.NewWorld(Host, SettingsStore.Open(machine.Folder.FullName, Host), _random.Next());
            machine.World.Settings.Set(PlayerPrefsConstants.PLAY_FIRST_TUT, 1);   // otherwise the game would begin with the prologue
            machine.World.Run(Watch());
            Startup.Start(machine.World);
        }
        World = machine.World;
        World.Enter();
        Player.StepUntil(() => User.IsDataLoaded, atMost: 3);
        User.UserInfoData.name = "Mira";   // otherwise the game would ask for it
    }

    /// <summary>Waits for the disk in each tick, so that a seed always tells the same story. Keeps what is there when the game is killed.</summary>
    IEnumerable<Wait> Watch()
    {
        for (; ; _ticksToLive--)
        {
            AwaitDisk();
            if (_ticksToLive == 1 || (_ticksToLive > 1 && _here.Backups.Length > _backupsBefore))
            {
                _ticksToLive = 0;
                _remains = _folder.CreateSubdirectory($"{_story.Count}");
                foreach (var file in _here.Folder.GetFiles())
                    file.CopyTo(Path.Combine(_remains.FullName, file.Name));
            }
            yield return Wait.NextTick;
        }
    }

    /// <summary>Brings some of the new backups to the other machine, and deletes some of those that the other has deleted.</summary>
    void Synchronise()
    {
        foreach (var name in _machines.SelectMany(it => it.Backups).Select(it => it.Name).Distinct().Order().ToList())
        {
            var places = Array.ConvertAll(_machines, it => new FileInfo(Path.Combine(it.Folder.FullName, name)));
            if (places.All(it => it.Exists) || _random.Next(3) > 0)
                continue;

            var there = places.Single(it => it.Exists);
            if (_delivered.Add(name))
                there.CopyTo(places.Single(it => it != there).FullName);
            else
                there.Delete();
        }
    }

    /// <summary>Returns the deeds in the progress on a machine and in its backups.</summary>
    int DeedsOn(Machine machine)
    {
        var wallet = JObject.Parse(SettingsStore.Open(machine.Folder.FullName, Host).Get(PlayerPrefsConstants.MONEY, "{}"));
        var backups = machine.Backups.Select(file => JsonSerializer.Deserialize<BackupFile>(File.ReadAllText(file.FullName))!);
        return backups.Select(it => JObject.Parse(StringCompressor.DecompressString(it.Data))["mo"]!).Append(wallet).Aggregate(0, (all, money) => all | DeedsIn($"{money["g"]}"));
    }

    /// <summary>Returns the deeds that have earned these gems, one bit each.</summary>
    static int DeedsIn(string gems) => gems == "" ? 0 : int.Parse(gems) / FirstDeed;

    static string Numbers(int deeds) => string.Join(' ', Enumerable.Range(0, Steps).Where(number => (deeds >> number & 1) != 0));

    T Pick<T>(params T[] choices) => choices[_random.Next(choices.Length)];

    /// <summary>A machine with a folder for the saved game and the backups. Its world is null while no game is running.</summary>
    sealed class Machine(string name, DirectoryInfo folder)
    {
        public string Name => name;
        public DirectoryInfo Folder { get; set; } = folder;
        public FileInfo[] Backups => Folder.GetFiles("*.lampway");
        public World? World { get; set; }
    }
}
