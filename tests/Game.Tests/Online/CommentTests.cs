/*
 * Opens the popup with three comments before each test and uses its buttons and its text field as
 * a player does. The results are read from the comments on view, or from whether a notice has
 * popped up, which is how the game refuses a like or a message.
 */
namespace Lampway.Tests;

public class CommentTests : CalendarTest
{
    /// <summary>Shows three comments: "liked" has the most likes; "new" is the latest, and the only one not in the player's language.</summary>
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

    /// <summary>
    /// The likes are 2, 1 and 0, and the ages 1, 2 and 3 days. "language" also filters: the German
    /// comment is missing, and the other two come with the older one first.
    /// </summary>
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
        // The first comment on view is "liked" with its 2 likes, so one press makes 3 and the
        // second must change nothing.
        Press("like");
        Assert.That(Player.Find<CommentItemUI>().LikeLb.text, Is.EqualTo("3"));

        Press("like");
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(World.Translate(LocalizeKey.SOCIAL_LIKED_COMMENT)));
        Assert.That(Player.Find<CommentItemUI>().LikeLb.text, Is.EqualTo("3"));
    }

    [TestCase(9, LocalizeKey.REQUIRE_INPUT_LENGTH)]
    [TestCase(10, null)]
    [TestCase(500, null)]
    [TestCase(501, LocalizeKey.REQUIRE_INPUT_LENGTH)]
    public void A_comment_has_10_to_500_letters_and_goes_nowhere_yet(int letters, string? told)
    {
        // 99 repeats give 891 letters, enough to cut any of these lengths from. The last letter is
        // always a mark, so that no text ends in a space that might not be counted.
        Send(string.Concat(Enumerable.Repeat("Hold on! ", 99))[..(letters - 1)] + '!');

        Assert.That(Player.Sees(SceneNameConstants.NOTIFY_POPUP), Is.EqualTo(told != null));
        // Even a text of allowed length doesn't join the list, so there are still three.
        Assert.That(Names(), Has.Length.EqualTo(3));
    }

    [TestCase(290, true)]
    [TestCase(300, false)]
    public void The_next_comment_waits_five_minutes(int secondsAgo, bool mustWait)
    {
        // The popup from the setup has to go first, since its comments aren't marked as the
        // player's own. At exactly 300 seconds the wait is over.
        Do(() => Scenes.Close());
        Do(() => Scenes.PopUp(SceneNameConstants.COMMENT_LIKE, new List<CommentItem> { new("own", "Hold the bridge.", "en", Now - secondsAgo) { isOwn = true } }));
        Send("One more thing.");

        Assert.That(Player.Sees(SceneNameConstants.NOTIFY_POPUP), Is.EqualTo(mustWait));
    }
}
