/*
 * Plays through whole sessions of the game and asks afterwards what has been unlocked, counted or
 * shown. Each test first loads a named profile with Continue, then acts through the helpers at the
 * end, which report battles and wins by events or go through sign-in and sign-out. StartFromDisk
 * comes between the deeds and the checks wherever the result must have been stored and not only
 * held in memory. Unlocked rows and steps are read from Achievements, and counts from
 * QuestManager, which knows a quest by its number.
 */
namespace Lampway.Tests;

/// <summary>Tests whose account gets an achievement, and how the player is told.</summary>
public class AchievementListTests : CareerTest
{
    /// <summary>
    /// In these tests a win on map 1 unlocks First and a win on map 5 unlocks Second. Row needs
    /// five battles one after the other in which no hero falls.
    /// </summary>
    const string First = "first_lamp", Second = "exact_change", Row = "still_standing";

    static IEnumerable<QuestItemData> All => BaseData.Instance.RowsOf<QuestItemData>(LocalDataType.QuestAchievement);
    static IAchievements Achievements => SocialManager.Instance.Achievements;

    [Test]
    public void What_was_reached_before_the_first_sign_in_goes_to_that_account_and_no_other_ever_sees_it()
    {
        Continue("new");
        Win(map: 1);
        StartFromDisk();
        Assert.That(Reached(), Is.EqualTo([First]));

        SignInAs("ada");
        // Only Second is won while ada is signed in. First was reached before that and must have
        // moved to her account.
        Win(map: 5);
        Assert.That(Reached(), Is.EqualTo([First, Second]));

        SignOut();
        Assert.That(Reached(), Is.Empty);
        SignInAs("ben");
        Assert.That(Reached(), Is.Empty);
        // The same win as at the start, so this fails if First can be reached only once on a
        // device.
        Win(map: 1);
        Assert.That(Reached(), Is.EqualTo([First]), "A player should be able to reach what another has already reached");

        SignOut();
        SignInAs("ada");
        StartFromDisk();
        Assert.That(Reached(), Is.EqualTo([First, Second]));

        static IEnumerable<string> Reached() => new[] { First, Second }.Where(Achievements.IsUnlocked);
    }

    [Test]
    public void How_far_one_has_come_goes_the_same_way()
    {
        Continue("new");
        Achievements.IncrementAchievement(Row, 4);
        // The number replaces the step and isn't added to it: 4 and then 3 gives 3, neither 7 nor
        // the higher 4. A row can therefore fall back.
        Achievements.IncrementAchievement(Row, 3);
        StartFromDisk();
        Assert.That(Progress(), Is.EqualTo(3));

        SignInAs("ada");
        Assert.That(Progress(), Is.EqualTo(3));
        SignOut();
        Assert.That(Progress(), Is.Zero);
        // This step belongs to nobody's account. When ada returns, her 3 must not have become 1.
        Achievements.IncrementAchievement(Row, 1);
        SignInAs("ada");
        Assert.That(Progress(), Is.EqualTo(3));

        static int Progress() => Achievements.GetStep(Row);
    }

    /// <summary>
    /// Three battles before the restart and two after it make the five that are needed. With one
    /// after it there are only four.
    /// </summary>
    [TestCase(2, true)]
    [TestCase(1, false)]
    public void A_row_of_battles_goes_on_another_evening(int battles, bool isReached)
    {
        Continue("new");
        ReturnSafely(3);
        StartFromDisk();
        ReturnSafely(battles);

        Assert.That(Achievements.IsUnlocked(Row), Is.EqualTo(isReached));
    }

    [Test]
    public void A_row_that_has_ended_begins_anew_on_another_evening_too()
    {
        Continue("new");
        ReturnSafely(4);
        // A battle without any chosen hero ends the row, even if it is won. Without this break, 4
        // and 4 battles would be more than enough for the five.
        StartGameData.ChooseHeroes([]);
        EventManager.OnFinishGame(isVictory: true);
        StartFromDisk();
        ReturnSafely(4);

        Assert.That(Achievements.IsUnlocked(Row), Is.False);
    }

    /// <summary>Older versions only stored the highest count. For a row of successes that is worth nothing, because the row may have ended since.</summary>
    [Test]
    public void An_account_of_an_older_version_keeps_what_can_only_grow()
    {
        Continue("new");
        // The entries must be written before the restart that reads them. If the old 4 of the row
        // were taken over, the next battle would make it 5. The row has to begin at 1 instead,
        // while the 6 of the other count stays.
        Backend.Get<LocalDatabase>().Set("achievements/device/still_standing/step", "4");
        Backend.Get<LocalDatabase>().Set("achievements/device/full_table/step", "6");
        StartFromDisk();
        ReturnSafely(1);

        Assert.That((Count(Row), Count("full_table")), Is.EqualTo((1, 6)));
    }

