/*
 * Tests the file helpers of GameUtils on real files in the temporary folder. They don't throw but
 * answer with false or null, and a failure leaves a line in the log, which ExpectReport looks for.
 * The tests also hold them to rules that File and Directory alone don't give: protected targets
 * are replaced, links are removed without touching what they lead to, and a missing file is no
 * error.
 */
namespace Lampway.Tests;

public class FileTests : DiskTest
{
    [Test]
    public void Writing_makes_the_folders_and_replaces_a_protected_file()
    {
        Put("locked", readOnly: true);

        Assert.That(GameUtils.SafeWriteAllBytes(At("new/deep/bytes"), [1, 2]));
        Assert.That(GameUtils.SafeWriteAllLines(At("locked"), ["ä", "b"]));

        Assert.That(GameUtils.SafeReadAllBytes(At("new/deep/bytes")), Is.EqualTo(new byte[] { 1, 2 }));
        Assert.That(new FileInfo(At("locked")).IsReadOnly, Is.False);
        Assert.That(GameUtils.SafeReadAllLines(At("locked")), Is.EqualTo(["ä", "b"]));
    }

    /// <summary>
    /// Deleting what isn't there succeeds, as the goal is reached. Renaming a missing file also
    /// counts as done and leaves the target alone, but without a name it is false.
    /// </summary>
    [TestCase(null, false)]
    [TestCase("", false)]
    [TestCase("missing", true)]
    public void What_is_not_there_is_answered_without_a_word(string? name, bool isRenamed)
    {
        // An empty name must stay empty: At("") is the test's folder itself, which SafeDeleteDir
        // would then delete.
        var path = string.IsNullOrEmpty(name) ? name : At(name);
        var other = Put("other");

        Assert.That(GameUtils.SafeReadAllText(path), Is.Null);
        Assert.That(GameUtils.SafeCopyFile(path, other), Is.False);
        Assert.That(GameUtils.SafeRenameFile(path, other), Is.EqualTo(isRenamed));
        Assert.That(GameUtils.SafeDeleteFile(path));
        Assert.That(GameUtils.SafeDeleteDir(path));

        Assert.That(File.ReadAllText(other), Is.EqualTo("old"));
        Assert.That(Host.Reports, Is.Empty);
    }

    [Test]
    public void A_failure_is_answered_after_one_line_in_the_log()
    {
        var file = Put("file");
        // Nothing can lie below a file, so each operation on this path fails on any system.
        var below = Path.Combine(file, "below");

        // Both calls must return false. The second one runs only because the first did.
        Assert.That(GameUtils.SafeWriteAllText(below, "") || GameUtils.SafeClearDir(below), Is.False);
        Assert.That(GameUtils.SafeRenameFile(file, below) || GameUtils.SafeCopyFile(file, below), Is.False);
        Assert.That(GameUtils.GetAllFilesInFolder(below), Is.Null);

        ExpectReport($"SafeWriteAllText failed! path = {below} with err = ");
        ExpectReport($"SafeClearDir failed! path = {below} with err = ");
        ExpectReport($"SafeRenameFile failed! path = {file} with err: ");
        ExpectReport($"SafeCopyFile failed! formFile = {file}, toFile = {below}, with err = ");
        ExpectReport("GetSpecifyFilesInFolder failed!");
    }

    [Test]
    public void Copying_and_renaming_replace_a_protected_target()
    {
        // The copy leaves the source in place for the rename that follows. At the end just the two
        // targets exist, both with the new text.
        Assert.That(GameUtils.SafeCopyFile(Put("source", "new"), Put("copy", readOnly: true)));
        Assert.That(GameUtils.SafeRenameFile(At("source"), Put("renamed", readOnly: true)));

        Assert.That(Directory.GetFiles(At("")).Select(file => (file, File.ReadAllText(file))), Is.EquivalentTo([(At("copy"), "new"), (At("renamed"), "new")]));
    }

    /// <summary>
    /// Deleting the target first would destroy the source here. Only the copy is expected to report
    /// a failure.
    /// </summary>
    [Test]
    public void A_file_renamed_or_copied_onto_itself_is_not_lost()
    {
        var file = Put("save");

        GameUtils.SafeRenameFile(file, file);
        GameUtils.SafeCopyFile(file, file);

        Assert.That(File.ReadAllText(file), Is.EqualTo("old"));
        ExpectReport("SafeCopyFile failed!");
    }

    [Test]
    public void Clearing_leaves_an_empty_folder_and_all_that_its_links_lead_to()
    {
        var kept = Put("outside/kept", readOnly: true);
        Put("cache/deep/locked", readOnly: true);
        Directory.CreateSymbolicLink(At("cache/deep/folder"), At("outside"));
        File.CreateSymbolicLink(At("cache/file"), kept);
        // A link that leads nowhere has to go as well, although a check whether its target exists
        // would say no.
        File.CreateSymbolicLink(At("cache/broken"), At("nowhere"));
        Directory.CreateSymbolicLink(At("link"), At("outside"));

        Assert.That(GameUtils.SafeClearDir(At("cache")));
        // With a slash at the end a path can mean the folder behind the link. Still only the link
        // may go.
        Assert.That(GameUtils.SafeDeleteDir(At("link/")));

        Assert.That(Directory.GetFileSystemEntries(At(""), "*", SearchOption.AllDirectories), Is.EquivalentTo([At("cache"), At("outside"), kept]));
        // Clearing removes protection from files it deletes, but must not do so through a link.
        Assert.That(new FileInfo(kept).IsReadOnly);
    }

    /// <summary>
    /// With exclude the choice is turned round, and a file without an extension then belongs to the
    /// result.
    /// </summary>
    [TestCase(false, "a.png", "deep/b.PNG")]
    [TestCase(true, "deep/c.txt", "bare")]
    public void Files_are_listed_by_extension_in_any_case_and_at_any_depth(bool exclude, params string[] listed)
    {
        Array.ForEach(["a.png", "deep/b.PNG", "deep/c.txt", "bare"], name => Put(name));

        Assert.That(GameUtils.GetSpecifyFilesInFolder(At(""), [".png"], exclude), Is.EquivalentTo(listed.Select(At)));
    }
}
