using Bake.Art;

namespace Bake.Tests;

public class SourceTests : ArtTest
{
    [TestCase(Parts, "\"$leaf\"/>", "\"$leaf\">", 3, "path")]
    [TestCase(Parts, "$leaf", "$leef+", 3, "no colour 'leef+'")]
    [TestCase(Parts, "L0,-20", "L0", 4, "is no path")]
    [TestCase(Parts, "<circle", "<text", 2, "<text> is not drawn")]
    [TestCase(Parts, "class=\"glow\"", "class=\"glwo\"", 4, "no class 'glwo'")]
    [TestCase(Parts, "data-shadow", "data-shadw", 3, "did you mean 'data-shadow'")]
    [TestCase(Parts, "r=\"20\"", "r=\"20\" transform=\"skewX(3)\"", 2, "skewX")]
    [TestCase(Parts, "id=\"tuft\"", "id=\"ball\"", 4, "already")]
    [TestCase(List, ": ball", ": bell", 1, "did you mean 'ball'")]
    [TestCase(List, "ball :", "ball clot=leaf :", 1, "did you mean 'cloth='")]
    [TestCase(List, "ball : ball", "ball stretch : ball 90,0", 1, "must surround the point 0,0")]
    [TestCase(List, "ball :", "ball scale=25 :", 1, "too large")]
    [TestCase(Towers, "mage-1", "archer-1", 2, "two lines begin with 'archer-1'")]
    [TestCase(Towers, "0,-30,.5", "7", 1, "is no piece")]
    [TestCase(Biomes, " earth++", "", 3, "4 tones")]
    [TestCase(Biomes, "cover tuft", "", 1, "needs a line 'cover'")]
    [TestCase(Towers, "ball 0,-30,.5", "@nobody", 1, "no figure 'nobody'")]
    [TestCase(Biomes, "biome meadow", "biome meadow like heath", 1, "no earlier biome 'heath'")]
    [TestCase(Biomes, "crags tree", "crags tree\nfloor tils", 10, "did you mean 'tiles'")]
    [TestCase(Map, "spot 2,-1", "layout nowhere", 6, "no map 'nowhere'")]
    [TestCase(Map, "meadow", "medow", 1, "no biome 'medow'")]
    [TestCase(Map, "forest", "forrest", 5, "did you mean 'forest'")]
    [TestCase(Map, "-5,2 5,2", "5,2 5,2", 3, "at least 2 points")]
    [TestCase(Parts, " 0,20 $dusk", " 0,20", 5, "data-fade is two points")]
    [TestCase(View, "put ball 50,0", "put ball 50", 5, "is no place")]
    [TestCase(View, "put ball 50,0", "row ball,bell 9 1,2 0,0 90,0", 5, "no part 'bell'")]
    public void A_mistake_names_its_file_and_line(string path, string before, string after, int line, string says)
    {
        var files = Edited(path, before, after);

        var mistake = Assert.Throws<ContentException>(() => BakeAll(files))!;

        Assert.That(mistake.Message, Does.StartWith($"{path}({line}): ").And.Contain(says));
    }

    [Test]
    public void Lines_of_an_svg_inside_another_file_count_from_that_file()
    {
        var mistake = Assert.Throws<ContentException>(() => PartLibrary.Of(Files).With("<svg>\n<g id='hat'/>\n</svg>", "elf.figure", firstLine: 10))!;

        Assert.That((mistake.File, mistake.Line), Is.EqualTo(("elf.figure", 11)));
    }

    /// <summary>The first case changes a figure. The second changes a colour that only one of two equal props uses, because the other sets its own.</summary>
    [TestCase("art/figures/gull.unit", "head ball", "head tuft")]
    [TestCase(Palette.File, "#A3C762", "#A3C763")]
    public void A_map_is_due_again_when_a_figure_or_a_prop_on_it_changes(string path, string before, string after)
    {
        var files = Files.With(
            ("art/rigs/pole.rig", "bone head - 0 -100\norder head\nanim idle 1\n  head.x 0:50"),
            ("art/figures/gull.unit", "rig pole\nhead ball"),
            (Parts, Files.Read(Parts)!.Replace("</svg>", "<g id=\"flag\"><circle r=\"9\" fill=\"$silk\"/></g></svg>")),
            (Palette.File, Files.Read(Palette.File) + " silk=#A3C762"),
            (Map, Files.Read(Map) + "\nfigure gull 1,1\nprop silk=#FFFFFF flag 2,0\nprop flag 3,1"));
        var changed = files.With((path, files.Read(path)!.Replace(before, after)));

        Assert.That(RecipeOf(changed), Is.Not.EqualTo(RecipeOf(files)));

        static string RecipeOf(ContentFiles files) => ArtJobs.Plan(files).Single(job => job.Name == "maps/test").Recipe;
    }

    [TestCase(Parts, "r=\"20\"", "r=\"21\"", "maps/test paintings/test pictures/test towers/archer towers/mage")]
    [TestCase(Parts, "data-shadow=\"90\"", "data-shadow=\"80\"", "maps/test")]
    [TestCase(Parts, "<svg>", "<svg data-line=\"2\">", "maps/test paintings/test pictures/test towers/archer towers/mage")]
    [TestCase(Parts, "<svg>", "<svg>\n<g id=\"new\"><circle r=\"1\" fill=\"$ink\"/></g>", "")]
    [TestCase(Palette.File, "#2F6FC4", "#2F6FC5", "maps/test paintings/test pictures/test towers/archer")]
    [TestCase(Palette.File, "#0000FF", "#0000FE", "paintings/test")]
    [TestCase(Palette.File, "#A58059", "#A58050", "maps/test")]
    [TestCase(Towers, "0,-30", "0,-31", "towers/archer")]
    [TestCase(Map, "spot 2,-1", "spot 2,-1.1", "maps/test")]
    public void A_change_makes_just_the_jobs_that_use_it_due(string path, string before, string after, string due)
    {
        var recipes = ArtJobs.Plan(Files).ToDictionary(job => job.Name, job => job.Recipe);

        var changed = ArtJobs.Plan(Edited(path, before, after)).Where(job => job.Recipe != recipes[job.Name]);

        Assert.That(string.Join(' ', changed.Select(job => job.Name).Order()), Is.EqualTo(due));
    }
}
