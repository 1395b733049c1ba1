namespace Lampway;

/// <summary>What a power-up does to the road, and when that hurts whoever stands on it.</summary>
public class StageSpell : Component
{
    public PowerType power;
    public int hits;
    public float secondsToHit, secondsBetweenHits;

    /// <summary>Comes down with each hit.</summary>
    public Node? strike;

    public override void Created()
    {
        // Effects count in world units, and a canvas in screen units.
        List<Particles> sparks = [];
        Node.Scale *= Screen.UnitsPerWorldUnit;
        Node.GetAll(sparks, inactive: true);
        sparks.ForEach(spark => spark.size /= Screen.UnitsPerWorldUnit);
    }

    public void Begin() => Again(Node);

    public void Hit() => Again(strike);

    /// <summary>All of it plays whenever it is activated.</summary>
    static void Again(Node? effect)
    {
        effect?.Active = false;
        effect?.Active = true;
    }
}
