namespace Lampway.Tests;

public class CommentTests : CalendarTest
{
    /// <summary>The first is liked best, the second is the newest, and both others are in the player's language.</summary>
    [SetUp]
    public void Open()
    {
        User.SettingData.Language = LanguageType.en;
        Do(() => Scenes.PopUp(SceneNameConstants.COMMENT_LIKE, new List<CommentItem>
        {
            Comment("old", "en", daysAgo: 3, likes: 1),
            Comment("new", "de", daysAgo: 1, likes: 0),
            Comment("liked", "en", daysAgo: 2, likes: 2),
        }));

        static CommentItem Comment(string name, string language, int daysAgo, int likes) =>
            new(name, "Hold the bridge.", language, Now - daysAgo * Day) { number_likes = likes };
    }

    string[] Names()
    {
        List<CommentItemUI> views = [];
        Player.Find<CommentLikeScene>().comments.GetAll(views);
        return [.. views.Select(view => view.NameLb.text)];
    }

    void Send(string text)
    {
        Player.Find<CommentLikeScene>().message.text = text;
        Look();
        Press("send");
    }

    [TestCase("likes", "liked old new")]
    [TestCase("latest", "new liked old")]
    [TestCase("language", "old liked")]
    public void Comments_come_in_the_order_that_is_chosen(string order, string names)
    {
        Press(order);
        Assert.That(string.Join(' ', Names()), Is.EqualTo(names));
    }

    [Test]
    public void A_comment_is_liked_once()
    {
        Press("like");
        Assert.That(Player.Find<CommentItemUI>().LikeLb.text, Is.EqualTo("3"));

        Press("like");
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(World.Translate(LocalizeKey.SOCIAL_LIKED_COMMENT)));
        Assert.That(Player.Find<CommentItemUI>().LikeLb.text, Is.EqualTo("3"));
    }

    [TestCase(9, false)]
    [TestCase(10, true)]
    [TestCase(500, true)]
    [TestCase(501, false)]
    public void A_comment_has_10_to_500_letters_and_the_next_waits_five_minutes(int letters, bool isAccepted)
    {
        Send(string.Concat(Enumerable.Repeat("Hold on! ", 99))[..(letters - 1)] + '!');
        Assert.That(Names(), Has.Length.EqualTo(isAccepted ? 4 : 3));
        if (!isAccepted)
            return;

        Sleep(299);
        Send("One more thing.");
        Assert.That(Names(), Has.Length.EqualTo(4));
        Do(() => Scenes.Close());

        Sleep(1);
        Send("One more thing.");
        Assert.That(Names(), Has.Length.EqualTo(5));
    }
}
