namespace Lampway;

/// <summary>A chapter of units, known or not.</summary>
public abstract class GuideContentUnit : GuideContent
{
    const string NAME_LOCK = "???", SKILL_LOCK = "???";

    public Text nameText = null!, tagText = null!, descriptionText = null!, skillText = null!;

    /// <summary>As high as the skills need; the height in its file is the most that there is room for.</summary>
    public Box skillBox = null!;
    public UnitProperties properties = null!;

    /// <summary>Hides the unit itself until the player has found it.</summary>
    public GuideSecret secret = null!;

    float _mostHeight;

    public override void Created() => _mostHeight = skillBox.size.Y;

    /// <summary>What the player hasn't found has neither name nor skills, but says how to find it.</summary>
    /// <param name="skills">One a line, with its name in bold.</param>
    protected void Describe(BaseUnitData unit, bool isKnown, string nameKey, string tagKey, string descriptionKey, string skills)
    {
        (nameText.key, tagText.key, descriptionText.key, skillText.text) = (nameKey, tagKey, descriptionKey, skills);
        if (!isKnown)
            (nameText.text, tagText.text, skillText.text) = (NAME_LOCK, "", SKILL_LOCK);

        var margin = -skillText.Node.Get<Box>()!.size;   // it stretches, so its size is what it leaves free
        skillBox.size = skillBox.size with { Y = Math.Min(skillText.PreferredHeight(skillBox.size.X - margin.X) + margin.Y, _mostHeight) };
        skillBox.Node.Active = skillText.text != "";
        secret.Reveal(isKnown);
        properties.Show(unit, isKnown);
    }
}
