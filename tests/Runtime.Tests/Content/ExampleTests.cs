/*
 * Runs whole content files through the loader and checks that references, parts and handlers come
 * together. Files supplies an enemy, a popup and a map with the parts, pictures and sounds that
 * they name; the small components at the end receive the values. The enemy and the map are checked
 * on copies of their templates, whereas the popup is loaded into the world, stepped and closed by
 * a tap. Field names and method names in these classes are bound to the XML, so renaming one means
 * changing both.
 */
namespace Runtime.Tests.Templates;

/// <summary>Tests an enemy, a popup and a map that are written like the game's own, with stand-ins for the classes, parts and pictures that they use.</summary>
public class ExampleTests : TemplateTest
{
    /// <summary>
    /// A value such as #bar points to an object of the same tree, while Effects/effect_12 names
    /// another file. The screen part makes the component whose class is handed in as controller;
    /// the SelectLanguageScene element below it then sets that one's row instead of adding a
    /// second.
    /// </summary>
    protected override ContentFiles Files => base.Files.With(
    [
        ("objects/parts/enemy.xml", """
            <object tag="enemy" layer="enemy">
              <BaseEnemy healthBar="#bar" />
              <Puppet rig="biped" />
              <CircleShape radius="0.25" />
              <healthbar name="bar" y="1.1" />
              <object name="hand" />
            </object>
            """),
        ("objects/Enemies/enemy_1.xml", """
            <enemy>
              <EnemyHobgoblin id="1" firePoint="#hand" />
              <EnemyHobgoblinSkill0 stunEffect="Effects/effect_12" />
              <Puppet skin="hobgoblin" />
              <at name="hand" x="0.2" y="0.4" />
            </enemy>
            """),
        ("screens/parts/screen.xml", """
            <object>
              <Canvas sortingLayer="UI" />
              <SceneRoot />
              <component is="{controller}" />
              <object name="window" anchor="0,0 1,1" inner="true">
                <component is="{motion=SceneScaleAnimation}" />
              </object>
            </object>
            """),
        ("screens/SelectLanguageScene.xml", """
            <screen controller="SelectLanguageScene">
              <SelectLanguageScene row="languagerow" />
              <panel style="parchment" width="720" height="520">
                <title key="setting/language" />
                <list name="languages" width="640" height="380" />
                <button name="close" anchor="top right" style="close" onClick="OnClickClose" />
              </panel>
            </screen>
            """),
        ("objects/map_1.xml", """
            <object>
              <MapController musicSound="music/forest" environmentSound="ambient/birds" lines="#path0" />
              <SetupCameraMap minOrtho="4" maxOrtho="5.76" leftBound="-10.24" rightBound="10.24" bottomBound="-5.76" topBound="5.76" />
              <WalkArea walkable="-10,-5 10,-5 10,4 -10,4"><blocked points="-2,1 0,1 0,2 -2,2" /></WalkArea>
              <Sprite picture="maps/forest_1" sortingLayer="map" />
              <object name="path0">
                <LineController line1="-10.9,1.2 -4,1.4 0,-0.5 10.9,-0.4" line2="-10.9,0.9 -4,1.1 0,-0.8 10.9,-0.7" line3="-10.9,1.5 -4,1.7 0,-0.2 10.9,-0.1" />
              </object>
              <buildspot x="-3" y="0.4" rally="-3,1.3" />
              <buildspot x="2" y="0.6" rally="2,-0.4" />
              <object name="Environment" />
            </object>
            """),
        ("art/rigs/biped.rig", "bone root - 0 0"),
        ("art/figures/hobgoblin.unit", "rig biped"),
        ("built/pictures/maps.page", "maps.png 8 8\nmaps/forest_1 0 0 8 8 1 4 4"),
        ("built/sound/music/forest.card", "kind Tune\ntake forest.ogg 1"),
        ("built/sound/ambient/birds.card", "kind Air\ntake birds.ogg 1"),
        ("objects/Effects/effect_12.xml", "<object><Stun /></object>"),
        ("objects/parts/healthbar.xml", "<object><Canvas inWorld='true' /></object>"),
        ("objects/parts/buildspot.xml", "<object><BuildSpot defaultPosition='{rally}' /></object>"),
        ("screens/parts/panel.xml", "<object tag='{style}'><Image /></object>"),
        ("screens/parts/title.xml", "<object tag='{key}' />"),
        ("screens/parts/list.xml", "<object><RecyclingList /></object>"),
        ("screens/parts/languagerow.xml", "<object><LanguageRow /></object>"),
        ("screens/parts/button.xml", """
            <object tag="{style}" width="60" height="60"><Image blocksTaps="true" /><ClickEffects /><Button onClick="OnClickBtn {onClick=}" /></object>
            """),
    ]);

