using System.Diagnostics;
using Bake;

// Turns what is authored in content/ into what the game loads, in build/content/.
//   Bake [NAME ...]   all that changed; with names, only the jobs whose names begin so
var watch = Stopwatch.StartNew();
var files = ContentFiles.OfProject();
Station[] stations =
[
    new("art", Bake.Art.ArtJobs.Plan, Code: ["Art"]),
    new("figures", Bake.Figures.FigureJobs.Plan, Code: ["Art", "Figures"]),
    new("sound", Bake.Sound.SoundJobs.Plan, Code: ["Sound"]),
    new("fonts", Bake.Fonts.FontJobs.Plan, Code: ["Fonts"]),
];

var result = new Oven(files).Bake(stations, only: args);
foreach (var mistake in result.Mistakes)
    Console.Error.WriteLine($"{files.OnDisk(mistake.File)}({mistake.Line}): error: {mistake.Mistake}");
if (result.Made.Count > 0)
    Console.WriteLine($"Content: {result.Made.Count} made, {result.Kept} unchanged, {watch.Elapsed.TotalSeconds:0.0} s");
return result.Mistakes.Count == 0 ? 0 : 1;
