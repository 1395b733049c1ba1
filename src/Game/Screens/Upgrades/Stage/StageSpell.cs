namespace Lampway;

/// <summary>How the preview of an upgrade shows one power-up, and when its hits come.</summary>
public class StageSpell : Component
{
    public PowerType power;
    public int hits;
    public float secondsToHit, secondsBetweenHits;

    /// <summary>An effect that is repeated at each hit.</summary>
    public Node? strike;

    public override void Created()
    {
        // Effects are in world units, but menus use screen units.
        List<Particles> sparks = [];
        Node.Scale *= Screen.UnitsPerWorldUnit;
        Node.GetAll(sparks, inactive: true);
        sparks.ForEach(spark => spark.size /= Screen.UnitsPerWorldUnit);
    }

    public void Begin() => Again(Node);

    public void Hit() => Again(strike);

    /// <summary>Restarts an effect by activating it again.</summary>
    static void Again(Node? effect)
    {
        effect?.Active = false;
        effect?.Active = true;
    }
}
