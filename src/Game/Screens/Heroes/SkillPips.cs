namespace Lampway;

/// <summary>The levels of a skill: a pip for each that it can have, lit for those that are trained.</summary>
public class SkillPips : Component
{
    const float PopStrength = .9f, PopSeconds = .4f;

    /// <summary>Lit one after the other.</summary>
    public List<Image> pip = [];

    /// <summary>Of the pips that he has, of the one that the next point would light, and of all others.</summary>
    public Color lit, next, unlit;

    /// <summary>Flies from the pip that has just been lit.</summary>
    public Node sparks = null!;

    int _level;

    public void Show(int level, bool showsNext = false)
    {
        _level = level;
        sparks.Active = false;
        foreach (var (place, it) in pip.Index())
            it.color = place < level ? lit : showsNext && place == level ? next : unlit;
    }

    /// <summary>The moment in which the last of the lit ones was gained.</summary>
    public void ShowTrained()
    {
        var newest = pip[_level - 1].Node.Parent!;
        newest.Punch(PopStrength, PopSeconds).RealTime();
        sparks.Position = newest.Position;
        sparks.Active = true;
    }
}
