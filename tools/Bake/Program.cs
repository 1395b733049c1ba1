using System.Diagnostics;
using Bake;

// Bakes the sources in content/ into the files in build/content/ that the game loads.
//   Bake [NAME ...]                   everything that changed; with names, only jobs whose names begin with one of them
//   Bake hurried                      the same, but leaves out what was never baked and can wait until the game runs
//   Bake aside                        the same as without a word, but stops when another program wants to bake; exit code 3 means: run it again
//   Bake pack FILE [FOLDER]           packs all that the game reads into one file; files in the folder replace baked ones
//   Bake recut-fonts FOLDER           cuts fonts in content/fonts again from the full ones in the folder, as fonts.txt says
//   Bake recut-instruments FULL.sf3   makes content/sound/instruments.sf3 again, from a full sound font
//   Bake rehearse music/NAME          reports how loud the parts are in each section of a tune, and wrong notes; writes no file
//   Bake icon FILE ...                paints the program's icon as .bmp, .ico, .icns or .png; the first two are kept in src/Desktop/Window
//   Bake translations                 lists texts that aren't translated into all languages; fails if there are any
//   Bake seal FOLDER                  signs a macOS program folder; any later change in the folder makes that invalid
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
            return 3;   // a new process must go on, because this tool itself may have been rebuilt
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

// Tells the scripts that all is baked: they needn't start this tool until a source is newer than the note.
void NoteAllBaked()
{
    var note = Path.Combine(Directory.CreateDirectory(Path.Combine(files.OnDisk(ContentFiles.Built)!, "../built")).FullName, "content");
    File.WriteAllText(note, "");
    File.SetLastWriteTimeUtc(note, began);
}

// If several jobs failed at once, only the first error is shown.
static Exception CauseOf(Exception error) => (error as AggregateException)?.Flatten().InnerExceptions[0] ?? error;

// Shows the progress only if baking takes a while.
void Tell(int percent)
{
    if (watch.Elapsed.TotalSeconds > 3)
        Console.WriteLine($"Content: {percent} %");
}
