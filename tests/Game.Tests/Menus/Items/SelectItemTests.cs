/*
 * Drives the popup in which the player picks one of several candidates, and checks what its
 * callback gets. Offer opens the popup and lets it settle, Use works one of its controls, and each
 * call of the callback adds a list to _answers: one item for a pick, none for a close. The answers
 * of several openings stay in order there, so a missing or doubled call shows up in the
 * comparison.
 */
namespace Lampway.Tests;

public class SelectItemTests : GameTest
{
    const string Scene = SceneNameConstants.SELECT_ITEM_POPUP, BackKey = "back key";

    List<List<BaseItem>> _answers = [];

    SelectItemPopupScene Popup => Player.Find<SelectItemPopupScene>();
    /// <summary>
    /// Hidden cards are left out, so that they can't spoil the counts and captions.
    /// </summary>
    List<ItemCardUI> Cards => [.. Popup.itemsUI.ItemsUI.Cast<ItemCardUI>().Where(card => card.IsActive)];

    [SetUp]
    public void Begin()
    {
        // NUnit by default runs the tests of a fixture on one object, so answers of an earlier
        // test would otherwise remain.
        _answers = [];
        StartServices();
    }

    [Test]
    public void The_last_candidate_can_be_reached_and_is_the_answer([Values] TypeSelectItem kind)
    {
        var candidates = Offer(kind);

        // Ten runes make the last card itemcard[9], nine heroes itemcard[8]. SameAs then asks for
        // the very object that was offered, not for an equal one.
        Use($"itemcard[{candidates.Count - 1}]");

        Assert.That(_answers.Single().Single(), Is.SameAs(candidates[^1]));
        Assert.That(SceneManager.Instance.IsSceneActive(Scene), Is.False);
    }

    [Test]
    public void Closing_picks_nothing_and_leaves_the_answer_before_it_alone([Values("close", BackKey)] string control)
    {
        var runes = Offer(TypeSelectItem.Rune);
        Use("itemcard[0]");
        Offer(TypeSelectItem.Rune);

        Use(control);

        // The second opening must add an empty list. If the popup kept its earlier choice,
        // runes[0] would come twice.
        Assert.That(_answers, Is.EqualTo(new BaseItem[][] { [runes[0]], [] }));
    }

    [Test]
    public void Two_taps_give_one_answer_whose_callback_may_ask_again()
    {
        var outfits = All(TypeSelectItem.Skin);
        var heroes = All(TypeSelectItem.Hero);
        PopUpUtils.ShowSelectItemPopup(new SelectItemData(outfits, AskForHero, TypeSelectItem.Skin));
        Settle();
        Assert.That(Popup.descriptionLb.key, Is.EqualTo(LocalizeKey.select_skin_desc));

        // No time passes between the two clicks. The second must neither add outfits[4] nor pick a
        // hero in the popup that the first answer opens.
        Cards[3].Node.Get<Button>()!.Click();
        Cards[4].Node.Get<Button>()!.Click();
        Player.Step(2);

        Assert.That(Popup.descriptionLb.key, Is.EqualTo(LocalizeKey.select_item_desc));
        Assert.That(Cards.Select(Caption), Is.EqualTo(heroes.Select(hero => LocalizeUtils.GetHeroName(hero.Id))));
        // Single throws unless a card holds exactly one view, so an outfit's view left beside the
        // hero's would fail here.
        Assert.That(Cards.Select(card => card.viewPlace!.Children.Single().Get<IItemView>()), Is.All.TypeOf<ItemTypeHeroItemUI>());
        Use("itemcard[1]");
        Assert.That(_answers, Is.EqualTo(new BaseItem[][] { [outfits[3]], [heroes[1]] }));

        void AskForHero(List<BaseItem> answer)
        {
            // The answer is stored before the next popup is asked for, which happens while the
            // first popup is still giving its answer.
            _answers.Add(answer);
            PopUpUtils.ShowSelectItemPopup(new SelectItemData(heroes, _answers.Add, TypeSelectItem.Hero));
        }
    }

    [Test]
    public void A_long_list_begins_at_its_top_again()
    {
        Offer(TypeSelectItem.Skin);
        // This needs at least 25 outfits. It picks far down the list, so that a scroll position
        // kept from this opening would hide card 0 in the next one.
        Use("itemcard[24]");

        Offer(TypeSelectItem.Skin);

        Assert.That(Player.Sees("itemcard[0]"));
    }

