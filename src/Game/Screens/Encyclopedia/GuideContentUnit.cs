namespace Lampway;

/// <summary>A chapter of units, known or not.</summary>
public abstract class GuideContentUnit : GuideContent
{
    protected const string NAME_LOCK = "???", SKILL_LOCK = "???", DESC_LOCK = "???";

    public Text nameText = null!, tagText = null!, descriptionText = null!, skillText = null!;

    /// <summary>As high as the skills need; the height in its file is the most that there is room for.</summary>
    public Box skillBox = null!;
    public UnitProperties properties = null!;

    /// <summary>Holds both.</summary>
    public Box facts = null!;

    float _mostHeight;

    public override void Created() => _mostHeight = skillBox.size.Y;

    /// <summary>What the player hasn't found keeps its name and skills to itself.</summary>
    protected void Describe(BaseUnitData unit, bool isKnown, string nameKey, string tagKey, string description, string skills)
    {
        nameText.key = nameKey;
        tagText.key = tagKey;
        descriptionText.text = description;
        skillText.text = skills;
        if (!isKnown)
        {
            nameText.text = NAME_LOCK;
            tagText.text = "";
            skillText.text = SKILL_LOCK;
        }

        var room = skillText.Node.Get<Box>()!;   // it stretches, so its size is what it leaves free
        skillBox.size = skillBox.size with { Y = Math.Min(skillText.PreferredHeight(room.Area.Size.X) - room.size.Y, _mostHeight) };
        skillBox.Node.Active = skillText.text != "";
        properties.Show(unit, isKnown);
        properties.Spread(facts.size - new Vector2(0, skillBox.Node.Active ? skillBox.size.Y + facts.Node.Get<Stack>()!.spacing : 0));
    }
}
