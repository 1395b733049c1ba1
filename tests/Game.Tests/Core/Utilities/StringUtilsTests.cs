/*
 * Checks the text helpers: colour marks inside a text, and the flat descriptions of exceptions and
 * delegates.
 */
namespace Lampway.Tests;

public class StringUtilsTests
{
    /// <summary>
    /// Alpha .5 is 127.5 of 255 and rounds up to 80 in hex, -.2 is held at 00, and alpha digits
    /// already there are replaced. Too few digits turn into white, while a named colour stays
    /// untouched.
    /// </summary>
    [TestCase("<color=#ff0000>a</color> <COLOR=#00FF00FF>b</color>", .5f, "<color=#FF000080>a</color> <color=#00FF0080>b</color>")]
    [TestCase("<color=#12345600>a", 1, "<color=#123456FF>a")]
    [TestCase("<color=#123456>a", -.2f, "<color=#12345600>a")]
    [TestCase("<color=#12>a", .5f, "<color=#FFFFFF80>a")]
    [TestCase("plain <b>and</b> <color=red>named</color>", .5f, "plain <b>and</b> <color=red>named</color>")]
    public void A_fade_reaches_every_colour_mark_with_digits(string text, float alpha, string faded) =>
        Assert.That(StringUtils.ChangeAlphaColorText(text, alpha), Is.EqualTo(faded));

    [TestCase(1, "FF0000FF")]
    [TestCase(.999f, "FF0000FF")]
    [TestCase(0, "FF000000")]
    public void A_colour_is_written_with_eight_digits(float alpha, string digits) =>
        Assert.That(StringUtils.GetColorText("hot", new Color(1, 0, 0, alpha)), Is.EqualTo($"<color=#{digits}>hot</color>"));

    [Test]
    public void Failures_and_listeners_are_told_in_order()
    {
        // Neither exception is thrown, so neither has a stack trace, and only line breaks follow
        // each message.
        var failure = new IOException("outer", new FormatException("inner"));
        // GC.Collect is static and so has no target object, which is why its type name is missing
        // in the expected text.
        var listeners = (Action)new System.Collections.Stack().Clear + GC.Collect;

        Assert.That(StringUtils.FlattenException(failure).ReplaceLineEndings("|"), Is.EqualTo("outer|||inner|||"));
        Assert.That(StringUtils.FlattenInvocationList(listeners), Is.EqualTo("System.Collections.Stack.Clear / .Collect / "));
        Assert.That(StringUtils.FlattenException(null) + StringUtils.FlattenInvocationList(null), Is.Empty);
    }
}
