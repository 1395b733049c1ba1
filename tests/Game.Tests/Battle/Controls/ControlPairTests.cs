/*
 * Opens one control, presses another and compares a one-line description of the screen with the
 * expected one. Pairs builds the cases from the two lists and the table of presses, BeginWithAll
 * sets up a battle in which they all work, and Press performs either step by name. Shown then
 * turns the state into text, with the UI state first and the visible parts after it. The second
 * test uses the same three helpers to check that a pause gives back what was open.
 */
namespace Lampway.Tests;

/// <summary>Tests every pair of controls: one is open, and the player presses the other.</summary>
public class ControlPairTests : BattleTest
{
    /// <summary>What each press shows. If it chooses a point for which the open control waits, `GivesPoint` counts, unless that is empty.</summary>
    static readonly (string Pressed, string Shows, string GivesPoint)[] Presses =
    [
        ("hero", "TARGET portrait panel feet range", ""),
        ("skill", "TARGET aim range", ""),
        ("callwave", "SOFT preview", ""),
        ("bag", "NORMAL bag", ""),
        ("spot", "SOFT ring", "FREE"),
        ("tower", "SOFT ring panel range", "FREE"),
        ("enemy", "SELECT panel feet", "FREE"),
    ];

    /// <summary>
    /// A name here needs a case in Press, unless it is the name of a widget that can be tapped
    /// directly.
    /// </summary>
    static readonly string[] Open = ["spot", "ghost", "tower", "upgrade", "rally", "callwave", "hero", "otherhero", "skill", "otherskill", "enemy", "bag", "jar"];
    static readonly string[] AwaitingPoint = ["rally", "hero", "otherhero", "skill", "otherskill", "jar"];

    /// <summary>
    /// The 13 open controls meet 7 presses, less the 7 pairs of a control with itself, which makes
    /// 84 cases. With "rally" open, a press on "spot" gives the awaited point and ends in "FREE".
    /// With "ghost" open, the same press shows "SOFT ring".
    /// </summary>
    static IEnumerable<TestCaseData> Pairs =>
        from open in Open
        from press in Presses
        where open != press.Pressed
        select new TestCaseData(open, press.Pressed).Returns(press.GivesPoint != "" && AwaitingPoint.Contains(open) ? press.GivesPoint : press.Shows);

    [TestCaseSource(nameof(Pairs))]
    public string The_press_shows_its_own_control_and_nothing_of_the_other(string open, string pressed)
    {
        var enemy = BeginWithAll();
        Press(open, enemy);
        Player.Step(.3f);
        Press(pressed, enemy);
        Player.Step(.3f);
        var shown = Shown();

        // The text was read before this tap, which only proves that whatever the press has opened
        // can be closed again.
        Player.Map.Tap(4, 3);
        Player.Step(.3f);
        Assert.That(Shown(), Is.EqualTo("FREE"), "A tap on the grass should close every control");
        return shown;
    }

    [TestCaseSource(nameof(Open))]
    public void The_back_key_pauses_whatever_is_open_and_that_is_still_there_afterwards(string open)
    {
        var enemy = BeginWithAll();
        Press(open, enemy);
        Player.Step(.3f);
        var shown = Shown();

        Player.Press(Key.Escape);
        Settle();
        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.PAUSE_POPUP));
        Player.Press(Key.Escape);
        Settle();
        Assert.That((Shown(), Scenes.GetCurrentScreen()), Is.EqualTo((shown, SceneNameConstants.GAME_PLAY)));
    }

    /// <summary>Starts a battle in which every control can be pressed.</summary>
    BaseEnemy BeginWithAll()
    {
        Begin(1, HeroType.Lucius, HeroType.Daena);
        Battle.listLock.Clear();
        Build(spot: 4, TowerType.Barrack);
        Build(spot: 6, TowerType.Archer);
        InventoryButton.Instance.ShowButton();
        var enemy = Spawn(id: 0);
        // The enemy has to walk in from the edge first, or it couldn't be tapped.
        StepUntil(() => enemy.Position.X > -6);
        return enemy;
    }

    /// <summary>
    /// Some controls are reached only through another, so those cases first open the one before:
    /// "upgrade" presses the tower and then the wheel. A name without a case is tapped as a widget.
    /// </summary>
    void Press(string what, BaseEnemy enemy)
    {
        switch (what)
        {
            case "spot": Tap(Map.Spots[3].Position); break;
            case "ghost": Press("spot", enemy); Player.Screen.Tap("wheel/archer"); break;
            case "tower": Tap(Map.Spots[6].Position); break;
            case "upgrade": Press("tower", enemy); Player.Screen.Tap("wheel/upgrade"); break;
            case "rally": Tap(Map.Spots[4].Position); Player.Screen.Tap("wheel/rally"); break;
            case "enemy": Tap(enemy.EffectPoint); break;
            case "jar": Player.Screen.Tap("bag"); Player.Screen.Tap("itemBar/jar"); break;
            case "otherhero": Player.Screen.Tap("hero[1]"); break;
            case "otherskill": Player.Screen.Tap("hero[1]/skill"); break;
            default: Player.Screen.Tap(what); break;
        }
    }

    void Tap(Vector3 place) => Player.Map.Tap(place.X, place.Y + .1f);

    /// <summary>
    /// The names come in the order of this array, and the table of presses has to list them in the
    /// same order, as in "TARGET portrait panel feet range". With nothing open the text is just
    /// "FREE".
    /// </summary>
    static string Shown()
    {
        var ui = UIManager.Instance;
        (string Name, bool IsShown)[] all =
        [
            ("ring", TowerOption.Instance.IsOpen),
            ("preview", ui.wavepreview!.Node.Active),
            ("portrait", ui.listBtnHero.Exists(button => button.CheckIsSelect() && button.goFocus.Active)),
            ("aim", ui.myUIState == UI_STATE.TARGET && ui.listBtnHero.Exists(button => button.mySkill.CheckIsSelect())),
            ("bag", InventoryButton.Instance.IsOpen),
            ("panel", ui.unitInfo!.sheet.Node.Active),
            ("feet", World.Current.First<SelectUnitEffect>() != null),
            ("range", RangeCircles.Instance.range1.Radius > 0),
            ("preview range", RangeCircles.Instance.range2.Radius > 0),
        ];
        return string.Join(' ', all.Where(it => it.IsShown).Select(it => it.Name).Prepend($"{ui.myUIState}"));
    }
}
