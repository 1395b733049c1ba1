using Lampway.Balance;

namespace Lampway.Tests;

public class WaveButtonTests : MapTest
{
    readonly List<string> _told = [];

    static IReadOnlyList<StartWaveButton> Buttons => StartButtonManager.Instance.btnInUsed;

    static EnemySpawnInfo At(int gate, int id = 0) => new(1, id, gate);

    [SetUp]
    public void Listen()
    {
        _told.Clear();
        StartWaveButton.WhenStartButtonPressed += _ => _told.Add("opened");
        StartWaveButton.WhenStartButtonUnconfirmed += _ => _told.Add("closed");
        StartWaveButton.WhenStartButtonConfirmed += _ => _told.Add("called");
    }

    [Test]
    public void The_second_press_in_a_row_calls_the_wave_once_and_all_buttons_go()
    {
        Open(map: 3, At(0), At(1));

        Player.Screen.Tap("callwave");
        TapMap(0, 3);
        TapMap(0, 3);
        Player.Screen.Tap("callwave", times: 2);
        foreach (var button in Buttons)
            button.OnPressed();
        Player.Step(.5f);

        Assert.That(_told, Is.EqualTo(["opened", "closed", "opened", "called"]));
        Assert.That(Player.Sees("callwave"), Is.False);
    }

    [Test]
    public void A_full_ring_closes_its_button_but_that_of_an_earlier_wave_does_not()
    {
        Open(map: 3, At(1));
        Map.ShowStartWaveButton(1);
        Map.HideStartButton();
        Map.ShowStartWaveButton(3);
        Player.Step(2);
        Assert.That(Buttons.Select(button => button.Node.Active), Is.EqualTo([false, true]));

        Buttons[1].OnPressed();
        Player.Step(1.1f);

        Assert.That(_told, Is.EqualTo(["opened", "closed"]));
        Assert.That(Buttons[1].IsShown, Is.False);
    }

    [TestCase(.5f, false, "1,0")]
    [TestCase(.5f, true, "0,1")]
    [TestCase(1, true, "0 1")]
    public void Gates_that_lie_together_share_the_button_of_the_worse(float apart, bool bossAtFirst, string gates)
    {
        Open(map: 3, At(0, bossAtFirst ? ConfigStatics.listBossEnemyId[0] : 0), At(1));
        Buttons[0].Init(new Vector3(-11, 0, 0), 0);
        Buttons[1].Init(new Vector3(-11, apart, 0), 1);

        Map.ShowStartWaveButton(0);
        Map.ShowStartWaveButton(0);

        Assert.That(string.Join(' ', Buttons.Where(button => button.IsShown).Select(button => string.Join(',', button.Gates))), Is.EqualTo(gates));
    }

    /// <summary>A gate on the field's upper or lower edge counts as above or below the field, one in the middle as left of it.</summary>
    [TestCase(11, 0, 1220, 360)]
    [TestCase(0, 1, 60, 422.5f)]
    [TestCase(-11, 5, 60, 585)]
    [TestCase(11, 5, 1220, 606.5f)]
    [TestCase(11, -5.7f, 1220, 168)]
    [TestCase(2, 5.76f, 765, 660)]
    [TestCase(-10, 7, 295, 660)]
    [TestCase(10, -5.76f, 792, 60)]
    public void A_button_is_pinned_to_the_edge_nearest_to_its_gate_and_only_its_arrow_follows_the_view(float x, float y, float across, float up)
    {
        Open(map: 3, At(0));
        Buttons[0].Init(new(x, y, 0), 0);
        Assert.That(Buttons[0].ScreenPosition, Is.EqualTo(new Vector2(across, up)).Using<Vector2>(IsNear));

        var arrow = Buttons[0].look.pointer;
        View.myCamera.halfHeight = 3;
        View.SetPosition(new(x / 2, 4, 0));
        Player.Step(.1f);
        var way = View.myCamera.ToScreen(new(x, y, 0)) - Buttons[0].ScreenPosition;
        Assert.That(Buttons[0].ScreenPosition, Is.EqualTo(new Vector2(across, up)).Using<Vector2>(IsNear));
        Assert.That(arrow.Angle, Is.EqualTo(MathUtils.AngleOf(way)).Within(.1));

        Host.ScreenSize = new(1600, 720);
        Player.Step(.1f);
        Assert.That(Buttons[0].ScreenPosition.Y, Is.EqualTo(up).Within(.5), "in a wide window");
        Assert.That(Buttons[0].ScreenPosition.X, across is 60 or 1220 ? Is.EqualTo(across * 1.25f) : Is.InRange(295 * 1.25f, 1099 * 1.25f));
    }

