/*
 * Opens the credits twice and follows the page each time: transparent and at its top at first,
 * rolled on by itself after eight seconds, and at rest once the player has dragged it. Going round
 * twice catches a place, a fade or a stop kept from the first opening.
 */
namespace Lampway.Tests;

public class CreditTests : GameTest
{
    [Test]
    public void The_page_rolls_by_itself_until_the_player_takes_it_and_begins_anew_each_time()
    {
        StartServices();
        for (var round = 0; round < 2; round++)
        {
            SceneManager.Instance.PopUp(SceneNameConstants.CREDIT_POPUP);
            Player.Step(.1f);
            var scene = Player.Find<CreditScene>();
            Assert.That((scene.Contents.alpha, scene.scrollView.Place.Y), Is.EqualTo((0, 1)));

            Player.Step(8);
            var rolled = scene.scrollView.Place.Y;
            Assert.That(scene.Contents.alpha, Is.EqualTo(1));
            Assert.That(rolled, Is.InRange(.5f, .95f));

            Player.Screen.Drag(new Vector2(640, 320), new Vector2(640, 250), seconds: .3f);
            // These three seconds let the drag's own motion end; the next three then show that the
            // rolling doesn't resume.
            Player.Step(3);
            var left = scene.scrollView.Place.Y;
            Player.Step(3);
            Assert.That(scene.scrollView.Place.Y, Is.EqualTo(left));

            Player.Press(Key.Escape);
            Settle();
        }
    }
}
