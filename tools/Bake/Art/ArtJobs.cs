namespace Bake.Art;

static class ArtJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files) => files.Classes.Take(0).Select(_ => (Job)null!);
}
