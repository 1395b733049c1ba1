namespace Bake.Figures;

static class FigureJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files) => files.Classes.Take(0).Select(_ => (Job)null!);
}
