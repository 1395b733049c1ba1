/*
 * Feeds events between ticks and checks what each tick shows of them. Presses and releases that
 * arrive together are spread over several ticks, so that code which looks once per tick misses
 * none of them.
 */
namespace Runtime.Tests;

public class InputTests : WorldTest
{
    Input Input => World.Input;

    [Test]
    public void A_click_within_one_frame_is_a_press_in_one_tick_and_a_release_in_the_next()
    {
        Input.MoveTo(new(5, 5));
        Input.Press(new Vector2(10, 20));
        // This move and the release are merged: the second tick shows the whole way from 10 to 13
        // as one movement of 3.
        Input.MoveTo(new(11, 20));
        Input.Release(new Vector2(13, 20));

        Tick();
        Assert.That(Input.Primary, Is.EqualTo(new Touch(new(10, 20), default, IsDown: true, WentDown: true, WentUp: false)));
        Tick();
        Assert.That(Input.Touches, Is.EqualTo([new Touch(new(13, 20), new(3, 0), IsDown: false, WentDown: false, WentUp: true)]));
        Tick();
        Assert.That((Input.Primary.WentUp, Input.Touches.Count), Is.EqualTo((false, 0)));
    }

    [Test]
    public void A_key_struck_twice_within_one_frame_goes_down_twice()
    {
        for (var i = 0; i < 2; i++)
        {
            Input.Press(Key.F12);
            Input.Release(Key.F12);
        }

        // Down, up, down, up, and then nothing more: four events take four ticks.
        var seen = Enumerable.Range(0, 5).Select(_ =>
        {
            Tick();
            return Input.WentDown(Key.F12);
        }).ToList();

        Assert.That(seen, Is.EqualTo([true, false, true, false, false]));
    }

    [TestCase(1)]
    [TestCase(-1)]
    public void A_wheel_notch_is_a_pinch_of_three_ticks_round_the_pointer(int notches)
    {
        Input.MoveTo(new(600, 300));
        Input.TurnWheel(notches);

        Tick();
        // The pinch goes down, moves and goes up in three ticks. Its two touches keep the pointer
        // in their middle and part for a positive notch or close in for a negative one. The
        // primary touch stays up, so the wheel does not click.
        var reach = Input.Touches[1].Place.X - 600;
        Assert.That(Input.Touches.Count(touch => touch.WentDown), Is.EqualTo(2));
        Assert.That(Input.Primary.IsDown, Is.False);
        Tick();
        Assert.That(Math.Sign(Input.Touches[1].Place.X - 600 - reach), Is.EqualTo(notches));
        Assert.That(Vector2.Distance((Input.Touches[0].Place + Input.Touches[1].Place) / 2, new(600, 300)), Is.LessThan(.01f));
        Tick();
        Assert.That(Input.Touches.Count(touch => touch.WentUp), Is.EqualTo(2));
        Tick();
        Assert.That(Input.Touches, Is.Empty);
    }
}
