namespace Bake.Tests;

public class OvenTests
{
    string _folder = null!;

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("oven").FullName;

    [TearDown]
    public void DeleteFolder() => Directory.Delete(_folder, recursive: true);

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

        var result = new Oven(new ContentFiles(_folder, _folder), told.Add).Bake([new Station("test", _ => jobs, Code: [])]);

        Assert.That(result.Made, Has.Count.EqualTo(9));
        Assert.That(told, Is.Ordered.And.Unique);
        Assert.That(told, Has.Count.EqualTo(9).And.Some.EqualTo(100));
    }

    Oven.Result Bake(params (string Name, string Recipe)[] jobs) =>
        new Oven(new ContentFiles(_folder, _folder)).Bake([new Station("test", _ => jobs.Select(job => new Job(job.Name, job.Recipe, output =>
        {
            output.Write(job.Name, job.Recipe);
            if (job.Recipe == "wrong")
                throw new ContentException($"art/{job.Name}.txt", 3, "that is wrong");
        })), Code: [])]);
}
