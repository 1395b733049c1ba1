/*
 * Checks how the text of an attribute or child element becomes the value of a member. Plain values
 * are converted by the member's type, and names are resolved to objects, components or other
 * files. The tests load a template through Make, which returns a copy, so they also show that
 * references inside a file point into that copy while references to other files lead to shared
 * templates. The last few cover what a member gets when the file doesn't mention it.
 */
namespace Runtime.Tests.Templates;

public class ValueTests : TemplateTest
{
    /// <summary>
    /// Each row is the member, its text and the value expected. The number for points is too big
    /// for an int, a lone 2 fills both parts of a vector, and an empty text leaves levels at its
    /// default of 7. The name gold comes from the palette in TemplateTest.
    /// </summary>
    static readonly object?[][] Values =
    [
        ["count", "-3", -3],
        ["points", "5000000000", 5_000_000_000],
        ["share", "0.5", .5f],
        ["exact", "0.1", .1],
        ["open", "true", true],
        ["enabled", "false", false],
        ["note", " #1, {0:n0} &amp; all ", " #1, {0:n0} & all "],
        ["limit", "0", 0],
        ["rank", "Captain", Rank.Captain],
        ["realms", "Ground Water", Realms.Ground | Realms.Water],
        ["spot", "0.2,-0.4", new Vector2(.2f, -.4f)],
        ["aim", "2", new Vector2(2, 2)],
        ["place", "1,2,3", new Vector3(1, 2, 3)],
        ["area", "0,1,4,3", new Rect(0, 1, 4, 3)],
        ["color", "#FF000000", new Color(1, 0, 0, 0)],
        ["color", "gold", Color.Hex(0xFFCC00)],
        ["levels", "1  2\n 3", new[] { 1, 2, 3 }],
        ["levels", "", new[] { 7 }],
        ["words", "a b", new[] { "a", "b" }],
        ["corners", "0,1 2,3", new Vector2[] { new(0, 1), new(2, 3) }],
    ];

    [TestCaseSource(nameof(Values))]
    public void A_value_is_read_by_the_type_of_its_member(string member, string text, object expected)
    {
        var satchel = Make($"""<object><Satchel {member}="{text}" /></object>""").Get<Satchel>()!;

        // Most members are fields; enabled isn't a field of Satchel, so the second half looks it
        // up as a property.
        Assert.That(typeof(Satchel).GetField(member)?.GetValue(satchel) ?? typeof(Satchel).GetProperty(member)?.GetValue(satchel), Is.EqualTo(expected));
    }

    [Test]
    public void Pictures_and_text_files_are_named()
    {
        var satchel = Make("""<object><Satchel picture="icons/gem" table="design/prices" /></object>""").Get<Satchel>()!;

        Assert.That((satchel.picture!.Name, satchel.table!.Text), Is.EqualTo(("icons/gem", "id,gold")));
    }

    [Test]
    public void Names_point_at_objects_and_components_of_the_copy()
    {
        // The path #bar/fill leaves out the object back that lies between, and still has to
        // arrive. Two objects are named guard, which a list or array accepts, though a single
        // reference would be a mistake.
        var root = Make("""
            <base>
              <Pointer thing="#root" soldier="#bar/fill" ringer="#inherited" posts="#bar #bar/mine" guards="#guard" />
              <bar><object name="mine" /></bar><object name="guard"><Pikeman /></object><object name="guard"><Soldier /></object>
            </base>
            """,
            ("parts/base", """<object><object name="inherited"><Bell /></object></object>"""),
            ("parts/bar", """<object><Pointer thing="#root" /><object name="back"><object name="fill"><Soldier /></object></object></object>"""));

        var pointer = root.Get<Pointer>()!;
        var bar = root.Child("bar")!;
        Assert.That(pointer.thing, Is.SameAs(root));
        // In a part's file, #root means the part's own object and not the top of the finished
        // tree.
        Assert.That(bar.Get<Pointer>()!.thing, Is.SameAs(bar));
        Assert.That(pointer.soldier, Is.SameAs(bar.Child("back/fill")!.Get<Soldier>()));
        Assert.That(pointer.ringer, Is.SameAs(root.GetBelow<Bell>()));
        Assert.That(pointer.posts, Is.EqualTo(new[] { bar, bar.Child("mine") }));
        // The first two children are inherited, which comes from the base, and bar; the two guards
        // follow. The Pikeman counts as a Soldier because it derives from it.
        Assert.That(pointer.guards!.Select(it => it.Node), Is.EqualTo(root.Children.Skip(2)));
    }

    [Test]
    public void Names_and_places_handed_to_a_part_mean_the_file_they_are_written_in()
    {
        // The root lies at 100,0 and the spot at 110,0. In the spot's file, #flag is its own flag
        // at 110,5, and 1,1 gives 111,1, not counted from the post at y 50. The text for more was
        // written in the root's file, so there #flag is the one at 100,0 and -3,1 gives 97,1. The
        // post's own flag is never meant.
        var root = Make("""<object x="100"><object name="flag" /><spot x="10" more="#flag -3,1" /></object>""",
            ("parts/spot", """<object><post name="inside" posts="#flag 1,1 {more}" /><object name="flag" y="5" /></object>"""),
            ("parts/post", """<object y="50"><Pointer posts="{posts}" /><object name="flag" /></object>"""));

        Assert.That(root.GetBelow<Pointer>()!.posts.Select(it => it.WorldPosition.AsVector2()),
            Is.EqualTo(new Vector2[] { new(110, 5), new(111, 1), new(100, 0), new(97, 1) }));
    }

