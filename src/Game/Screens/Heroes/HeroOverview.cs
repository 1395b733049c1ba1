namespace Lampway;

/// <summary>A hero at a glance: combat power, role, main stats and skills.</summary>
public class HeroOverview : Component
{
    public Text textPower = null!, textRole = null!;

    /// <summary>The hero's main stats. `attack`: the damage of melee hits or of shots, whichever are harder.</summary>
    public Text health = null!, attack = null!, attackSpeed = null!, armor = null!, resistance = null!;

    public UIContentSkillPoint skills = null!;

    public void SetData(int heroId)
    {
        textPower.text = $"{DataUtils.GetCombatPowerHero(heroId)}";
        textRole.key = LocalizeKey.HERO_ROLE + heroId;
        skills.SetData(heroId);
        if (BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId)?.Total is not { } total)
            return;

        var (least, most) = total.HarderAttack;
        health.text = Whole(total.Health);
        armor.text = Whole(total.Armor);
        resistance.text = Whole(total.Resistance);
        attack.text = LocalizeUtils.Range(Whole(least), Whole(most));
        attackSpeed.text = DescriptionUtils.GetAttackSpeedText(total.AttackSpeed);
    }

    /// <summary>Writes a number without its decimals, not rounded, as battles show it.</summary>
    static string Whole(float value) => $"{(int)value}";
}

/// <summary>A hero's four skills with their levels, one in each line.</summary>
public class UIContentSkillPoint : Component
{
    /// <summary>The lines, in the order of the skill slots.</summary>
    public List<SkillGlance> skill = [];

    public void SetData(int heroId)
    {
        var hero = BaseUser.Instance.InfoData.GetHeroItem(heroId)!;
        foreach (var (slot, it) in skill.Index())
            it.SetData(hero, slot);
    }
}

/// <summary>One of a hero's skills, in short: its icon, its name, a sentence about it, and its level.</summary>
public class SkillGlance : Component
{
    public Image icon = null!;
    public Text title = null!, line = null!;
    public SkillPips pips = null!;

    public void SetData(HeroItem hero, int slot)
    {
        var level = hero.GetSkill(slot).level;
        icon.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroSkillIcon(hero.Id, slot));
        icon.look = level > 0 ? Look.Normal : Look.Grey;
        title.key = $"{LocalizeKey.HERO_NAMESKILL}{hero.Id}_{slot}";
        line.key = $"{LocalizeKey.HERO_LINE}{hero.Id}_{slot}";
        pips.Show(level);
    }
}