    [Test]
    public void Without_candidates_it_says_so_and_still_answers()
    {
        // A filled list comes first, so the empty one has to remove the cards, hide the
        // description and show the label instead.
        Offer(TypeSelectItem.Hero);
        Assert.That(Player.Sees("emptyGo/label"), Is.False);
        Use("close");

        Offer(TypeSelectItem.Hero, []);
        Assert.That(Player.Sees("emptyGo/label"));
        Assert.That(Player.Sees("descriptionLb"), Is.False);
        Assert.That(Cards, Is.Empty);
        Use("ok");

        Assert.That(_answers, Is.EqualTo(new BaseItem[][] { [], [] }));
    }

    [Test]
    public void Every_candidate_has_a_name_of_its_own_that_fits_and_a_picture_that_is_no_sack(
        [Values] TypeSelectItem kind, [Values] LanguageType language)
    {
        BaseUser.Instance.SettingData.Language = language;
        var candidates = Offer(kind);

        Look();
        List<Image> images = [];
        Popup.Node.GetAll(images);
        // Captions are compared rather than bare names, because outfits of different wearers may
        // share a name; Caption adds the wearer where the card shows one.
        Assert.That(Cards.Select(Caption).ToList(), Is.Unique.And.Count.EqualTo(candidates.Count));
        Assert.That(images.Select(image => image.picture?.Name), Has.None.EqualTo(PathUtils.GuideUnknown()));
    }

    /// <summary>
    /// One star more is shown than the number says, so 0 gives 1 and 5 gives 6. A null level means
    /// that the label is hidden, as at level 0.
    /// </summary>
    [TestCase(0, 0, 1, null)]
    [TestCase(3, 1, 4, "+1")]
    [TestCase(5, 20, 6, "+20")]
    public void A_rune_shows_its_kind_its_stars_and_any_level(int star, int level, int shownStars, string? shownLevel)
    {
        // These runes have 4 stars and level 10, so a star or a "+10" left over from them would
        // fail the checks of the next opening.
        Offer(TypeSelectItem.Rune);
        Use("close");

        Offer(TypeSelectItem.Rune, [new RuneItem(RuneType.Life, star, level)]);

        var cell = Player.Find<RuneItemUI>();
        Assert.That((cell.img.picture!.Name, cell.imgType.picture!.Name), Is.EqualTo(($"RunesIcons/rune_{star}", "RunesIcons/rune_type_7")));
        Assert.That(cell.stars.Count(it => it.Active), Is.EqualTo(shownStars));
        Assert.That(cell.enhanceLb.IsActive ? cell.enhanceLb.text : null, Is.EqualTo(shownLevel));
    }

    /// <summary>
    /// The runes have kinds 0 to 9. The second argument of Range is a count, so the heroes have ids
    /// 3 to 11. Any other kind gives one item for each type that counts as a hero skin.
    /// </summary>
    static List<BaseItem> All(TypeSelectItem kind) => kind switch
    {
        TypeSelectItem.Rune => [.. Enumerable.Range(0, 10).Select(id => new RuneItem((RuneType)id, star: 4, level: 10))],
        TypeSelectItem.Hero => [.. Enumerable.Range(3, 9).Select(id => new BaseItem(id, 1, ItemType.Hero))],
        _ => [.. Enum.GetValues<ItemType>().Where(RewardUtils.IsTypeHeroSkin).Select(type => new BaseItem(0, 1, type))],
    };

    static string Caption(ItemCardUI card) => card.wearerLb.IsActive ? $"{card.nameLb.text}, {card.wearerLb.text}" : card.nameLb.text;

    /// <summary>
    /// Returns the list it offered, so that a test can compare answers with the same objects. Only
    /// null is replaced by All(kind); an empty list stays empty.
    /// </summary>
    List<BaseItem> Offer(TypeSelectItem kind, List<BaseItem>? candidates = null)
    {
        candidates ??= All(kind);
        PopUpUtils.ShowSelectItemPopup(new SelectItemData(candidates, _answers.Add, kind));
        Settle();
        return candidates;
    }

    void Use(string control)
    {
        if (control == BackKey)
            Player.Press(Key.Escape);
        else
            Player.Screen.Tap($"{Scene}/{control}");
        Settle();
    }
}