    /// <summary>
    /// The sprite and the popup's canvas name these layers. A derived SetUp runs after those of its
    /// base classes.
    /// </summary>
    [SetUp]
    public void NameSortingLayers() => World.SortingLayers = ["map", "UI"];

    [Test]
    public void The_enemy_takes_over_its_part()
    {
        var enemy = World.Content.Template("Enemies/enemy_1")!.Copy();

        // The part asks for the abstract BaseEnemy, which could not be created by itself; the cast
        // shows that the derived element took its place, and healthBar shows that it kept the
        // part's reference.
        var hobgoblin = (EnemyHobgoblin)enemy.Get<BaseEnemy>()!;
        Assert.That(enemy.Name, Is.EqualTo("enemy_1"));
        Assert.That(enemy.Layer, Is.EqualTo(8));
        Assert.That(hobgoblin.id, Is.EqualTo(1));
        Assert.That(hobgoblin.healthBar, Is.SameAs(enemy.Child("bar")));
        Assert.That(hobgoblin.firePoint.Position, Is.EqualTo(new Vector3(.2f, .4f, 0)));
        // The rig comes from the part and the skin from the enemy's own file, joined in one
        // Puppet.
        Assert.That((enemy.Get<Puppet>()!.rig, enemy.Get<Puppet>()!.skin), Is.EqualTo(("biped", "hobgoblin")));
        Assert.That(enemy.Get<EnemyHobgoblinSkill0>()!.stunEffect, Is.SameAs(World.Content.Load<Stun>("Effects/effect_12")));
    }

    [Test]
    public void The_popup_fills_its_list_and_closes_at_a_tap()
    {
        var player = new Player(World);
        World.Load("SelectLanguageScene", alone: false);
        // Gives Started its chance to hand the list its source, and the list its chance to make
        // rows.
        player.Step(.1f);

        // The list is 380 high and a row 80, so row 4 begins at 320 and is still partly in view.
        Assert.That(player.Find<RecyclingList>("window/panel/languages").RowAt(4), Is.InstanceOf<LanguageRow>());

        // Fetched before the tap, because the tap destroys the popup and a later search would find
        // nothing.
        var effects = player.Find<ClickEffects>();
        player.Screen.Tap("close");
        // The button's onClick becomes 'OnClickBtn OnClickClose', so one tap has to run two
        // methods, on different components: the click is counted and the popup is gone.
        Assert.That((effects.Clicks, World.First<SelectLanguageScene>()), Is.EqualTo((1, (SelectLanguageScene?)null)));
    }

    [Test]
    public void The_map_has_its_lanes_and_rally_points()
    {
        var map = World.Content.Template("map_1")!.Copy();

        // A list of points becomes a list of nodes: entry 1 of line2 is '-4,1.1'. The reference
        // #path0 likewise fills a list with a single LineController.
        Assert.That(map.Get<MapController>()!.lines.Single().line2[1].WorldPosition, Is.EqualTo(new Vector3(-4, 1.1f, 0)));
        // The first spot stands at (-3, 0.4), yet its rally point is at (-3, 1.3): the point is
        // not added to the spot's own position.
        Assert.That(map.GetBelow<BuildSpot>()!.defaultPosition.WorldPosition, Is.EqualTo(new Vector3(-3, 1.3f, 0)));
        Assert.That(map.Get<WalkArea>()!.blocked.Single().points, Has.Count.EqualTo(4));
    }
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

    /// <summary>
    /// Found by its name in the button part's onClick, before the method that the user of the part
    /// hands in.
    /// </summary>
    public void OnClickBtn() => Clicks++;
}

/// <summary>
/// Controls the popup and feeds its list with six rows of height 80, 480 in all, which is more than
/// the list can show at once.
/// </summary>
public class SelectLanguageScene : Component, IListSource
{
    /// <summary>
    /// No attribute sets this field, so it has to be filled from the tree, where the object of the
    /// same name holds the list, before Started uses it.
    /// </summary>
    public RecyclingList languages = null!;
    /// <summary>
    /// The prototype from the part languagerow; Row passes it to the list, which supplies the rows
    /// made from it.
    /// </summary>
    public LanguageRow row = null!;

    public override void Started() => languages.Source = this;
    public int Count(RecyclingList list) => 6;
    public float SizeOf(RecyclingList list, int index) => 80;
    public Component Row(RecyclingList list, int index) => list.Take(row);
    /// <summary>
    /// Destroys the popup's root, since the controller stands there, and with it the window, the
    /// list and the button that was tapped.
    /// </summary>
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
