namespace Lampway;

/// <summary>Files and folders on the player's disk. What fails is logged in one line and answered with false or nothing.</summary>
[Kept]
public static partial class GameUtils
{
    public static string FormatToForwardSlashPath(string path) => path.Replace('\\', '/');

    public static string FormatToSysFilePath(string path) => path.Replace('/', '\\');

    /// <summary>With its dot, in lower case.</summary>
    public static string GetFileExtension(string path) => Path.GetExtension(path).ToLower();

    /// <summary>At any depth, as all these listings.</summary>
    public static string[]? GetAllFilesInFolder(string? path) => GetSpecifyFilesInFolder(path, "*");

    /// <param name="extensions">In lower case, with their dots; null takes every file.</param>
    /// <param name="exclude">Takes the files that have none of them.</param>
    public static string[]? GetSpecifyFilesInFolder(string? path, string[]? extensions = null, bool exclude = false) =>
        GetAllFilesInFolder(path)?.Where(file => extensions == null || extensions.Contains(GetFileExtension(file)) != exclude).ToArray();

    public static string[]? GetSpecifyFilesInFolder(string? path, string pattern) => string.IsNullOrEmpty(path) ? null
        : Ask(() => Directory.GetFiles(path, pattern, SearchOption.AllDirectories), Failed(nameof(GetSpecifyFilesInFolder), path));

    public static string[]? GetAllDirsInFolder(string? path) => string.IsNullOrEmpty(path) ? null
        : Ask(() => Directory.GetDirectories(path, "*", SearchOption.AllDirectories), Failed(nameof(GetAllDirsInFolder), path));

    /// <summary>Makes the folder that is to hold the file.</summary>
    public static void CheckFileAndCreateDirWhenNeeded(string? filePath) => CheckDirAndCreateWhenNeeded(Path.GetDirectoryName(filePath));

    public static void CheckDirAndCreateWhenNeeded(string? folderPath)
    {
        if (!string.IsNullOrEmpty(folderPath))
            Do(() => Directory.CreateDirectory(folderPath), Failed(nameof(CheckDirAndCreateWhenNeeded), folderPath));
    }

    public static bool SafeWriteAllBytes(string? outFile, byte[] bytes) =>
        Write(outFile, file => File.WriteAllBytes(file, bytes), nameof(SafeWriteAllBytes));

    public static bool SafeWriteAllLines(string? outFile, IEnumerable<string> lines) =>
        Write(outFile, file => File.WriteAllLines(file, lines), nameof(SafeWriteAllLines));

    public static bool SafeWriteAllText(string? outFile, string text) =>
        Write(outFile, file => File.WriteAllText(file, text), nameof(SafeWriteAllText));

    public static byte[]? SafeReadAllBytes(string? inFile) => Read(inFile, File.ReadAllBytes, nameof(SafeReadAllBytes));

    public static string[]? SafeReadAllLines(string? inFile) => Read(inFile, File.ReadAllLines, nameof(SafeReadAllLines));

    public static string? SafeReadAllText(string? inFile) => Read(inFile, File.ReadAllText, nameof(SafeReadAllText));

    /// <summary>The target is replaced by the copy, never deleted beforehand: it might be the source.</summary>
    public static bool SafeCopyFile(string? from, string to) => File.Exists(from)
        && Do(() => File.Copy(from, MadeWritable(to), overwrite: true), $"SafeCopyFile failed! formFile = {from}, toFile = {to}, with err = ");

    /// <summary>One move replaces the target, so a failure loses neither file. A source that isn't there counts as moved.</summary>
    public static bool SafeRenameFile(string? source, string dest) => !string.IsNullOrEmpty(source)
        && (!File.Exists(source) || Do(() => File.Move(Unlocked(source), Unlocked(dest), overwrite: true), Failed(nameof(SafeRenameFile), source, "err:")));

    public static bool SafeDeleteFile(string? filePath) =>
        !File.Exists(filePath) || Do(() => File.Delete(Unlocked(filePath)), Failed(nameof(SafeDeleteFile), filePath, "err:"));

    public static bool SafeDeleteDir(string? folderPath) =>
        !Directory.Exists(folderPath) || Do(() => DeleteDirectory(folderPath), Failed(nameof(SafeDeleteDir), folderPath, "err:"));

    /// <summary>Leaves an empty folder there.</summary>
    public static bool SafeClearDir(string? folderPath) => string.IsNullOrEmpty(folderPath) || Do(() =>
    {
        if (Directory.Exists(folderPath))
            DeleteDirectory(folderPath);
        Directory.CreateDirectory(folderPath);
    }, Failed(nameof(SafeClearDir), folderPath));

    /// <summary>With all in it; of a link only the link. Unlike the others, it throws if it fails.</summary>
    public static void DeleteDirectory(string dirPath)
    {
        // With a separator at its end, a link's name would mean the folder behind it.
        var folder = new DirectoryInfo(Path.TrimEndingDirectorySeparator(Path.GetFullPath(dirPath)));
        if (folder.LinkTarget == null)
        {
            foreach (var file in folder.GetFiles())
                File.Delete(Unlocked(file.FullName));
            foreach (var below in folder.GetDirectories())
                DeleteDirectory(below.FullName);
        }
        folder.Delete();
    }

    static bool Write(string? file, Action<string> write, string operation) =>
        !string.IsNullOrEmpty(file) && Do(() => write(MadeWritable(file)), Failed(operation, file));

    static T? Read<T>(string? file, Func<string, T> read, string operation) where T : class =>
        File.Exists(file) ? Ask(() => read(Unlocked(file)), Failed(operation, file)) : null;

    static string MadeWritable(string file)
    {
        new FileInfo(file).Directory?.Create();
        return Unlocked(file);
    }

    /// <summary>Takes a write protection off the file, but not off one that it only links to.</summary>
    static string Unlocked(string file)
    {
        if (new FileInfo(file) is { Exists: true, LinkTarget: null } found)
            found.Attributes = FileAttributes.Normal;
        return file;
    }

    static string Failed(string operation, string path, string beforeReason = "err =") => $"{operation} failed! path = {path} with {beforeReason} ";

    static T? Ask<T>(Func<T> question, string failure) where T : class
    {
        T? answer = null;
        Do(() => answer = question(), failure);
        return answer;
    }

    /// <param name="failure">The log line, up to its reason.</param>
    static bool Do(Action work, string failure)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error)
        {
            Log.Error(failure + error.Message);
            return false;
        }
    }
}
