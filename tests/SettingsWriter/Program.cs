// Counts up in the settings of the given folder, and prints each number once it is saved, until a test kills this program.

const int Repeats = 5000;   // makes the file so long that a kill can cut it in the middle

// Ends this program if the test dies, because otherwise nobody would kill it.
_ = Task.Run(() =>
{
    Console.In.ReadToEnd();
    Environment.Exit(0);
});

// A test may have killed the last run of this program, but the folder is free again: the system releases a killed program's lock.
using var folderLock = FolderLock.Take(args[0]);
if (folderLock == null)
    return 1;

var settings = SettingsStore.Open(args[0], new BlindHost());
for (var number = settings.Get("number", 0) + 1; ; number++)
{
    settings.Set("number", number);
    settings.Set("echo", string.Join(' ', Enumerable.Repeat(number, Repeats)));
    if (!settings.Save())
        return 1;
    Console.WriteLine(number);
}
