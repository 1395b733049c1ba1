/*
 * Checks how long a toast stays and how its plate fits the message. Both tests show toasts through
 * NativeHelper and let time pass with Player.Step, since the toast changes only as frames go by.
 */
namespace Lampway.Tests;

public class ToastTests : GameTest
{
    const string LongMessage = "Die Verbindung zum Server konnte leider nicht hergestellt werden. Bitte überprüfe deine Netzwerkeinstellungen "
        + "und versuche es später noch einmal; deine Belohnungen bleiben erhalten.";

    Toast Toast => NativeHelper.Instance.toast;

    [SetUp]
    public void Begin() => StartServices();

    [TestCase(false, 2)]
    [TestCase(true, 3.5f)]
    public void A_toast_replaces_the_one_before_and_stays_its_own_time_also_in_a_pause(bool isLong, float seconds)
    {
        // With the clock stopped, the toast must still run out, so it cannot depend on scaled
        // time.
        World.Clock.Scale = 0;
        NativeHelper.Instance.ShowToast("first", isLong: false);
        // 2.2 seconds lies between the 2 seconds of a short toast and the 2.5 by which it must be
        // gone, so the second toast has to bring the alpha back to 1.
        Player.Step(2.2f);

        NativeHelper.Instance.ShowToast("second", isLong);
        Player.Step(seconds - .1f);
        Assert.That((Player.Sees("toast/message"), Toast.message.text, Toast.plate.alpha), Is.EqualTo((true, "second", 1f)));

        Player.Step(.6f);
        Assert.That(Player.Sees("toast/message"), Is.False);
    }

    [Test]
    public void The_plate_closes_round_each_message_and_lets_taps_through()
    {
        List<Image> hit = [];
        // The short message after the long one proves that the plate also shrinks again.
        foreach (var (message, lines) in new[] { ("Kopiert", 1), (LongMessage, 3), ("Đã sao chép", 1) })
        {
            NativeHelper.Instance.ShowToast(message, isLong: true);
            Player.Step(.5f);

            Look();
            var plate = Toast.plate.Node.Get<Box>()!.Area.Size;
            // A message wider than widestLine wraps, so the plate is measured against that limit
            // instead of the full text width.
            var width = Math.Min(Toast.message.PreferredWidth, Toast.widestLine);
            Assert.That(plate.X - width, Is.InRange(20, 100), message);
            Assert.That(plate.Y / Toast.message.size, Is.InRange(lines + 1, lines + 3), message);
            World.Taps.At(Toast.message.Node.WorldPosition.AsVector2(), hit);
            Assert.That(hit, Is.Empty);
        }
    }
}
