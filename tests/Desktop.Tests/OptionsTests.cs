namespace Lampway.Desktop.Tests;

public class OptionsTests
{
    [Test]
    public void All_options_go_together_and_taps_keep_their_order()
    {
        var options = Options.Parse("--tap shop --wait 3 --heroes daena,Lucius --after 2.5 --show menu --test-build --size 1600x900 --language de --tap row[2]/buy --save a.png".Split());

        Assert.That(options.Show, Is.EqualTo("menu"));
        Assert.That(options.IsTestBuild);
        Assert.That(options.Language, Is.EqualTo(LanguageType.de));
        Assert.That((options.Width, options.Height), Is.EqualTo((1600, 900)));
        Assert.That(options.Save, Is.EqualTo("a.png"));
        Assert.That(options.AfterSeconds, Is.EqualTo(2.5));
        Assert.That(options.Moves, Is.EqualTo(new Move[] { new Tap("shop"), new Rest(3), new Tap("row[2]/buy") }));
        Assert.That(options.Heroes, Is.EqualTo(new[] { HeroType.Daena, HeroType.Lucius }));
    }

    [TestCase("--shwo menu", "no option '--shwo'; did you mean '--show'?")]
    [TestCase("menu", "no option 'menu'")]
    [TestCase("--show", "--show needs a value")]
    [TestCase("--show --save a.png", "--show needs a value")]
    [TestCase("--size 1600", "'1600' is no size")]
    [TestCase("--size 1119x630", "from 1120x630")]
    [TestCase("--language german", "there is no language 'german'")]
    [TestCase("--save a.png --after -1", "'-1' is no number of seconds")]
    [TestCase("--save a.png --after 1,5", "'1,5' is no number of seconds")]
    [TestCase("--save a.png --after NaN", "'NaN' is no number of seconds")]
    [TestCase("--after 2", "--after needs --save")]
    public void A_wrong_option_is_named(string line, string message) =>
        Assert.That(() => Options.Parse(line.Split()), Throws.TypeOf<Refusal>().With.Message.Contains(message).And.Property("Code").EqualTo(ExitCode.WrongOption));

    [TestCase("pt-BR", "pt_BR.UTF-8")]
    [TestCase("de-DE", "de_DE@euro")]
    [TestCase("en", "C.UTF-8")]
    [TestCase("en")]
    [TestCase("de-AT", "ca-ES", "de-AT", "en-US")]
    [TestCase("en", "C", "de-DE")]
    [TestCase("ca-ES", "ca-ES", "eu-ES")]
    public void The_language_is_the_first_of_the_players_that_the_game_speaks(string language, params string[] locales) =>
        Assert.That(DesktopHost.LanguageOf(locales), Is.EqualTo(language));

    [TestCase(1920, 1040, 1, 1280, 720)]
    [TestCase(3840, 2080, 2, 2560, 1440)]
    [TestCase(1920, 1020, 1.5f, 1706, 960)]
    [TestCase(1024, 768, 1, 1008, 567)]
    public void A_first_window_grows_with_the_scaling_and_stays_on_the_display(int roomWidth, int roomHeight, float scaling, int width, int height) =>
        Assert.That(Window.SizeWithin(roomWidth, roomHeight, scaling, 1280, 720), Is.EqualTo((width, height)));
}
