namespace Lampway;

/// <summary>A skill's level, as a row of pips: one for each possible level, lit up to the current one.</summary>
public class SkillPips : Component
{
    const float PopStrength = .9f, PopSeconds = .4f;

    /// <summary>The pips, from the first level to the last.</summary>
    public List<Image> pip = [];

    /// <summary>`lit`: the colour of a reached level; `next`: of the level after it, for the chosen skill; `unlit`: of all others.</summary>
    public Color lit, next, unlit;

    /// <summary>Particles for a pip that has just been lit.</summary>
    public Node sparks = null!;

    int _level;

    public void Show(int level, bool showsNext = false)
    {
        _level = level;
        sparks.Active = false;
        foreach (var (place, it) in pip.Index())
            it.color = place < level ? lit : showsNext && place == level ? next : unlit;
    }

    /// <summary>Called when the skill has gained a level. Animates the last lit pip.</summary>
    public void ShowTrained()
    {
        var newest = pip[_level - 1].Node.Parent!;
        newest.Punch(PopStrength, PopSeconds).RealTime();
        sparks.Position = newest.Position;
        sparks.Active = true;
    }
}
