namespace Bake.Art;

/// <summary>Lists the jobs that bake all pictures except those of figures.</summary>
static class ArtJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files) =>
        [.. MapJobs.Plan(files), .. Painting.Plan(files), .. PictureLists.Plan(files), .. Towers.Plan(files)];
}
