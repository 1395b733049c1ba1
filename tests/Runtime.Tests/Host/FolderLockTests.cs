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

    [Test]
    public void Where_nothing_can_be_locked_nobody_is_kept_out()
    {
        var file = Path.Combine(_folder, "file");
        File.WriteAllText(file, "");
        using var first = FolderLock.Take(file);
        using var second = FolderLock.Take(file);
        Assert.That(second, Is.Not.Null);
    }
}
