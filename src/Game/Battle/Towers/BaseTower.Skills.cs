namespace Lampway;

// The two skills that a specialisation can buy, three levels each.
public partial class BaseTower
{
    public List<Skills> mySkills = [];
    [Authored] public TowerSound UpgradeSkill0 = new(), UpgradeSkill1 = new();

    /// <summary>Those on its object, in the order of <see cref="mySkills"/>. A barracks has none: its soldiers carry them.</summary>
    readonly List<TowerSkill> _towerSkills = [];

    /// <summary>How many levels of it were bought.</summary>
    public int GetSkillLevel(int index) => index < mySkills.Count ? mySkills[index].level + 1 : 0;

    public TowerSkill? GetTowerSkill(int index) => (uint)index < _towerSkills.Count ? _towerSkills[index] : null;

    public bool IsSkillReady(int index) => GetTowerSkill(index) is { IsReady: true };

    /// <summary>Raises it by a level, unless it has its last. The battle takes the gold.</summary>
    public virtual void OnUpgradeSkill(int id)
    {
        var tracker = mySkills[id];
        if (GetSkillLevel(id) >= tracker.skill.MaxLevel)
            return;

        if (!tracker.CheckUnlocked())
            Say(id == 0 ? UpgradeSkill0 : UpgradeSkill1);
        tracker.level++;
        OnSkillUpgraded(id);
    }

    /// <summary>Raises all of them to their last level, without a word.</summary>
    public void LearnAll()
    {
        for (var id = 0; id < mySkills.Count; id++)
        {
            while (GetSkillLevel(id) < mySkills[id].skill.MaxLevel)
            {
                mySkills[id].level++;
                OnSkillUpgraded(id);
            }
        }
    }

    /// <summary>Its tracker has the new level already.</summary>
    protected virtual void OnSkillUpgraded(int index) => GetTowerSkill(index)?.OnUpgrade();

    void ForgetSkills()
    {
        foreach (var tracker in mySkills)
            tracker.Reset();
    }

    void InitSkill()
    {
        Node.GetAll(_towerSkills);
        for (var i = 0; i < _towerSkills.Count; i++)
            _towerSkills[i].Init(this, Record, mySkills[i], mySkills[i].skill);
    }

    /// <summary>Before all else that ends with it: their circles still know who is inside.</summary>
    void SellSkills()
    {
        foreach (var skill in _towerSkills)
            skill.OnSell();
        foreach (var tracker in mySkills)
            tracker.Retire();
    }
}
