namespace Bake.Art;

/// <summary>Every picture that is no figure.</summary>
static class ArtJobs
{
    public static IEnumerable<Job> Plan(ContentFiles files) =>
        [.. MapJobs.Plan(files), .. Painting.Plan(files), .. PictureLists.Plan(files), .. Towers.Plan(files)];
}
