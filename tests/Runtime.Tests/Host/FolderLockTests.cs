/*
 * Checks that a folder can be held by one taker at a time: a second Take gives null until the
 * first lock is disposed of. The tests work in a temporary folder, which is removed after each of
 * them.
 */
namespace Runtime.Tests;

public class FolderLockTests
{
    readonly string _folder = Directory.CreateTempSubdirectory("lock").FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void A_folder_belongs_to_one_game_at_a_time()
    {
        var folder = Path.Combine(_folder, "made for it");
        using (var first = FolderLock.Take(folder))
            Assert.That((first != null, FolderLock.Take(folder)), Is.EqualTo((true, (FolderLock?)null)));

        using var next = FolderLock.Take(folder);
        Assert.That(next, Is.Not.Null);
    }

    [Test, Platform(Exclude = "Win", Reason = "No folder can be removed there while a file in it is open")]
    public void A_folder_that_is_removed_in_play_still_belongs_to_that_game()
    {
        var folder = Path.Combine(_folder, "removed");
        using (FolderLock.Take(folder))
        {
            Directory.Delete(folder, recursive: true);
            // Tried twice, as a failed attempt must neither loosen the lock nor make the folder
            // again.
            for (var start = 0; start < 2; start++)
                Assert.That((FolderLock.Take(folder), Directory.Exists(folder)), Is.EqualTo(((FolderLock?)null, false)));
        }

        // Once the lock is given up, no file of it may be left beside the removed folder.
        Assert.That(Directory.GetFiles(_folder), Is.Empty);
    }

    [Test]
    public void Where_nothing_can_be_locked_nobody_is_kept_out()
    {
        var file = Path.Combine(_folder, "file");
        File.WriteAllText(file, "");
        // A folder cannot be made below a file. Take then still gives a lock instead of null, so
        // the game can start.
        var folder = Path.Combine(file, "none can be made there");
        using var first = FolderLock.Take(folder);
        using var second = FolderLock.Take(folder);
        Assert.That(second, Is.Not.Null);
    }
}
