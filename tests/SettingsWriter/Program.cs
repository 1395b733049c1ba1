// Counts up in the settings of the given folder and prints each number that Save confirmed, until a test kills it.

const int Repeats = 5000;   // makes the file long enough to be cut in the middle

// If the test itself dies, nobody is left to kill this.
_ = Task.Run(() =>
{
    Console.In.ReadToEnd();
    Environment.Exit(0);
});

// Whoever was killed before has let go of it.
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
