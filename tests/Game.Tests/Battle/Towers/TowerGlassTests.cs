namespace Lampway.Tests;

public class TowerGlassTests : TowerTest
{
    /// <summary>A golem turns transparent, because it is the whole tower. Other crews stay solid.</summary>
    [TestCase(TowerType.Archer, "Enemies/enemy_0", "towers/", "crews/")]
    [TestCase(TowerType.Mage, "Heros/hero_0_0", "towers/", "crews/")]
    [TestCase(TowerType.Golem, "Soldiers/soldier_0", "crews/", "soldiers/")]
    public void Whoever_fights_behind_a_tower_is_seen_through_it(TowerType family, string fighter, string clear, string solid)
    {
        new Node("camera").Add<Camera>();
        Build(family);
        Player.Step(2);
        Assert.That(LeastOpacity(clear), Is.EqualTo(1));

        World.Content.Template(fighter)!.Get<BaseUnit>()!.myAnimSkeleton!.Node.Copy().Position = new Vector3(0, .5f, .05f);
        Assert.That(LeastOpacity(clear), Is.LessThan(.5f));
        Assert.That(LeastOpacity(solid), Is.EqualTo(1));
    }

    float LeastOpacity(string pictures)
    {
        var list = new DrawList();
        World.Draw(list);
        return list.Quads.ToArray().Where(quad => quad.Picture.Name.Contains(pictures)).Min(quad => Math.Min(quad.A.Tint.A, quad.C.Tint.A));
    }
}