    [Test]
    public void Files_may_name_each_other_and_themselves()
    {
        // The name "it" refers to the file and so to its shared template, whereas #root refers to
        // the object in the same copy.
        var root = Make("""<object><Soldier id="1" /><Pointer soldier="it" guards="#root" thing="Camps/camp" /></object>""",
            ("Camps/camp", """<object><Pointer soldier="it" /></object>"""));

        var prototype = World.Content.Load<Soldier>("it");
        var camp = World.Content.Template("Camps/camp")!;
        Assert.That(root.Get<Pointer>()!.thing, Is.SameAs(camp));
        Assert.That(camp.Get<Pointer>()!.soldier, Is.SameAs(prototype));
        for (var generation = 0; generation < 3; generation++)
        {
            // Changes the copy before the next one is made. If the pointer led to this copy
            // instead of the template, the 2 would turn up in the next generation.
            root.Get<Soldier>()!.id = 2;
            root = root.Get<Pointer>()!.soldier!.Node.Copy();
            Assert.That(root.Get<Pointer>()!.guards!.Single(), Is.SameAs(root.Get<Soldier>()).And.Matches<Soldier>(it => it!.id == 1), "Each copy should have the file's values");
        }
    }

    [Test]
    [Repeat(6)]   // the first few copies are made by reflection, the others by compiled code
    public void Records_are_child_elements_and_each_copy_has_its_own()
    {
        // The errands written here take the place of the part's whole list, so "replaced" must
        // vanish, while the wage isn't mentioned and keeps its 2 gold. The second errand names no
        // post and therefore gets the object called post.
        var root = Make("""
            <courier>
              <Courier>
                <errands goal="mill"><steps goal="gate" post="#gate" /></errands>
                <errands is="UrgentErrand" seconds="3" />
              </Courier>
              <object name="gate" /><object name="post" />
            </courier>
            """, ("parts/courier", """<object><Courier><errands goal="replaced" /><wage gold="2" /></Courier></object>"""));

        var courier = root.Get<Courier>()!;
        Assert.That(courier.errands.Select(it => it.goal), Is.EqualTo(new[] { "mill", "" }));
        Assert.That(courier.errands[0].steps.Single().post, Is.SameAs(root.Child("gate")));
        Assert.That((courier.errands[1].post, ((UrgentErrand)courier.errands[1]).seconds), Is.EqualTo((root.Child("post"), 3f)));
        Assert.That(courier.wage, Is.EqualTo(new Wage(2, 0)));
    }

    [Test]
    public void A_member_left_out_takes_the_objects_of_its_name_but_none_inside_a_part()
    {
        // Left-out members search by their own name within their file: posts finds both objects,
        // even the one nested in row, and soldier finds the Soldier on the object of that name.
        // The outer Pointer can't see the thing in the crate, nor the crate's Pointer the posts
        // and soldier outside it.
        var root = Make("""
            <object>
              <Pointer />
              <object name="row"><object name="posts" /><object name="soldier"><Soldier /></object></object>
              <object name="posts" /><crate />
            </object>
            """, ("parts/crate", """<object><Pointer /><object name="thing" /></object>"""));

        var mine = root.Get<Pointer>()!;
        var crates = root.Child("crate")!.Get<Pointer>()!;
        Assert.That(mine.posts, Is.EqualTo(new[] { root.Child("row/posts"), root.Child("posts") }));
        Assert.That((mine.soldier, mine.thing), Is.EqualTo((root.GetBelow<Soldier>(), (Node?)null)));
        Assert.That(crates.soldier, Is.Null);
        Assert.That(crates.thing, Is.SameAs(root.Child("crate/thing")));
        Assert.That(crates.posts, Is.Empty);
    }

    [Test]
    public void A_class_that_takes_over_finds_its_names_in_both_files()
    {
        // The Pikeman takes the place of the part's Soldier, from which it derives. Both files
        // have an object named hand, and the one in the part is expected; pike exists only in the
        // outer file and must be found there.
        var root = Make("""<object><trooper><Pikeman /></trooper><object name="pike" /><object name="hand" /></object>""",
            ("parts/trooper", """<object><Soldier /><object name="hand" /></object>"""));

        Assert.That((root.GetBelow<Pikeman>()!.hand, root.GetBelow<Pikeman>()!.pike), Is.EqualTo((root.Child("trooper/hand"), root.Child("pike"))));
    }

    [Test]
    public void Only_a_required_member_falls_back_on_its_own_objects_component()
    {
        // No object is named knight or soldier, so only the fallback is left. Squire.knight is
        // required and accepts the Pikeman beside it; Pointer.soldier is nullable and stays null,
        // though the same Pikeman would fit.
        var root = Make("<object><Squire /><Pointer /><Pikeman /></object>");

        Assert.That(root.Get<Squire>()!.knight, Is.SameAs(root.Get<Pikeman>()));
        Assert.That(root.Get<Pointer>()!.soldier, Is.Null);
    }
}