    [Test]
    public void The_preview_counts_each_kind_at_the_gates_of_its_button_and_marks_the_fast()
    {
        Open(map: 3, At(0, id: 4), At(1, id: 1), At(1, id: 4), At(0, id: 2), At(1, id: 1));

        Assert.That(Preview(0, 1), Is.EqualTo(["4 x 2", "1 x 2", "2 x 1 fast"]));
        Assert.That(UI.wavepreview!.fast.Active, "The preview should explain the mark of fast enemies");
        Assert.That(Preview(1), Is.EqualTo(["4 x 1", "1 x 2"]));
        Assert.That(UI.wavepreview!.fast.Active, Is.False);
        Assert.That(Buttons.Select(button => button.look.fast.Active), Is.EqualTo([true, false]));
    }

    /// <summary>The named side of the preview lies beside the button. Without a corner, its middle is level with the button.</summary>
    [TestCase(1220, 360, 1177.6f, 360, "right")]
    [TestCase(60, 300, 102.4f, 300, "left")]
    [TestCase(640, 660, 640, 588, "top")]
    [TestCase(700, 60, 700, 132, "bottom")]
    [TestCase(1220, 700, 1177.6f, 648, "top right")]
    [TestCase(60, 40, 102.4f, 72, "bottom left")]
    public void The_preview_opens_away_from_the_edge(float x, float y, float across, float up, string sides)
    {
        Open(map: 3, At(0));
        UI.ShowWaveInfo(new(x, y), [0]);
        Player.Step(.5f);

        var area = UI.wavepreview!.box.WorldArea;
        var place = new Vector2(
            sides.Contains("left") ? area.Min.X : sides.Contains("right") ? area.Max.X : area.Centre.X,
            sides.Contains("bottom") ? area.Min.Y : sides.Contains("top") ? area.Max.Y : area.Centre.Y);
        Assert.That(place, Is.EqualTo(new Vector2(across, up)).Using<Vector2>(IsNear));
    }

    [Test]
    public void No_preview_hides_a_lamp([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        var flare = new Vector2(48);
        Open(ground, [.. Enumerable.Range(0, 6).Select(id => At(0, id))]);
        List<GateLamp> lamps = [];
        Map.Node.GetAll(lamps);
        var flames = lamps.ConvertAll(lamp => View.myCamera.ToScreen(lamp.Node.WorldPosition));
        foreach (var button in Buttons)
        {
            UI.ShowWaveInfo(button.ScreenPosition, [0]);
            Player.Step(.5f);
            Assert.That(flames.Where(flame => !new Rect(flame - flare, flame + flare).Within(UI.wavepreview!.box.WorldArea).IsEmpty), Is.Empty);
        }
    }

    [Test]
    public void A_long_preview_stays_on_the_screen()
    {
        Open(map: 3, [.. Enumerable.Range(0, 18).Select(id => At(0, id))]);
        UI.ShowWaveInfo(new(60, 585), [0]);
        Player.Step(.5f);
        var area = UI.wavepreview!.box.WorldArea;
        Assert.That(area.Within(new(Vector2.Zero, World.Screen.Size)), Is.EqualTo(area));
    }

    IEnumerable<string> Preview(params List<int> gates)
    {
        UI.HideWaveInfo();
        UI.ShowWaveInfo(Buttons[0].ScreenPosition, gates);
        Player.Step(.5f);
        Look();
        List<WaveInfoUnit> shown = [];
        UI.wavepreview!.Node.GetAll(shown);
        return shown.Select(unit => $"{unit.icon.picture!.Name.Split('_')[^1]} {unit.quantity.text}{(unit.fast.Active ? " fast" : "")}");
    }

    static bool IsNear(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < .5f;
}
