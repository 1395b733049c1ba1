using System.Diagnostics;
using Bake;

// Turns what is authored in content/ into what the game loads, in build/content/.
//   Bake [NAME ...]   all that changed; with names, only the jobs whose names begin so
//   Bake pack FILE [FOLDER]   puts all that the game reads into one file; what lies in that folder stands in for what was built
//   Bake recut-fonts FOLDER   makes the fallback fonts in content/fonts anew from the full ones in that folder
//   Bake recut-instruments FULL.sf3   makes content/sound/instruments.sf3 anew from a full sound font
//   Bake rehearse music/NAME   tells who covers whom in each section of a tune, and makes nothing
//   Bake icon FILE ...   paints the program's icon as .bmp, .ico, .icns or .png; src/Desktop/Window keeps the first two
//   Bake translations   names the texts that some languages still lack, and fails if there are any
//   Bake seal FOLDER   signs a Mac's program folder, once all that belongs to it is there
var watch = Stopwatch.StartNew();
var files = ContentFiles.OfProject();
if (args is [Bake.Fonts.FontSources.Command, .. var folder])
    return Bake.Fonts.FontSources.Recut(files, folder.FirstOrDefault("."));
if (args is ["pack", var pack, .. var instead])
    return Packer.Run(files, pack, instead.FirstOrDefault());
if (args is ["recut-instruments", var fullFont])
    return Bake.Sound.InstrumentCutter.Run(fullFont, files);
if (args is [Bake.Icon.ProgramIcon.Command, .. var icons])
    return Bake.Icon.ProgramIcon.Write(files, icons);
if (args is [Bake.Seal.BundleSeal.Command, var bundle])
    return Bake.Seal.BundleSeal.Run(bundle);
if (args is [Translations.Command])
    return Translations.Check(files);
if (args is ["rehearse", var tune])
    return Bake.Sound.Rehearsal.Run(files, tune);

Station[] stations =
[
    new("art", Bake.Art.ArtJobs.Plan, Code: ["Art"]),
    new("figures", Bake.Figures.FigureJobs.Plan, Code: ["Art", "Figures"]),
    new("cast", Bake.Figures.CastPictures.Plan, Code: ["Art", "Figures"]),
    new("sound", Bake.Sound.SoundJobs.Plan, Code: ["Sound"]),
    new("fonts", Bake.Fonts.FontJobs.Plan, Code: ["Fonts"]),
];

var result = new Oven(files, Tell).Bake(stations, only: args);
foreach (var mistake in result.Mistakes)
    Console.Error.WriteLine($"{files.OnDisk(mistake.File)}({mistake.Line}): error: {mistake.Mistake}");
if (result.Made.Count > 0)
    Console.WriteLine($"Content: {result.Made.Count} made, {result.Kept} unchanged, {watch.Elapsed.TotalSeconds:0.0} s");
return result.Mistakes.Count == 0 ? 0 : 1;

// Only who has to wait wants to know.
void Tell(int percent)
{
    if (watch.Elapsed.TotalSeconds > 3)
        Console.WriteLine($"Content: {percent} %");
}
