using System.Collections.Concurrent;

namespace Bake.Tests;

public class OvenTests
{
    string _parent = null!, _folder = null!;

    [SetUp]
    public void MakeFolder()
    {
        _parent = Directory.CreateTempSubdirectory("oven").FullName;
        _folder = Path.Combine(_parent, "content");
    }

    [TearDown]
    public void DeleteFolder() => Directory.Delete(_parent, recursive: true);

    [Test]
    public void Only_what_changed_or_is_gone_is_made_again_and_what_nobody_makes_is_cleared_away()
    {
        Bake(("same", "1"), ("changed", "1"), ("deleted", "1"), ("dropped", "1"));
        File.Delete(Path.Combine(_folder, "deleted"));

        var result = Bake(("same", "1"), ("changed", "2"), ("deleted", "1"));

        Assert.That(result.Made, Is.EquivalentTo(["test/changed", "test/deleted"]));
        Assert.That(File.ReadAllText(Path.Combine(_folder, "changed")), Is.EqualTo("2"));
        Assert.That(Path.Combine(_folder, "dropped"), Does.Not.Exist);
    }

    [Test]
    public void Several_at_once_with_nothing_to_make_do_not_disturb_each_other()
    {
        Bake(("a", "1"));
        Parallel.For(0, 200, _ => Assert.That(Bake(("a", "1")).Made, Is.Empty));
    }

    [Test]
    public void Of_several_at_once_each_finds_all_made_and_no_job_is_done_twice()
    {
        var names = Enumerable.Range(0, 20).Select(i => $"{i}").ToList();
        var made = new ConcurrentBag<string>();
        Parallel.For(0, 4, _ =>
        {
            Bake([.. names.Select(name => (name, "1"))]).Made.ForEach(made.Add);
            Assert.That(names.Select(name => Path.Combine(_folder, name)), Has.All.Exist);
        });
        Assert.That(made, Has.Count.EqualTo(20).And.Unique);
    }

    [Test]
    public void A_job_with_a_mistake_stops_no_other_and_is_not_taken_for_done_when_its_old_recipe_returns()
    {
        Bake(("a", "1"));

        var failed = Bake(("a", "wrong"), ("b", "1"));
        var mended = Bake(("a", "1"), ("b", "1"));

        Assert.That(failed.Mistakes.Single().Message, Is.EqualTo("art/a.txt(3): that is wrong"));
        Assert.That(mended.Made, Is.EqualTo(["test/a"]));
    }

    [Test]
    public void Whoever_waits_is_told_how_far_all_is_by_the_effort_that_is_done()
    {
        var told = new List<int>();
        var jobs = Enumerable.Range(0, 8).Select(i => new Job($"large{i}", "", _ => { }, Effort: 10, IsLarge: true)).Append(new Job("small", "", _ => { }, Effort: 20));

        var result = BakeOnce(_ => jobs, tell: told.Add)!;

        Assert.That(result.Made, Has.Count.EqualTo(9));
        Assert.That(told, Is.Ordered.And.Unique);
        Assert.That(told, Has.Count.EqualTo(9).And.Some.EqualTo(100));
    }

    [Test]
    public void In_a_hurry_only_what_can_wait_and_was_never_made_is_left()
    {
        Assert.That(Bake("1", Pace.Hurried), Is.EqualTo(["test/now"]));
        Assert.That(Bake("1", Pace.Steady), Is.EqualTo(["test/later"]));
        Assert.That(Bake("wrong", Pace.Hurried), Is.Empty);
        Assert.That(Bake("2", Pace.Hurried), Is.EquivalentTo(["test/now", "test/later"]));

        List<string> Bake(string recipe, Pace pace) => BakeOnce(_ => [JobOf("now", recipe), JobOf("later", recipe) with { CanWait = true }], pace)!.Made;
    }

    [Test]
    public void An_older_plan_is_given_up_if_somebody_has_baked_since()
    {
        Bake(("a", "1"));

        var older = BakeOnce(_ =>
        {
            Bake(("a", "3"));
            return [JobOf("a", "2")];
        });

        Assert.That(older, Is.Null);
        Assert.That(File.ReadAllText(Path.Combine(_folder, "a")), Is.EqualTo("3"));
    }

    [Test]
    public void Who_bakes_aside_makes_way_after_his_job()
    {
        var other = Task.CompletedTask;
        var first = new Job("first", "", _ =>
        {
            other = Task.Factory.StartNew(() => Bake(("first", ""), ("urgent", "")), TaskCreationOptions.LongRunning);
            using var turn = new Turn(_folder);
            Assert.That(SpinWait.SpinUntil(() => turn.IsWanted, Hung.After));
        }, IsLarge: true);
        var others = Enumerable.Range(0, 100).Select(i => new Job($"{i}", "", _ => Thread.Sleep(100), IsLarge: true));

        Assert.That(BakeOnce(_ => others.Prepend(first), Pace.Aside), Is.Null);
        Assert.That(other.Wait(Hung.After));
        Assert.That(Path.Combine(_folder, "urgent"), Does.Exist);
    }

    Oven.Result Bake(params (string Name, string Recipe)[] jobs)
    {
        using var turn = new Turn(_folder);
        while (true)
        {
            if (BakeOnce(_ => jobs.Select(job => JobOf(job.Name, job.Recipe)), turn: turn) is { } result)
                return result;
        }
    }

    Oven.Result? BakeOnce(Func<ContentFiles, IEnumerable<Job>> plan, Pace pace = Pace.Steady, Action<int>? tell = null, Turn? turn = null)
    {
        using var own = turn == null ? new Turn(_folder, isPatient: pace == Pace.Aside) : null;
        return new Oven(new ContentFiles(_folder, _folder), turn ?? own!, pace, tell).Bake([new Station("test", plan, Code: [])]);
    }

    static Job JobOf(string name, string recipe) => new(name, recipe, output =>
    {
        output.Write(name, recipe);
        if (recipe == "wrong")
            throw new ContentException($"art/{name}.txt", 3, "that is wrong");
    });
}
