namespace Lampway.Tests;

/// <summary>Tests what is shown above all screens.</summary>
public class OverlayTests : MenuTest
{
    protected override string Desk => """<screen><button name="press" /><scroll anchor="top" width="300" height="200"><button name="topmost" width="100" height="40" /></scroll></screen>""";

    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.GAME_PLAY), Desk));

    List<T> Shown<T>() where T : Component
    {
        List<T> shown = [];
        World.Roots.ToList().ForEach(root => root.GetAll(shown));
        return shown;
    }

    [Test]
    public void What_was_received_rises_one_after_the_other_and_its_texts_are_used_again()
    {
        var texts = HudTextManager.Instance;
        World.Clock.Scale = 0;
        for (var round = 0; round < 2; round++)
        {
            texts.ShowGiftText([new BaseItem(0, 5, ItemType.Ruby), "", "A spoon"], showQuantity: true);
            Player.Step(.4f);
            var items = Shown<HudTextItemUI>();
            Assert.That(items.ConvertAll(it => (it.lbText.text, it.look.alpha > 0)), Is.EquivalentTo([("Gems x5", true), ("A spoon", false)]));
            Player.Step(1.5f);
            Assert.That(Shown<HudTextItemUI>(), Is.Empty);
        }
        Assert.That(texts.Node.Children, Has.Count.EqualTo(2));
    }

    [Test]
    public void At_the_top_of_a_list_the_last_of_several_texts_rises_too()
    {
        var over = Player.Find<Button>("topmost").Node;
        HudTextManager.Instance.ShowGiftText([.. Enumerable.Repeat(new BaseItem(0, 5, ItemType.Ruby), 3)], over);
        Player.Step(1.9f);
        Assert.That(Shown<HudTextItemUI>().Single().Node.WorldPosition.Y, Is.GreaterThan(over.WorldPosition.Y));
    }

    [Test]
    public void Each_tap_outside_battle_strikes_sparks_that_go_out()
    {
        var touches = Player.Find<TouchEffect>();
        for (var i = 0; i < 6; i++)
        {
            Player.Screen.Tap("press");
            Player.Step(i % 2);
            Assert.That(touches.Node.Children.Any(spark => spark.Active), Is.EqualTo(i % 2 == 0));
        }
        Assert.That(touches.Node.Children, Has.Count.LessThanOrEqualTo(2));

        SceneManager.Instance.Screen(SceneNameConstants.GAME_PLAY);
        Settle();
        Player.Screen.Tap("press");
        Assert.That(touches.Node.Children.Any(spark => spark.Active), Is.False, "A tap in battle should strike no sparks");
    }
}
