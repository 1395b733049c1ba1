/*
 * Checks how an XML file becomes a tree of nodes and components: inheritance from parts, values
 * handed to parts, and the attributes that place an object. Make writes the given text as the file
 * 'it', together with the parts it uses, and returns the built root. An element named after a part
 * starts from that part's tree, and what stands inside it then changes or extends this tree.
 * ClassesOn lists the components of one node in order, which shows whether an element changed a
 * component or added one.
 */
namespace Runtime.Tests.Templates;

public class ElementTests : TemplateTest
{
    const string Trooper = """
        <object tag="enemy" layer="enemy">
          <Soldier id="1" motto="onward" />
          <Satchel count="1" />
          <object name="arm"><object name="hand" x="1" y="2"><Satchel count="5" share="0.5" /></object></object>
        </object>
        """;

    [Test]
    public void Objects_and_components_stand_in_file_order_and_bear_their_files_bare_names()
    {
        // The part trooper is used by its own name and spark by its path. Spark is itself built
        // from trooper, so arm/hand must come through both levels.
        var root = Make("""
            <object>
              <Satchel /><Soldier /><Satchel /><South.Tower />
              <trooper /><object from="Effects/spark" /><trooper name="second" /><object />
            </object>
            """, ("parts/trooper", Trooper), ("Effects/spark", "<trooper />"));

        Assert.That(ClassesOn(root), Is.EqualTo(new[] { typeof(Satchel), typeof(Soldier), typeof(Satchel), typeof(South.Tower) }));
        Assert.That(root.Children.Select(it => it.Path), Is.EqualTo(new[] { "it/trooper", "it/spark", "it/second", "it/object" }));
        Assert.That(root.Child("spark/arm/hand"), Is.Not.Null);
    }

    [Test]
    public void A_file_changes_what_it_inherits_and_keeps_the_rest()
    {
        // The first Satchel changes the inherited one and the second, finding none left, is added.
        // Pikeman derives from Soldier, so it takes the Soldier's place and keeps its motto. The
        // 'at' element finds the hand inside arm, where x becomes 3 and y stays 2.
        var root = Make("""
            <trooper tag="boss">
              <Satchel count="2" /><Satchel count="3" />
              <Pikeman id="2" reach="1.5" />
              <at name="hand" x="3"><Satchel count="6" /><object name="ring" /></at>
            </trooper>
            """, ("parts/trooper", Trooper));

        var pikeman = root.Get<Pikeman>()!;
        var hand = root.Child("arm/hand")!;
        Assert.That((root.Tag, root.Layer), Is.EqualTo(("boss", 8)));
        Assert.That(ClassesOn(root), Is.EqualTo(new[] { typeof(Pikeman), typeof(Satchel), typeof(Satchel) }));
        Assert.That(pikeman.id, Is.EqualTo(2));
        Assert.That(pikeman.motto, Is.EqualTo("onward"));
        Assert.That(pikeman.reach, Is.EqualTo(1.5f));
        Assert.That(root.Get<Satchel>()!.count, Is.EqualTo(2));
        Assert.That(hand.Position, Is.EqualTo(new Vector3(3, 2, 0)));
        Assert.That((hand.Get<Satchel>()!.count, hand.Get<Satchel>()!.share), Is.EqualTo((6, .5f)));
        Assert.That(hand.Child("ring"), Is.Not.Null);
    }

    /// <summary>
    /// With add the Pikeman of the part stays first and unchanged, so Get still finds id 1.
    /// </summary>
    [TestCase("""<Soldier id="2" />""", 2, 1)]
    [TestCase("""<Pikeman id="2" add="true" />""", 1, 2)]
    public void A_base_class_changes_the_parts_derived_one_and_add_makes_another(string component, int firstId, int count)
    {
        var root = Make($"<pikeman>{component}</pikeman>", ("parts/pikeman", """<object><Pikeman id="1" /></object>"""));

        Assert.That(ClassesOn(root), Is.EqualTo(Enumerable.Repeat(typeof(Pikeman), count)));
        Assert.That(root.Get<Soldier>()!.id, Is.EqualTo(firstId));
    }

    [Test]
    public void Children_go_below_the_innermost_object_marked_inner()
    {
        // The popup's own lines go into the window of its outer frame, which is where close ends
        // up. What a user of popup puts in goes one step further: into panel, marked inner, and
        // from there into that frame's window.
        var root = Make("""<popup><object name="mine" /></popup>""",
            ("parts/frame", """<object><object name="window" inner="true" /><object name="shade" /></object>"""),
            ("parts/popup", """<frame><frame name="panel" inner="true" /><object name="close" /></frame>"""));

        Assert.That(root.Child("window/panel/window/mine"), Is.Not.Null);
        Assert.That(root.Child("window/close"), Is.Not.Null);
    }

