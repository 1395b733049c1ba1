using System.Diagnostics;
using Bake;

// Turns what is authored in content/ into what the game loads, in build/content/.
//   Bake [NAME ...]   all that changed; with names, only the jobs whose names begin so
//   Bake hurried   the same, without what was never made and can wait until the game runs
//   Bake aside   all that changed, but makes way for whoever else bakes; it exits with 3 if it must begin anew
//   Bake pack FILE [FOLDER]   puts all that the game reads into one file; what lies in that folder stands in for what was built
//   Bake recut-fonts FOLDER   makes the fallback fonts in content/fonts anew from the full ones in that folder
//   Bake recut-instruments FULL.sf3   makes content/sound/instruments.sf3 anew from a full sound font
//   Bake rehearse music/NAME   tells who covers whom in each section of a tune, and makes nothing
//   Bake icon FILE ...   paints the program's icon as .bmp, .ico, .icns or .png; src/Desktop/Window keeps the first two
//   Bake translations   names the texts that some languages still lack, and fails if there are any
//   Bake seal FOLDER   signs a Mac's program folder, once all that belongs to it is there
var began = DateTime.UtcNow;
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

var pace = args is [var word] && Enum.TryParse<Pace>(word, ignoreCase: true, out var named) ? named : Pace.Steady;
string[] only = pace == Pace.Steady ? args : [];
using var turn = new Turn(files.OnDisk(ContentFiles.Built)!, isPatient: pace == Pace.Aside);
Oven.Result? result;
try
{
    while ((result = new Oven(files, turn, pace, Tell).Bake(stations, only)) == null)
    {
        if (pace == Pace.Aside)
            return 3;   // this tool itself may be new by now
        files = ContentFiles.OfProject();
    }
}
catch (Exception error) when (Disk.Refuses(CauseOf(error)))
{
    Console.Error.WriteLine($"{files.OnDisk(ContentFiles.Built)}: error: {CauseOf(error).Message}");
    return 1;
}
foreach (var mistake in result.Mistakes)
    Console.Error.WriteLine($"{files.OnDisk(mistake.File)}({mistake.Line}): error: {mistake.Mistake}");
if (result.Made.Count > 0)
    Console.WriteLine($"Content: {result.Made.Count} made, {result.Kept} unchanged, {watch.Elapsed.TotalSeconds:0.0} s");
if (pace != Pace.Hurried && only.Length == 0 && result.Mistakes.Count == 0)
    NoteAllBaked();
return result.Mistakes.Count == 0 ? 0 : 1;

// The scripts need not ask again before something is newer than this.
void NoteAllBaked()
{
    var note = Path.Combine(Directory.CreateDirectory(Path.Combine(files.OnDisk(ContentFiles.Built)!, "../built")).FullName, "content");
    File.WriteAllText(note, "");
    File.SetLastWriteTimeUtc(note, began);
}

// Of several jobs that failed at once, the first may speak for all.
static Exception CauseOf(Exception error) => (error as AggregateException)?.Flatten().InnerExceptions[0] ?? error;

// Only who has to wait wants to know.
void Tell(int percent)
{
    if (watch.Elapsed.TotalSeconds > 3)
        Console.WriteLine($"Content: {percent} %");
}
