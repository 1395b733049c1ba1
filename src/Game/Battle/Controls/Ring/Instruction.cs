namespace Lampway;

/// <summary>The card beside the ring that tells what a button would do, and what it takes to do it.</summary>
public class Instruction : Component
{
    const float Gap = 6, FadeSeconds = .1f;

    /// <summary>World units between the places of a road that are looked at.</summary>
    const float RoadStep = .25f;

    /// <summary>So many before the lamp, where flames are lost, each place counts for so many others.</summary>
    const float LastStretch = 6;
    const int WorthOfLast = 8;

    static readonly ImmutableArray<Vector2> Sides = [new(-1, 0), new(1, 0), new(0, 1), new(0, -1), new(-1, .7f), new(1, .7f), new(-1, -.7f), new(1, -.7f)];

    public TowerOption ring = null!;
    public Box box = null!;
    public Group fader = null!;
    public Text title = null!, body = null!, advice = null!;
    public Color goColor, stopColor;
    public Node stats = null!;
    public StatRow health = null!, armor = null!, resist = null!, damage = null!, speed = null!, range = null!;

    /// <summary>On the screen.</summary>
    public Rect Area => AreaAt(box.offset);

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
        AutoSetPosition(button);
        UIManager.Instance.unitInfo?.SlideOut();   // two would hide too much of a fight
    }

    void Advise(TowerButton button)
    {
        (advice.text, advice.color) = (button.Advice, button.CanBeBought ? goColor : stopColor);
        advice.Node.Active = advice.text != "";
    }

    /// <summary>Next to the ring, wherever it hides least of the road; else nearest to that button.</summary>
    void AutoSetPosition(TowerButton button)
    {
        var (room, around, half) = (ring.Room, ring.Area, box.Area.Size / 2);
        var (away, pressed) = (around.Size / 2 + half + new Vector2(Gap), ring.AreaOf(button).Centre);
        box.offset = Sides
            .Select(side => Vector2.Clamp(around.Centre + side * away, room.Min + half, room.Max - half))
            .MinBy(place => (!AreaAt(place).Within(around).IsEmpty, RoadBeneath(AreaAt(place)), Vector2.Distance(place, pressed)));
    }

    Rect AreaAt(Vector2 place) => new(place - box.Area.Size / 2, place + box.Area.Size / 2);

    static int RoadBeneath(Rect area)
    {
        var (camera, hidden) = (CameraController.Instance.myCamera, 0);
        foreach (var lane in MapController.Instance.GetPaths().SelectMany(road => road.wayPoint))
        {
            for (var way = 0f; way < lane.length; way += RoadStep)
            {
                if (area.Contains(camera.ToScreen(lane.PositionAt(way))))
                    hidden += lane.length - way < LastStretch ? WorthOfLast : 1;
            }
        }
        return hidden;
    }
}
