namespace Bake.Sound;

static class SoundJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files) => files.Classes.Take(0).Select(_ => (Job)null!);
}
