namespace Lampway;

/// <summary>One of a hero's skills: what it does, in numbers, and its level.</summary>
public class SkillHeroItemUI : Component
{
    public Image imgSkill = null!;
    public Text title = null!, content = null!, countDown = null!;

    /// <summary>Shown around the chosen skill.</summary>
    public Node check = null!;

    public SkillPips pips = null!;

    public void SetData(HeroItem hero, int index, bool isSelected)
    {
        var level = hero.GetSkill(index).level;
        imgSkill.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroSkillIcon(hero.Id, index));
        imgSkill.look = level > 0 ? Look.Normal : Look.Grey;
        pips.Show(level, showsNext: isSelected);

        (title.text, content.text, var cooldown) = DataUtils.GetTitleAndInfoSkin(hero, index);
        countDown.Node.Parent!.Active = cooldown != null;
        countDown.text = cooldown ?? "";
        check.Active = isSelected;
    }

    /// <summary>Called when the skill has gained a level. Animates that.</summary>
    public void ShowTrained()
    {
        pips.ShowTrained();
        BaseButtonUI.Jolt(imgSkill.Node);
    }
}