    [TestCase("""<badge kind="Pikeman" />""", "plain-{0}", 9, typeof(Pikeman))]
    [TestCase("""<badge kind="Soldier" style="gold" id="4" />""", "gold-{0}", 4, typeof(Soldier))]
    [TestCase("""<badge kind="Soldier" style="" id="" />""", "plain-{0}", 9, typeof(Soldier))]
    [TestCase("""<medal />""", "plain-{0}", 9, typeof(Soldier))]
    [TestCase("""<medal metal="tin" />""", "tin-{0}", 9, typeof(Soldier))]
    public void A_part_takes_what_it_is_handed_and_an_empty_value_is_left_out(string use, string motto, int id, Type kind)
    {
        // {style=plain} has a default, {kind} has none, and {0} is plain text that must survive.
        // An empty id drops the attribute, so the 9 of plain shows through, and a component whose
        // class is empty is left out. Medal hands on an empty style, which again gives the
        // default.
        var root = Make(use,
            ("parts/plain", """<object><Soldier id="9" /></object>"""),
            ("parts/badge", """<plain><component is="{kind}" motto="{style=plain}-{0}" id="{id=}" /><component is="{extra=}" /></plain>"""),
            ("parts/medal", """<badge kind="Soldier" style="{metal=}" />"""));

        Assert.That((root.Get<Soldier>()!.motto, root.Get<Soldier>()!.id), Is.EqualTo((motto, id)));
        Assert.That(ClassesOn(root), Is.EqualTo(new[] { kind }));
    }

    [TestCase("2", 2, 2)]
    [TestCase("-1,1", -1, 1)]
    public void Attributes_place_and_switch_the_object(string scale, float scaleX, float scaleY)
    {
        var root = Make($"""<object name="mine" active="false" x="1" y="2" z="3" angle="90" scale="{scale}" />""");

        Assert.That(root.Name, Is.EqualTo("mine"));
        Assert.That(root.Active, Is.False);
        Assert.That(root.Position, Is.EqualTo(new Vector3(1, 2, 3)));
        Assert.That(root.Angle, Is.EqualTo(90));
        Assert.That(root.Scale, Is.EqualTo(new Vector2(scaleX, scaleY)));
        // Position, angle and scale alone must not make the object a widget.
        Assert.That(root.Get<Box>(), Is.Null);
    }

    /// <summary>
    /// Expected are anchorMin, anchorMax and pivot, with y growing upwards. A width alone anchors
    /// to the middle. A single anchor point also serves as pivot unless one is given, so 'top left'
    /// yields 0,1 three times.
    /// </summary>
    [TestCase("""width="40" """, "0.5,0.5 0.5,0.5 0.5,0.5")]
    [TestCase("""anchor="top left" """, "0,1 0,1 0,1")]
    [TestCase("""anchor="centre right" """, "1,0.5 1,0.5 1,0.5")]
    [TestCase("""pivot="0,0" anchor="bottom" """, "0.5,0 0.5,0 0,0")]
    [TestCase("""anchor="0.3,1" """, "0.3,1 0.3,1 0.3,1")]
    [TestCase("""anchor="0,0 1,0.2" pivot="top" """, "0,0 1,0.2 0.5,1")]
    public void An_anchor_gives_the_object_a_box_and_the_box_its_pivot(string attributes, string expected)
    {
        var box = Make($"<object {attributes} />").Get<Box>()!;

        Assert.That(string.Join(' ', new[] { box.anchorMin, box.anchorMax, box.pivot }.Select(it => $"{it.X},{it.Y}")), Is.EqualTo(expected));
    }

    [Test]
    public void A_child_of_a_widget_counts_from_its_middle_whatever_the_pivot_and_a_bare_image_has_its_pictures_size()
    {
        var root = Make("""
            <object><Canvas /><object name="bar" anchor="bottom left" width="200" height="20">
              <object name="label" x="5" />
              <object name="gem" anchor="right"><Image picture="icons/gem" /></object>
            </object></object>
            """);
        var list = new DrawList();

        World.Draw(list);

        // The bar covers 0 to 200 by 0 to 20, so its middle is (100, 10) and x 5 leads to 105,
        // although its pivot is the bottom left corner.
        Assert.That(root.Child("bar/label")!.WorldPosition, Is.EqualTo(new Vector3(105, 10, 0)));
        // The picture is 8 by 8: it ends at the bar's right edge, 200, and lies evenly about the
        // height 10.
        Assert.That(list.Quads[0].Bounds, Is.EqualTo(new Rect(192, 6, 200, 14)));
    }

    [Test]
    public void The_objects_attributes_outrank_its_box_element_and_place_it_from_its_anchor()
    {
        var root = Make("""
            <object width="400" height="200"><object anchor="top right" width="40" x="-10" z="2"><Box size="1,30" offset="5,-6" /></object></object>
            """);
        var corner = root.Children[0];
        corner.Get<Box>()!.LayOut();

        Assert.That(ClassesOn(corner), Is.EqualTo(new[] { typeof(Box) }));
        // Width 40 beats the 1 in size, and x -10 beats the 5 in offset; the 30 and the -6 remain.
        // From the parent's middle the top right corner is (200, 100), which gives (190, 94).
        Assert.That((corner.Get<Box>()!.size, corner.Position), Is.EqualTo((new Vector2(40, 30), new Vector3(190, 94, 2))));
    }

    /// <summary>
    /// The filter drops components from nodes further down, which would otherwise blur the order
    /// under test.
    /// </summary>
    static IEnumerable<Type> ClassesOn(Node node)
    {
        List<Component> all = [];
        node.GetAll(all);
        return all.Where(it => it.Node == node).Select(it => it.GetType());
    }
}
