namespace Lampway;

/// <summary>For trying out a map: sorts the scenery on and below its object among the units, by height on the screen.</summary>
[Kept]
public class Test : Component
{
    public void func0()
    {
        List<Sprite> sprites = [];
        Node.GetAll(sprites);
        foreach (var node in sprites.Where(sprite => sprite.sortingLayer == "unit").Select(sprite => sprite.Node))
            node.Position = node.Position with { Z = node.Position.Y / 10 };
    }
}

/// <summary>For finding out when an object is made, switched on and off: logs each as an error, which nobody overlooks.</summary>
[Kept]
public class TestActive : Component
{
    public override void Created() => Log.Error("awake");
    public override void Activated() => Log.Error("enable");
    public override void Deactivated() => Log.Error("disable");
}

/// <summary>Has a method that does nothing, for buttons and cues that must name one.</summary>
[Kept]
public class GetAllScripts : Component
{
    public void Scripts() { }
}
