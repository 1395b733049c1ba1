namespace Lampway;

// The skills of a specialisation's soldiers: their levels are those of the barracks, their cooldowns each soldier's own.
public partial class Soldier
{
    public List<Skills> myOwnSkill = [];

    /// <summary>Those on its object, in the order of <see cref="myOwnSkill"/>.</summary>
    readonly List<SoldierSkill> _skills = [];

    public virtual void UpgradeSkill(int id, int level)
    {
        var tracker = myOwnSkill[id];
        tracker.level = level;
        if (id < _skills.Count && !isDead)
            _skills[id].UpgradeSkill(this, tracker, tracker.skill);
    }

    /// <summary>Whatever it is doing: this cuts a blow short, and the next blow cuts this.</summary>
    public void Interject(string clip) => SetAnimation(clip, loop: false, isStun ? clips.stun : IsMoving() ? clips.run : clips.idle, loopAnimEnd: true);

    /// <summary>Plays the first skill that is ready in place of a blow, and answers whether there was one.</summary>
    protected virtual bool SkillAttack()
    {
        for (var i = 0; i < _skills.Count; i++)
        {
            if (CheckSkillCondition(i))
            {
                PlayAttack(myOwnSkill[i].skill.trigger);
                return true;
            }
        }
        return false;
    }

    protected virtual bool CheckSkillCondition(int index) =>
        !isSilent && myOwnSkill[index] is { isReady: true, skill.myType: not BaseSkill.SKILL_TYPE.PASSIVE } tracker && tracker.CheckUnlocked();

    void InitSkills()
    {
        foreach (var tracker in myOwnSkill)
            tracker.Reset();

        Node.GetAll(_skills);
        for (var i = 0; i < _skills.Count; i++)
            _skills[i].SetData(this, myOwnSkill[i], myOwnSkill[i].skill);
    }

    void SellSkills()
    {
        foreach (var skill in _skills)
            skill.OnSell();
    }
}
