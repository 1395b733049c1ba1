/*
 * Checks that two ways of putting a node under a parent leave it with different positions, scales
 * and angles, and that emptying a parent destroys its children but not the parent.
 */
namespace Lampway.Tests;

public class GameObjectUtilsTests : WorldTest
{
    [Test]
    public void An_added_child_sits_on_its_parent_while_an_instance_keeps_its_templates_place()
    {
        var template = new Node("card") { Position = new Vector3(3, 4, 5), Scale = new Vector2(2), Angle = 30 }.Add<Sprite>();
        var row = new Node("row") { Position = Vector3.One };

        var child = GameObjectUtils.AddChildren(template, row).Node;
        var instance = template.CreateInstance(row).Node;

        Assert.That(row.Children, Is.EqualTo([child, instance]));
        Assert.That((child.Position, child.Scale, child.Angle), Is.EqualTo((Vector3.Zero, Vector2.One, 0f)));
        Assert.That((instance.Position, instance.Scale, instance.Angle), Is.EqualTo((new Vector3(3, 4, 5), new Vector2(2), 30f)));
    }

    [Test]
    public void Emptying_takes_every_child_also_hidden_ones()
    {
        var row = new Node("row");
        Node[] children = [new("a", row), new("b", row) { Active = false }, new("c", row)];

        GameObjectUtils.DestroyAllChildren(row);

        // The row is appended to the nodes checked, so this one comparison proves both that the
        // three children are gone, the inactive one too, and that their parent still exists.
        Assert.That(children.Append(row).Where(node => node.Exists()), Is.EqualTo([row]));
    }
}
