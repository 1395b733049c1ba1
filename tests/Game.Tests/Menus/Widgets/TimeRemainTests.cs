using static Lampway.TimeRemainFormatType;

namespace Lampway.Tests;

public class TimeRemainTests : GameTest
{
    int _ends;
    TimeRemainUI _countdown = null!;

    [SetUp]
    public void MakeLabel()
    {
        _ends = 0;
        _countdown = new Node("label").Add<TimeRemainUI>();
        _countdown.TimeLb = _countdown.Node.Add<Text>();
    }

    [Test]
    public void It_counts_to_zero_while_hidden_too_and_ends_once_a_second_later()
    {
        _countdown.SetTimeRemain(3, HHMMSS, () => _ends++);
        _countdown.Node.Active = false;

        Assert.That(Seconds(6), Is.EqualTo(["00:00:03 0", "00:00:02 0", "00:00:01 0", "00:00:00 0", "00:00:00 1", "00:00:00 1"]));
    }

    [Test]
    public void Words_for_the_end_take_the_place_of_zero_and_of_the_call()
    {
        _countdown.SetTimeRemain(2, "in {0}", "now", HHMMSS, "", () => _ends++);

        Assert.That(Seconds(5), Is.EqualTo(["in 00:00:02 0", "in 00:00:01 0", "now 0", "now 0", "now 0"]));
    }

    [Test]
    public void Its_end_may_begin_the_next_countdown_and_a_stopped_one_leaves_the_label_alone()
    {
        _countdown.SetTimeRemain(0, HHMMSS, () => _countdown.SetTimeRemain(9, HHMMSS));
        Assert.That(Seconds(4), Is.EqualTo(["00:00:00 0", "00:00:09 0", "00:00:08 0", "00:00:07 0"]));

        _countdown.StopUpdateTimeRemain();
        _countdown.SetText("20");
        Assert.That(Seconds(2), Is.EqualTo(["20 0", "20 0"]));
    }

    [TestCase(AutoDetect, 90_000, "", "", "1d 01:00:00")]
    [TestCase(AutoDetect, 10_801, "", "", "03:00:01")]
    [TestCase(AutoDetect, 10_800, "ends in {0}", "", "ends in <color=#E91B24>03:00:00</color>")]
    [TestCase(HHMMSS, 90_000, "<color={1}>{0}</color>", "gold", "<color=gold>25:00:00</color>")]
    [TestCase(HHMMSS, -5, "{0} of {1}", "", "00:00:00")]
    [TestCase(DDHHMMSS, 90_061, "{0}!", "", "1d 1h 1m 1s!")]
    public void The_time_is_written_in_its_layout_and_words_that_do_not_fit_are_left_out(
        TimeRemainFormatType layout, int seconds, string words, string color, string text)
    {
        _countdown.SetTimeRemain(seconds, words, "", layout, color);
        Tick();

        Assert.That(_countdown.TimeLb!.text, Is.EqualTo(text));
    }

    /// <summary>Returns for each second the countdown's text, and how often it has ended so far.</summary>
    List<string> Seconds(int count)
    {
        List<string> seen = [];
        for (var second = 0; second < count; second++)
        {
            Player.Step(.5f);
            seen.Add($"{_countdown.TimeLb!.text} {_ends}");
            Player.Step(.5f);
        }
        return seen;
    }
}