    [Test]
    public void Another_profile_takes_nothing_that_the_account_has_come_to()
    {
        Continue("mid");
        Assert.That(Reached(), Is.EqualTo(3));
        Assert.That(Heroes(), Is.EqualTo(2));

        // A new profile starts without the old one's progress, so the same 3 and 2 afterwards can
        // only come from what is kept for the account.
        Do(BaseUser.BeginAnewForNext);
        Assert.That(Reached(), Is.EqualTo(3));
        Assert.That(Heroes(), Is.EqualTo(2));

        static int Reached() => All.Count(AchievementRow.IsReached);
        static int Heroes() => Count("full_table");
    }

    [Test]
    public void A_new_one_is_told_once_and_at_a_calm_moment()
    {
        Continue("new");
        // An open popup isn't a calm moment. The medal has to wait until it is closed, however
        // long ago the win was.
        Do(() => Manager.PopUp(SceneNameConstants.CREDIT_POPUP));
        Win(map: 1);
        Player.Step(3);
        Assert.That(Player.Sees("medal/caption"), Is.False);

        Do(() => Manager.Close());
        Player.StepUntil(() => Player.Sees("medal/caption"), atMost: 3);
        Assert.That(Told(), Is.EqualTo((World.Translate("achievement/new"), World.Translate($"achievement/name_{First}"))));
        Player.Step(10);
        Assert.That(Player.Sees("medal/caption"), Is.False);

        // Neither reading the quests again nor a restart may take an achievement that is already
        // told for a new one.
        QuestManager.Instance.ReadQuestData();
        StartFromDisk();
        Player.Step(10);
        Assert.That(Player.Sees("medal/caption"), Is.False);

        static (string, string) Told() => (NewsStrip.Instance.medal.about.text, NewsStrip.Instance.medal.caption.text);
    }

    [Test]
    public void The_list_tells_what_is_reached_and_what_is_still_to_be_done([Values] bool isFinished, [Values] LanguageType language)
    {
        Continue(isFinished ? "finished" : "new");
        User.SettingData.Language = language;
        Do(SocialUtils.OpenAchievements);
        Look();

        List<AchievementRow> rows = [];
        Player.Find<AchievementsScene>().Node.GetAll(rows);
        // A row shows its first "reached" node only if its achievement is reached, so counting
        // these gives the number that the title must name.
        var reached = rows.Count(row => row.reached[0].Active);
        Assert.That(rows, Has.Count.EqualTo(All.Count()));
        Assert.That(reached, isFinished ? Is.Positive : Is.Zero);
        Assert.That(Player.Find<AchievementsScene>().title.text, Is.EqualTo(LocalizeUtils.GetFormattedText("achievement/title", reached, All.Count())));
    }

    /// <summary>
    /// Single throws if no quest or more than one has this id as its description, so a misspelt id
    /// fails the test and doesn't count as 0.
    /// </summary>
    static int Count(string id) => QuestManager.Instance.GetAchievementCount(All.Single(it => it.Description == id).Id);

    /// <summary>Ends so many battles in which no hero has fallen.</summary>
    static void ReturnSafely(int battles)
    {
        // A hero has to be chosen first, because a battle without one ends the row. The battles
        // are lost on purpose: the row asks for survivors, not for victories.
        StartGameData.ChooseHeroes([(int)HeroType.Lucius]);
        for (; battles > 0; battles--)
            EventManager.OnFinishGame(isVictory: false);
    }

    /// <summary>Stores and reports a victory as a battle does.</summary>
    static void Win(int map)
    {
        // The map is set as the one being played and as the result before the event goes out, so
        // that listeners find the same map everywhere.
        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, map);
        GamePlayUtils.SetData(new RewardGamePlayData { MapId = map, Star = 3, IsVictory = true });
        EventManager.OnCompleteMap(map, star: 3);
    }

    void SignInAs(string id)
    {
        // The account has to be there before the sign-in begins, because the player then picks it
        // by its id from those on offer.
        Backend.Get<LocalDatabase>().Set($"accounts/{id}", "");
        Auth.Instance.SignInGoogle(RestoreController.Instance.OfferBackup);
        AwaitAnswer(() => Player.Sees("accountrow"));
        Player.Find<SelectAccountScene>().Select(id);
        AwaitAnswer(() => Auth.IsUserLoggedIn);
        Player.Step(.1f);
    }

    /// <summary>Signs out and deletes the local profile, as the account's screen does.</summary>
    void SignOut()
    {
        // Forget listens only during this sign-out. If it stayed, a second call of SignOut would
        // reset the profile twice.
        Auth.Instance.UserLogOutEvent += Forget;
        Auth.Instance.LogOutUser();
        Player.Step(.5f);
        Auth.Instance.UserLogOutEvent -= Forget;

        static void Forget() => User.InfoData.InitData();
    }
}
