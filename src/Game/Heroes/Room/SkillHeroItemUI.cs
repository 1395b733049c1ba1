namespace Lampway;

/// <summary>One of a hero's skills: what it does in numbers, and a pip for each level that he has trained.</summary>
public class SkillHeroItemUI : Component
{
    const float PopStrength = .9f, PopSeconds = .4f;

    public Image imgSkill = null!;
    public Text title = null!, content = null!, countDown = null!;

    /// <summary>Shown around the chosen one.</summary>
    public Node check = null!;

    /// <summary>Lit one after the other.</summary>
    public List<Image> pip = [];

    /// <summary>Of the pips that he has, of the one that training the chosen skill would light, and of all others.</summary>
    public Color lit, next, unlit;

    /// <summary>Flies from the pip that has just been lit.</summary>
    public Node sparks = null!;

    Action<int>? _onChange;
    int _index, _level;

    public void InitData(Action<int> onChange, int index) => (_onChange, _index) = (onChange, index);

    public void SetData(HeroItem hero, bool isSelected)
    {
        _level = hero.GetSkill(_index).level;
        imgSkill.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroSkillIcon(hero.Id, _index));
        imgSkill.look = _level > 0 ? Look.Normal : Look.Grey;
        foreach (var (place, it) in pip.Index())
            it.color = place < _level ? lit : isSelected && place == _level ? next : unlit;

        (title.text, content.text, var cooldown) = DataUtils.GetSkillStep(hero, _index, showsNext: isSelected);
        countDown.Node.Parent!.Active = cooldown != null;
        countDown.text = cooldown ?? "";
        (check.Active, sparks.Active) = (isSelected, false);
    }

    public void OnClickBtn() => _onChange?.Invoke(_index);

    /// <summary>The moment in which he has gained a level of it.</summary>
    public void ShowTrained()
    {
        var newest = pip[_level - 1].Node.Parent!;
        newest.Punch(PopStrength, PopSeconds).RealTime();
        BaseButtonUI.Jolt(imgSkill.Node);
        sparks.Position = newest.Position;
        sparks.Active = true;
    }
}
