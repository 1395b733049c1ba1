using Bake.Art;

namespace Bake.Tests;

/// <summary>Base of tests that bake pictures. Has a few tiny sources, and a folder to bake them into.</summary>
public abstract class ArtTest
{
    protected const string Parts = "art/parts/test.svg", List = "art/pictures/test.txt", Towers = "art/towers.txt";
    protected const string Biomes = "art/biomes/test.txt", Map = "art/maps/test.map", View = "art/paintings/test.txt";

    static readonly (string Path, string Text)[] Sources =
    [
        (Palette.File, "ink=#241633 cloth=#2F6FC4 leaf=#5C9A4B earth=#A58059 dusk=#0000FF"),
        (Parts, """
            <svg>
            <g id="ball"><circle r="20" fill="$cloth"/></g>
            <g id="tree" data-shadow="90"><path d="M-9,0 V-40 H-40 V-150 H40 V-40 H9 V0Z" fill="$leaf"/></g>
            <g id="tuft" data-stands="false"><path class="glow" d="M-9,0 L0,-20 L9,0Z" fill="#A3C762"/></g>
            <g id="sky"><rect class="glow" x="-50" y="-50" width="100" height="100" fill="#FF0000" data-fade="0,-20 0,20 $dusk"/></g>
            <g id="barn"><rect x="-40" y="-150" width="80" height="150" fill="$earth"/></g>
            </svg>
            """),
        (List, "ball : ball"),
        (Towers, "archer-1 : ball | ball 0,-30,.5\nmage-1 cloth=#7A4FC0 : ball"),
        (View, """
            sheet 200 100
            light #FF00FF #00000000
            put sky -50,0
            put sky dusk=#00FF00 50,0
            put ball 50,0
            """),
        (Biomes, """
            biome meadow
            ground #408040 #509050 #60A060 #70B070
            road earth- earth earth+ earth++
            water #204080 #305090 #4060A0 #FFFFFF
            trees tree
            shrubs tree
            cover tuft
            litter tuft
            crags tree
            """),
        (Map, """
            biome meadow
            size 8 6
            road 1 -5,2 5,2
            water -3,-1 -1,-1 -1,-2.5 -3,-2.5
            forest 1 -4,-3 4,-3 4,3 -4,3
            spot 2,-1
            prop ball 3,0
            """),
    ];

    protected string Folder { get; private set; } = "";

    [SetUp]
    public void MakeFolder() => Folder = Directory.CreateTempSubdirectory().FullName;

    [TearDown]
    public void RemoveFolder() => Directory.Delete(Folder, recursive: true);

    protected ContentFiles Files => new ContentFiles(Folder, Folder).With(Sources);

    protected ContentFiles Edited(string path, string before, string after)
    {
        Assert.That(Files.Read(path), Does.Contain(before));
        return Files.With((path, Files.Read(path)!.Replace(before, after)));
    }

    protected void BakeAll(ContentFiles files)
    {
        foreach (var job in ArtJobs.Plan(files))
            job.Make(new Output(Folder));
    }
}
