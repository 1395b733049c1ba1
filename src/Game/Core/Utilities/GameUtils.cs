namespace Lampway;

/// <summary>Handles files and folders on the player's disk. Most methods return false or null if they fail.</summary>
[Kept]
public static partial class GameUtils
{
    public static string FormatToForwardSlashPath(string path) => path.Replace('\\', '/');

    public static string FormatToSysFilePath(string path) => path.Replace('/', '\\');

    /// <summary>The extension with its dot, in lower case.</summary>
    public static string GetFileExtension(string path) => Path.GetExtension(path).ToLower();

    /// <summary>All files in a folder and in those below it; null if they can't be listed.</summary>
    public static string[]? GetAllFilesInFolder(string? path) => GetSpecifyFilesInFolder(path, "*");

    /// <summary>The files with certain extensions in a folder and in those below it; null if they can't be listed.</summary>
    /// <param name="extensions">In lower case, with their dots. Null means all files.</param>
    /// <param name="exclude">If true, returns the files with other extensions instead.</param>
    public static string[]? GetSpecifyFilesInFolder(string? path, string[]? extensions = null, bool exclude = false) =>
        GetAllFilesInFolder(path)?.Where(file => extensions == null || extensions.Contains(GetFileExtension(file)) != exclude).ToArray();

    public static string[]? GetSpecifyFilesInFolder(string? path, string pattern) => string.IsNullOrEmpty(path) ? null
        : Ask(() => Directory.GetFiles(path, pattern, SearchOption.AllDirectories), Failed(nameof(GetSpecifyFilesInFolder), path));

    public static string[]? GetAllDirsInFolder(string? path) => string.IsNullOrEmpty(path) ? null
        : Ask(() => Directory.GetDirectories(path, "*", SearchOption.AllDirectories), Failed(nameof(GetAllDirsInFolder), path));

    /// <summary>Makes the folder for a file if it is missing.</summary>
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

    /// <summary>Copies a file over the target. Never deletes the target first, because it might be the source.</summary>
    public static bool SafeCopyFile(string? from, string to) => File.Exists(from)
        && Do(() => File.Copy(from, MadeWritable(to), overwrite: true), $"SafeCopyFile failed! formFile = {from}, toFile = {to}, with err = ");

    /// <summary>Moves a file over the target: on the same disk in one step, so a failure loses neither. True if the source doesn't exist.</summary>
    public static bool SafeRenameFile(string? source, string dest) => !string.IsNullOrEmpty(source)
        && (!File.Exists(source) || Do(() => File.Move(Unlocked(source), Unlocked(dest), overwrite: true), Failed(nameof(SafeRenameFile), source, "err:")));

    public static bool SafeDeleteFile(string? filePath) =>
        !File.Exists(filePath) || Do(() => File.Delete(Unlocked(filePath)), Failed(nameof(SafeDeleteFile), filePath, "err:"));

    public static bool SafeDeleteDir(string? folderPath) =>
        !Directory.Exists(folderPath) || Do(() => DeleteDirectory(folderPath), Failed(nameof(SafeDeleteDir), folderPath, "err:"));

    /// <summary>Replaces a folder by an empty one, or makes it if it is missing.</summary>
    public static bool SafeClearDir(string? folderPath) => string.IsNullOrEmpty(folderPath) || Do(() =>
    {
        if (Directory.Exists(folderPath))
            DeleteDirectory(folderPath);
        Directory.CreateDirectory(folderPath);
    }, Failed(nameof(SafeClearDir), folderPath));

    /// <summary>Deletes a folder with everything in it. If the folder is a link, deletes only the link. Throws if it fails.</summary>
    public static void DeleteDirectory(string dirPath)
    {
        // With a separator at its end, the path of a link would mean the folder to which it leads.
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

    /// <summary>Removes a file's write protection, and returns its path. If the file is only a link, its target stays protected.</summary>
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

    /// <param name="failure">The beginning of the log line. The reason follows.</param>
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
