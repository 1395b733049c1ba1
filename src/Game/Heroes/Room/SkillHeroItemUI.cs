namespace Lampway;

/// <summary>One of a hero's skills: what it does in numbers, and how far he has trained it.</summary>
public class SkillHeroItemUI : Component
{
    public Image imgSkill = null!;
    public Text title = null!, content = null!, countDown = null!;

    /// <summary>Shown around the chosen one.</summary>
    public Node check = null!;

    public SkillPips pips = null!;

    Action<int>? _onChange;
    int _index;

    public void InitData(Action<int> onChange, int index) => (_onChange, _index) = (onChange, index);

    public void SetData(HeroItem hero, bool isSelected)
    {
        var level = hero.GetSkill(_index).level;
        imgSkill.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroSkillIcon(hero.Id, _index));
        imgSkill.look = level > 0 ? Look.Normal : Look.Grey;
        pips.Show(level, showsNext: isSelected);

        (title.text, content.text, var cooldown) = DataUtils.GetSkillStep(hero, _index, showsNext: isSelected);
        countDown.Node.Parent!.Active = cooldown != null;
        countDown.text = cooldown ?? "";
        check.Active = isSelected;
    }

    public void OnClickBtn() => _onChange?.Invoke(_index);

    /// <summary>The moment in which he has gained a level of it.</summary>
    public void ShowTrained()
    {
        pips.ShowTrained();
        BaseButtonUI.Jolt(imgSkill.Node);
    }
}
