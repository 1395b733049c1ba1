namespace Lampway;

/// <summary>A chapter of the encyclopedia about enemies or towers. Hides what the player hasn't found yet.</summary>
public abstract class GuideContentUnit : GuideContent
{
    protected const string NAME_LOCK = "???", SKILL_LOCK = "???", DESC_LOCK = "???";

    public Text nameText = null!, tagText = null!, descriptionText = null!, skillText = null!;

    /// <summary>The box around the skills, as high as their text needs. The height in its template is the maximum.</summary>
    public Box skillBox = null!;
    public UnitProperties properties = null!;

    /// <summary>The parent of the skills and the stats.</summary>
    public Box facts = null!;

    float _mostHeight;

    public override void Created() => _mostHeight = skillBox.size.Y;

    /// <summary>Shows a unit's texts and stats. If the player hasn't found it yet, hides them, except for <paramref name="description"/>.</summary>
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

        var room = skillText.Node.Get<Box>()!;   // the size of a stretched box is minus its margins
        skillBox.size = skillBox.size with { Y = Math.Min(skillText.PreferredHeight(room.Area.Size.X) - room.size.Y, _mostHeight) };
        skillBox.Node.Active = skillText.text != "";
        properties.Show(unit, isKnown);
        properties.Spread(facts.size - new Vector2(0, skillBox.Node.Active ? skillBox.size.Y + facts.Node.Get<Stack>()!.spacing : 0));
    }
}
