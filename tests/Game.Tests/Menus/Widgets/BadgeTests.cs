namespace Lampway.Tests;

public class BadgeTests : MenuTest
{
    protected override string Desk => """
        <screen>
          <ManagerBadgeInChildren go="#all" listBadgeOfChildren="#quests #shop" />
          <badge name="quests" x="-300" type="Quest" />
          <badge name="shop" x="-400" type="Shop" />
          <icon name="all" x="-500" picture="ui/dot" />
        </screen>
        """;

    [TestCase(BadgeType.Quest, 2, "quests all")]
    [TestCase(BadgeType.Shop, 1, "shop all")]
    [TestCase(BadgeType.Quest, -1, "")]
    [TestCase(BadgeType.Rune, 3, "")]
    public void A_dot_shows_that_something_of_its_kind_waits(BadgeType type, int count, string shown)
    {
        NotificationCenter.DefaultCenter.PostNotificationBadge(type, count);

        Assert.That(string.Join(' ', new[] { "quests/dot", "shop/dot", "all" }.Where(Player.Sees).Select(it => it.Split('/')[0])), Is.EqualTo(shown));
    }
}
