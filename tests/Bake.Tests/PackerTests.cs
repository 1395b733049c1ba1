using Lampway;

namespace Bake.Tests;

public class PackerTests
{
    [Test]
    public void A_battle_fares_the_same_from_the_pack_as_from_the_projects_files()
    {
        var folder = Directory.CreateTempSubdirectory("lampway").FullName;
        try
        {
            var pack = Path.Combine(folder, PackedContent.FileName);
            Packer.Run(Startup.Files, pack, instead: null);
            var packed = new ContentFiles(new PackedContent(pack), typeof(Startup).Assembly);

            Assert.That(ReportsOfBattle(packed), Is.EqualTo(ReportsOfBattle(Startup.Files)));
            Assert.That(SoundClip.All(packed).Keys, Is.EquivalentTo(SoundClip.All(Startup.Files).Keys));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static List<string> ReportsOfBattle(ContentFiles files)
    {
        var host = new BlindHost();
        using var world = Startup.NewWorld(host, SettingsStore.InMemory(), seed: 1, files);
        Startup.StartBattle(world, map: 1);
        new Player(world).StepUntil(() => GameController.IsReady, atMost: 10);
        world.Draw(new DrawList());
        return host.Reports.ConvertAll(report => report.What);
    }
}
