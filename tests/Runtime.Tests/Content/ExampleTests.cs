using System.Text.RegularExpressions;

namespace Runtime.Tests.Templates;

/// <summary>The worked examples, read from docs/runtime.md itself, with stand-ins for the classes, parts and art that they name.</summary>
public partial class ExampleTests : TemplateTest
{
    protected override ContentFiles Files => base.Files.With(
    [
        .. Examples(),
        ("art/rigs/biped.rig", "bone root - 0 0"),
        ("art/figures/hobgoblin.unit", "rig biped"),
        ("built/pictures/maps.page", "maps.png 8 8\nmaps/forest_1 0 0 8 8 1 4 4"),
        ("built/sound/music/forest.card", "kind Tune\ntake forest.ogg 1"),
        ("built/sound/ambient/birds.card", "kind Air\ntake birds.ogg 1"),
        ("objects/Effects/effect_12.xml", "<object><Stun /></object>"),
        ("objects/parts/healthbar.xml", "<object><Canvas inWorld='true' /></object>"),
        ("maps/parts/buildspot.xml", "<object><BuildSpot defaultPosition='{rally}' /></object>"),
        ("screens/parts/panel.xml", "<object tag='{style}'><Image /></object>"),
        ("screens/parts/title.xml", "<object tag='{key}' />"),
        ("screens/parts/list.xml", "<object><RecyclingList /></object>"),
        ("screens/parts/languagerow.xml", "<object><LanguageRow /></object>"),
        ("screens/parts/button.xml", """
            <object tag="{style}" width="60" height="60"><Image blocksTaps="true" /><ClickEffects /><Button onClick="OnClickBtn {onClick=}" /></object>
            """),
    ]);

    [GeneratedRegex(@"^(?<text><(?<root>\w+)[^\n]*?<!-- (?<path>\S+\.xml) -->.*?^</\k<root>>)", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Example { get; }

    [SetUp]
    public void NameSortingLayers() => World.SortingLayers = ["map", "UI"];

    [Test]
    public void The_enemy_takes_over_its_part()
    {
        var enemy = World.Content.Template("Enemies/enemy_1")!.Copy();

        var hobgoblin = (EnemyHobgoblin)enemy.Get<BaseEnemy>()!;
        Assert.That((enemy.Name, enemy.Layer, hobgoblin.id, hobgoblin.healthBar), Is.EqualTo(("enemy_1", 8, 1, enemy.Child("bar"))));
        Assert.That(hobgoblin.firePoint.Position, Is.EqualTo(new Vector3(.2f, .4f, 0)));
        Assert.That((enemy.Get<Puppet>()!.rig, enemy.Get<Puppet>()!.skin), Is.EqualTo(("biped", "hobgoblin")));
        Assert.That(enemy.Get<EnemyHobgoblinSkill0>()!.stunEffect, Is.SameAs(World.Content.Load<Stun>("Effects/effect_12")));
    }

    [Test]
    public void The_popup_fills_its_list_and_closes_at_a_tap()
    {
        var player = new Player(World);
        World.Load("SelectLanguageScene", alone: false);
        player.Step(.1f);

        Assert.That(player.Find<RecyclingList>("window/panel/languages").RowAt(4), Is.InstanceOf<LanguageRow>());

        var effects = player.Find<ClickEffects>();
        player.Screen.Tap("close");
        Assert.That((effects.Clicks, World.Find("SelectLanguageScene")), Is.EqualTo((1, (Node?)null)));
    }

    [Test]
    public void The_map_has_its_lanes_and_rally_points()
    {
        var map = World.Content.Template("map_1")!.Copy();

        Assert.That(map.Get<MapController>()!.lines.Single().line2[1].WorldPosition, Is.EqualTo(new Vector3(-4, 1.1f, 0)));
        Assert.That(map.GetBelow<BuildSpot>()!.defaultPosition.WorldPosition, Is.EqualTo(new Vector3(-3, 1.3f, 0)));
        Assert.That(map.Get<WalkArea>()!.blocked.Single().points, Has.Count.EqualTo(4));
    }

    static IEnumerable<(string, string)> Examples() => Example
        .Matches(File.ReadAllText(Path.Combine(ContentFiles.OfProject().OnDisk("")!, "..", "docs", "runtime.md")))
        .Select(match => (match.Groups["path"].Value, match.Groups["text"].Value));
}

public abstract class BaseEnemy : Component
{
    public int id;
    public Node healthBar = null!;
}

public class EnemyHobgoblin : BaseEnemy
{
    public Node firePoint = null!;
}

public class EnemyHobgoblinSkill0 : Component
{
    public Stun stunEffect = null!;
}

public class Stun : Component;

public class SceneRoot : Component;

public class SceneScaleAnimation : Component;

public class LanguageRow : Component;

public class ClickEffects : Component
{
    public int Clicks { get; private set; }

    public void OnClickBtn() => Clicks++;
}

public class SelectLanguageScene : Component, IListSource
{
    public RecyclingList languages = null!;
    public LanguageRow row = null!;

    public override void Started() => languages.Source = this;
    public int Count(RecyclingList list) => 6;
    public float SizeOf(RecyclingList list, int index) => 80;
    public Component Row(RecyclingList list, int index) => list.Take(row);
    public void OnClickClose() => Node.Destroy();
}

public class MapController : Component
{
    public SoundClip musicSound = null!, environmentSound = null!;
    public List<LineController> lines = [];
}

public class SetupCameraMap : Component
{
    public float minOrtho, maxOrtho, leftBound, rightBound, bottomBound, topBound;
}

public class LineController : Component
{
    public List<Node> line1 = [], line2 = [], line3 = [];
}

public class BuildSpot : Component
{
    public Node defaultPosition = null!;
}
