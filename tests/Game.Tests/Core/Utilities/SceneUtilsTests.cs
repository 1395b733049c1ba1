namespace Lampway.Tests;

public class SceneUtilsTests : GameTest
{
    protected override ContentFiles Files => Startup.Files.With(
        ("screens/home.xml", "<screen />"),
        (PathOf(SceneNameConstants.SHOP), "<screen />"),
        ("screens/buy.xml", "<button text='250'><icon name='gem' picture='icons/gem' color='gold' active='false' /></button>"));

    [Test]
    public void The_shop_opens_at_a_tab_changes_it_while_open_and_tells_its_opener_when_it_closes()
    {
        var template = World.Content.Template(SceneNameConstants.SHOP)!;
        template.Remove(template.Get<SceneController>()!);
        template.Add<NotedShop>();
        StartServices();
        SceneManager.Instance.Screen("home");
        Player.Step(5);
        PopUpUtils.ShowNotifyRequirePopup("", "");
        Settle();
        var closings = 0;

        SceneUtils.GoToShop(-1, () => closings++);
        Settle();
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.SHOP), "the popup covers it");

        SceneUtils.GoToShop(-3, 1, () => closings += 10);
        SceneUtils.GoToShop(NotedShop.BrokenTab, 0);

        var shop = World.First<NotedShop>()!;
        Assert.That(shop.Notes, Is.EqualTo(["opened -1 -1", "tab 0 1"]));
        Assert.That((closings, TimeManager.GetTimeCountSeconds()), Is.EqualTo((0, 0L)));
        ExpectReport("no such tab");

        shop.Close();
        Settle();
        Assert.That(closings, Is.EqualTo(1));
    }

    [Test]
    public void A_button_out_of_use_is_dulled_once_and_comes_back_as_it_was_drawn()
    {
        var button = World.Content.Template("buy")!.Copy().Get<Button>()!;
        var (caption, gem) = (button.Node.GetBelow<Text>()!, button.Node.Child("face/gem")!.Get<Image>()!);
        var drawn = (Caption: caption.color, Gem: gem.color, caption.shadow);

        SceneUtils.SetStateButton(button, false);
        var dulled = (Caption: caption.color, Gem: gem.color);
        Assert.That((button.interactable, caption.shadow, button.target!.color), Is.EqualTo((false, (Shadow?)null, Color.White)));
        Assert.That(dulled.Caption.R < drawn.Caption.R && dulled.Gem.R < drawn.Gem.R);

        SceneUtils.SetStateButton(button, false);
        Assert.That((caption.color, gem.color), Is.EqualTo(dulled));

        button.disabledColor = button.disabledColor with { A = .5f };
        SceneUtils.SetStateButton(button, false, new Color(1, 0, 0));
        Assert.That(caption.color, Is.EqualTo(new Color(1, 0, 0, .5f)));

        SceneUtils.SetStateButton(button, true);
        Assert.That((button.interactable, (caption.color, gem.color, caption.shadow)), Is.EqualTo((true, drawn)));
    }

    /// <summary>A shop that only notes what it is asked.</summary>
    sealed class NotedShop : SceneController, IShopTabs
    {
        public const int BrokenTab = 9;

        public List<string> Notes { get; } = [];

        public override void OnSet(object? data) => Notes.Add($"opened {string.Join(' ', (int[])data!)}");

        public void SelectTab(int indexTab, int indexSubTab) =>
            Notes.Add(indexTab != BrokenTab ? $"tab {indexTab} {indexSubTab}" : throw new ArgumentException("no such tab"));
    }
}
