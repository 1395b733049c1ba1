namespace Lampway;

// The skills of soldiers from a specialised barracks. Their levels are those of the barracks, but each soldier has cooldowns of its own.
public partial class Soldier
{
    public List<Skills> myOwnSkill = [];

    /// <summary>The skills on the soldier's object, in the order of <see cref="myOwnSkill"/>.</summary>
    readonly List<SoldierSkill> _skills = [];

    public virtual void UpgradeSkill(int id, int level)
    {
        var tracker = myOwnSkill[id];
        tracker.level = level;
        if (id < _skills.Count && !isDead)
            _skills[id].UpgradeSkill(this, tracker, tracker.skill);
    }

    /// <summary>Plays a clip at once, whatever the soldier is doing. It interrupts an attack, and the next attack interrupts it.</summary>
    public void Interject(string clip) => SetAnimation(clip, loop: false, isStun ? clips.stun : IsMoving() ? clips.run : clips.idle, loopAnimEnd: true);

    /// <summary>Plays the first skill that is ready, instead of an attack. Returns false if there was none.</summary>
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
