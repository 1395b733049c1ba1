/*
 * Checks a world's Content, which turns files into prototypes, data objects, pictures and sounds.
 * The tests write small files, load them by name and type, and look at identity, at Host.Reports
 * or at memory. Within a world a name gives the same object again, until Forget drops what nobody
 * else holds.
 */
using System.Runtime.CompilerServices;

namespace Runtime.Tests.Templates;

public class ContentTests : TemplateTest
{
    Content Content => World.Content;

    [Test]
    public void Each_world_has_its_own_prototype_which_is_writable_and_never_active()
    {
        Write("<object><Soldier id='1' /><Satchel levels='1 2' /></object>");
        var soldier = Content.Load<Soldier>("it")!;
        // This is the prototype itself, so later copies show the change, while the second world
        // builds its own from the same files.
        soldier.id = 2;
        Content.Load<Satchel>("it")!.levels.Clear();

        Assert.That(Content.Template("it")!.Copy().Get<Soldier>()!.id, Is.EqualTo(2));
        Assert.That(soldier.IsActive, Is.False);

        using var other = NewWorld(Content.Files);
        Assert.That(other.Content.Load<Soldier>("it")!.id, Is.EqualTo(1));
        Assert.That(other.Content.Load<Satchel>("it")!.levels, Is.EqualTo([1, 2]));
    }

    [Test]
    public void A_data_file_holds_a_plain_class_with_records_and_prototypes()
    {
        UseFiles(
            ("data/Plans/week.xml", "<Timetable days='7' leader='captain'><errands goal='mill' /></Timetable>"),
            ("objects/captain.xml", "<object><Pikeman /></object>"));

        var week = Content.Load<Timetable>("Plans/week")!;

        Assert.That((week.days, week.errands.Single().goal, week.leader), Is.EqualTo((7, "mill", Content.Load<Soldier>("captain"))));
    }

    [TestCase("design/prices")]
    [TestCase("design/prices.csv")]
    public void A_text_file_goes_by_its_path_with_or_without_its_extension(string name)
    {
        var file = Content.Load<TextFile>(name)!;

        Assert.That((file.Name, file.Text), Is.EqualTo(("prices", "id,gold")));
    }

    [Test]
    public void What_is_missing_is_reported_once_by_loading_and_never_by_asking()
    {
        Write("<object />");

        Assert.That(Content.Has<Picture>("icons/gem"));
        Assert.That(Content.Has<Picture>("icons/ruby"), Is.False);
        Assert.That(Content.Has<Soldier>("it"), Is.False);
        Assert.That(Host.Reports, Is.Empty);

        // The second round must add no report. The three names fail differently: a missing
        // picture, a missing file, and a file that exists but lacks the component.
        for (var i = 0; i < 2; i++)
            Assert.That(new object?[] { Content.Load<Picture>("icons/ruby"), Content.Template("nothing"), Content.Load<Soldier>("it") }, Is.All.Null);
        ExpectReport("no picture 'icons/ruby'");
        ExpectReport("no file 'nothing'");
        ExpectReport("'it' has no Soldier");
    }

    [Test]
    public void Loading_again_makes_no_garbage_even_for_a_missing_name()
    {
        Write("<object><Soldier /></object>");

        // The value tuple is a struct, so it adds no garbage of its own.
        Assert.That(GarbageOf(() => _ = (Content.Load<Picture>("icons/gem"), Content.Load<SoundClip>("boom"), Content.Load<Soldier>("it"))), Is.Zero);
        ExpectReport("no sound 'boom'");
    }

    [Test]
    public void Forgetting_lets_go_of_what_nobody_holds_and_keeps_the_rest()
    {
        Write("<object><Soldier /></object>", ("unused", "<object />"));
        var held = Content.Load<Soldier>("it");
        var unused = Glimpse("unused");

        // Must come before the collection, as Content itself still refers to the template until
        // then. The later use of held keeps the other one reachable.
        Content.Forget();
        GC.Collect();

        Assert.That(unused.IsAlive, Is.False);
        Assert.That(Content.Load<Soldier>("it"), Is.SameAs(held));
        Assert.That(Content.Template("unused"), Is.Not.Null);
    }

    /// <summary>
    /// Kept out of line so that no local or register of the test still holds the template when the
    /// collector runs; inlined, it could stay alive and fail the test.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference Glimpse(string name) => new(Content.Template(name));
}
