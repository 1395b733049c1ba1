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

    [Test]
    public void No_button_covers_a_build_spot_or_a_road([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        Open(ground, At(0), At(1));
        var places = Map.Spots.Select(spot => spot.Position).Concat(Map.GetPaths().SelectMany(road => road.wayPoint[0].points)).Select(View.myCamera.ToScreen);

        Assert.That(Buttons.Where(button => button.IsShown).SelectMany(button => places.Select(place => Vector2.Distance(place, button.ScreenPosition))).Min(), Is.GreaterThan(76));
    }

    [Test]
    public void Nobody_who_arrives_walks_behind_a_button([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        const float Head = .9f, Step = .25f;
        Open(ground, At(0), At(1));
        var bodies = from road in Map.GetPaths() from lane in road.wayPoint from step in Enumerable.Range(0, (int)(lane.length / Step)) select lane.PositionAt(step * Step);

        foreach (var button in Buttons.Where(button => button.IsShown))
        {
            var area = new Rect(button.ScreenPosition + button.look.box.Area.Min, button.ScreenPosition + button.look.box.Area.Max);
            Assert.That(bodies.Where(feet => area.Contains(View.myCamera.ToScreen(feet)) || area.Contains(View.myCamera.ToScreen(feet + new Vector3(0, Head, 0)))), Is.Empty);
        }
    }

    [Test]
    public void The_dragon_looks_over_the_button_of_her_road()
    {
        Open(map: 20, At(3));

        var face = View.myCamera.ToScreen(new Vector3(((Map20Controller)Map).dragonFace, 0));
        Assert.That(Buttons.Single(button => button.IsShown).ScreenPosition.Y, Is.LessThan(face.Y - 76));
    }

    [Test]
    public void The_preview_counts_each_kind_at_the_gates_of_its_button_then_at_the_others_and_marks_the_fast()
    {
        Open(map: 3, At(0, id: 4), At(1, id: 1), At(1, id: 4), At(0, id: 2), At(1, id: 1));

        Assert.That(Preview(0, 1), Is.EqualTo(["4 x 2", "1 x 2", "2 x 1 fast"]));
        Assert.That(Preview(1), Is.EqualTo(["4 x 1", "1 x 2", "others: 4 x 1", "others: 2 x 1 fast"]));
        Assert.That(Buttons.Select(button => button.look.fast.Active), Is.EqualTo([true, false]));
    }

    IEnumerable<string> Preview(params List<int> gates)
    {
        UI.HideWaveInfo();
        UI.ShowWaveInfo(Buttons[0].ScreenPosition, gates);
        Player.Step(.5f);
        Look();
        List<WaveInfoUnit> shown = [];
        UI.wavepreview!.Node.GetAll(shown);
        return shown.Select(unit =>
            $"{(unit.Node.Parent == UI.wavepreview.others.Node ? "others: " : "")}{unit.icon.picture!.Name.Split('_')[^1]} {unit.quantity.text}{(unit.fast.Active ? " fast" : "")}");
    }
}
