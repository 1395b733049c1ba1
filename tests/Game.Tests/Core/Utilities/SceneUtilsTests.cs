/*
 * Takes one button through SetStateButton: off, off again, off with a colour of its own, and on.
 * The colours and the shadow noted before the first call are the measure for the last step, so the
 * order of the steps matters.
 */
namespace Lampway.Tests;

public class SceneUtilsTests : GameTest
{
    /// <summary>
    /// The icon starts inactive, which makes the test prove that hidden parts are dulled too.
    /// </summary>
    protected override ContentFiles Files => Startup.Files.With(
        ("screens/buy.xml", "<button text='250'><icon name='gem' picture='icons/gem' color='gold' active='false' /></button>"));

    [Test]
    public void A_button_out_of_use_is_dulled_once_and_comes_back_as_it_was_drawn()
    {
        var button = World.Content.Template("buy")!.Copy().Get<Button>()!;
        var caption = button.Node.GetBelow<Text>()!;
        var gem = button.Node.Child("face/gem")!.Get<Image>()!;
        var drawn = (Caption: caption.color, Gem: gem.color, caption.shadow);

        SceneUtils.SetStateButton(button, false);
        var dulled = (Caption: caption.color, Gem: gem.color);
        Assert.That((button.interactable, caption.shadow, button.target!.color), Is.EqualTo((false, (Shadow?)null, Color.White)));
        Assert.That(dulled.Caption.R, Is.LessThan(drawn.Caption.R));
        Assert.That(dulled.Gem.R, Is.LessThan(drawn.Gem.R));

        // Dulling must start from the drawn colours, not the current ones, or a second call would
        // darken them further.
        SceneUtils.SetStateButton(button, false);
        Assert.That((caption.color, gem.color), Is.EqualTo(dulled));

        // The red passed in is opaque, yet the caption gets alpha .5: that part comes from
        // disabledColor.
        button.disabledColor = button.disabledColor with { A = .5f };
        SceneUtils.SetStateButton(button, false, new Color(1, 0, 0));
        Assert.That(caption.color, Is.EqualTo(new Color(1, 0, 0, .5f)));

        SceneUtils.SetStateButton(button, true);
        Assert.That(button.interactable);
        Assert.That((caption.color, gem.color), Is.EqualTo((drawn.Caption, drawn.Gem)));
        Assert.That(caption.shadow, Is.EqualTo(drawn.shadow));
    }
}
