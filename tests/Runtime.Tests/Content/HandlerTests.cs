/*
 * Checks how the events and signals of a component call methods that are named in a template's
 * attributes. Each test builds a tree in which a Bell raises and a Sexton records, then compares
 * the record with the calls as written. The method is sought from the bell's object upwards, and
 * the nearest component that has it is the one called.
 */
namespace Runtime.Tests.Templates;

public class HandlerTests : TemplateTest
{
    [Test]
    public void Handlers_run_in_order_with_a_constant_a_name_or_the_raiser()
    {
        // Both files have an object named door, but Salute(#door) is written in the outer file and
        // so finds the Soldier there.
        var root = Make("""
            <object><Sexton /><object name="door"><Soldier /></object><bell then="Count(2) Say(good night) Salute(#door) Look Polish" /></object>
            """, ("parts/bell", """<object><Bell onRing="Wake {then=}" /><object name="door" /></object>"""));
        var bell = root.GetBelow<Bell>()!;

        bell.Ring();

        Assert.That(root.Get<Sexton>()!.Heard, Is.EqualTo(new object?[] { "woke", 2, "good night", root.GetBelow<Soldier>(), bell.Node, bell }));
    }

    [Test]
    public void A_method_gets_what_the_event_or_signal_carries_unless_it_wants_something_else()
    {
        var root = Make("""<object><Bell onCall="Say Say(me) Wake Look" Swung="Sway" Cracked="Count(1)" /><Sexton /></object>""");
        var bell = root.Get<Bell>()!;
        var sexton = root.Get<Sexton>()!;

        // The bare Say takes the event's "you", while Say(me) keeps its own value.
        bell.Call("you");
        bell.Cracked.Raise();

        Assert.That(sexton.Heard, Is.EqualTo(new object[] { "you", "me", "woke", root, 1 }));
        Assert.That(GarbageOf(() => bell.Swung.Raise(12)), Is.Zero);
        Assert.That(sexton.Swing, Is.EqualTo(12));
    }

    [Test]
    public void The_nearest_component_hears_and_a_copied_branch_still_calls_upwards()
    {
        var root = Make("""
            <object>
              <Sexton />
              <object name="near"><Sexton /><object><Bell onRing="Count(1)" /></object></object>
              <object name="far"><Bell onRing="Count(2)" /></object>
            </object>
            """);
        // The far branch has no Sexton of its own, so its 2 has to reach the one on root, the
        // parent given to Copy.
        var near = root.Child("near")!.Copy(root);
        var far = root.Child("far")!.Copy(root);

        near.GetBelow<Bell>()!.Ring();
        far.Get<Bell>()!.Ring();

        Assert.That(near.Get<Sexton>()!.Heard, Is.EqualTo(new[] { 1 }));
        Assert.That(root.Get<Sexton>()!.Heard, Is.EqualTo(new[] { 2 }));
        Assert.That(root.Child("near")!.Get<Sexton>()!.Heard, Is.Empty);
    }
}
