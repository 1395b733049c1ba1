namespace Lampway;

/// <summary>The card beside the ring that tells what a button would do, and what it takes to do it.</summary>
public class Instruction : Component
{
    const float FadeSeconds = .1f;

    public TowerOption ring = null!;
    public Box box = null!;
    public Group fader = null!;
    public Text title = null!, body = null!, advice = null!;
    public Color goColor, stopColor;
    public Node stats = null!;
    public StatRow health = null!, armor = null!, resist = null!, damage = null!, speed = null!, range = null!;

    public void ShowTower(TowerButton button, BaseTower tower)
    {
        SetStat(tower);
        Show(button, LocalizeUtils.GetTowerName(tower.id, tower.GetTowerId()), LocalizeUtils.GetText($"{LocalizeKey.TOWER_DESCRIPTION}{tower.id}_{tower.GetTowerId()}"));
    }

    /// <summary>What that level brings to a tower as it is now.</summary>
    public void ShowSkill(TowerButton button, BaseTower tower, int level)
    {
        var (name, tracker) = ($"{tower.id}_{tower.GetTowerId()}_{button.id}", tower.mySkills[button.id]);
        var values = tracker.skill.GetDetails(tracker.level).UpTo(tracker.skill.GetDetails(level));
        stats.Active = false;
        Show(button, $"{LocalizeUtils.GetText(LocalizeKey.TOWER_SKILL_NAME + name)} {level + 1}/{tracker.skill.MaxLevel}",
            LocalizeUtils.GetFormattedText(LocalizeKey.TOWER_SKILL_DETAILS + name, values));
    }

    /// <summary>For a button that needs no more than its advice.</summary>
    public void ShowAdvice(TowerButton button)
    {
        stats.Active = false;
        Show(button, "", "");
    }

    /// <summary>The advice changes with the gold.</summary>
    public void Refresh()
    {
        if (ring.Chosen is { isLock: false } button)
            Advise(button);
    }

    public void Hide()
    {
        if (Node.Active)
            fader.FadeTo(0, FadeSeconds).RealTime().OnDone(() => Node.Active = false);
    }

    /// <summary>The numbers of a barracks are those of each of its soldiers. What it lacks has no row.</summary>
    void SetStat(BaseTower tower)
    {
        var hasTroop = tower is HasUnitTower;
        (stats.Active, range.Node.Active, health.Node.Active) = (true, !hasTroop, hasTroop);
        (armor.Node.Active, resist.Node.Active) = (hasTroop && tower.maxArmor > 0, hasTroop && tower.maxResistance > 0);

        damage.ShowDamageOf(tower);
        speed.ShowRate(tower.maxAttackSpeed);
        range.ShowRange(tower.maxAttackRange);
        health.Show(tower.maxHealth);
        armor.Show(tower.maxArmor);
        resist.Show(tower.maxResistance);
    }

    void Show(TowerButton button, string heading, string text)
    {
        (title.text, body.text, Node.Active) = (heading, text, true);
        (title.Node.Active, body.Node.Active) = (heading != "", text != "");
        Advise(button);
        fader.FadeTo(1, FadeSeconds).RealTime();
        box.LayOut();
        box.offset = CardPlace.Beside(ring.Area, box.Area.Size, ring.Room, ring.AreaOf(button).Centre);
        UIManager.Instance.unitInfo?.SlideOut();   // two would hide too much of a fight
    }

    void Advise(TowerButton button)
    {
        (advice.text, advice.color) = (button.Advice, button.CanBeBought ? goColor : stopColor);
        advice.Node.Active = advice.text != "";
    }
}
