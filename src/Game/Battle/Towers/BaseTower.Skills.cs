namespace Lampway;

// The two skills that the player can buy for a specialised tower, with three levels each.
public partial class BaseTower
{
    public List<Skills> mySkills = [];
    [Authored] public TowerSound UpgradeSkill0 = new(), UpgradeSkill1 = new();

    /// <summary>The skills on the tower's object, in the order of <see cref="mySkills"/>. A barracks has none: its soldiers have them.</summary>
    readonly List<TowerSkill> _towerSkills = [];

    /// <summary>How many levels of a skill the tower has.</summary>
    public int GetSkillLevel(int index) => index < mySkills.Count ? mySkills[index].level + 1 : 0;

    public TowerSkill? GetTowerSkill(int index) => (uint)index < _towerSkills.Count ? _towerSkills[index] : null;

    public bool IsSkillReady(int index) => GetTowerSkill(index) is { IsReady: true };

    /// <summary>Raises a skill by a level, unless it already has the last one. The caller takes the gold.</summary>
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

    /// <summary>Raises all skills to their last level, for a tower that stands on the map from the start. The crew doesn't comment on that.</summary>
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

    /// <summary>Called when a skill has a new level.</summary>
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

    /// <summary>Ends the skills. This must come first when a tower leaves play, while their circles still know who is inside.</summary>
    void SellSkills()
    {
        foreach (var skill in _towerSkills)
            skill.OnSell();
        foreach (var tracker in mySkills)
            tracker.Retire();
    }
}
