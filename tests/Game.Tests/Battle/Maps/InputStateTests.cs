namespace Lampway.Tests;

public class InputStateTests : MapTest
{
    [TestCase(UI_STATE.TARGET, 2, -1.2f, true)]
    [TestCase(UI_STATE.TARGET, -2, -4, false, Description = "The sea")]
    [TestCase(UI_STATE.RALLY, -2, -.4f, true)]
    [TestCase(UI_STATE.RALLY, -2, -1.8f, false, Description = "In range, but in the sea")]
    [TestCase(UI_STATE.RALLY, 2, -1.2f, false, Description = "Out of range")]
    public void A_point_is_judged_and_told_before_the_state_is_freed(UI_STATE state, float x, float y, bool isAccepted)
    {
        Open(map: 1);
        List<object> told = [];
        UI.SetRallyArea(new Vector3(-1.15f, 0, 0), 2.5f);
        UI.myUIState = state;
        EventManager.TargetDone += (_, isSuccess) => told.Add((UI_STATE.TARGET, isSuccess));
        EventManager.RallyDone += (_, isSuccess) => told.Add((UI_STATE.RALLY, isSuccess));
        EventManager.UIStateChanged += () => told.Add(UI.myUIState);

        TapMap(x, y);

        Assert.That(told, Is.EqualTo(new object[] { (state, isAccepted), UI_STATE.FREE }));
        Assert.That(World.First<BaseEffect>()?.id, Is.EqualTo(isAccepted ? EffectIdConstants.VALID_ID : EffectIdConstants.INVALID_ID));
    }

    [Test]
    public void The_tap_that_gives_a_point_opens_nothing()
    {
        Open(map: 1);
        var control = new Control();
        UI.myUIState = UI_STATE.TARGET;

        TapMap(2, -1.2f);
        UI.TryOpenUI(control);
        Assert.That(control.IsOpen, Is.False);

        Player.Step(.1f);
        UI.TryOpenUI(control);
        Assert.That(control.IsOpen);
    }

    [TestCase(UI_STATE.SOFT, false)]
    [TestCase(UI_STATE.TARGET, true)]
    public void A_pan_closes_only_what_any_tap_would(UI_STATE kind, bool staysOpen)
    {
        Open(map: 1);
        var first = new Control();
        var second = new Control(kind);
        UI.TryOpenUI(first);
        UI.TryOpenUI(second);

        Player.Screen.Drag(new(600, 300), new(700, 300), .1f);

        Assert.That(first.IsOpen, Is.False);
        Assert.That(second.IsOpen, Is.EqualTo(staysOpen));
        Assert.That(UI.myUIState, Is.EqualTo(kind));
    }

    sealed class Control(UI_STATE kind = UI_STATE.SOFT) : UIGameplay
    {
        public bool IsOpen { get; private set; }

        public void Open() => IsOpen = true;
        public void Close() => IsOpen = false;
        public UI_STATE GetUIType() => kind;
    }
}
