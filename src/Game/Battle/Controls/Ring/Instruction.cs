namespace Lampway;

/// <summary>The card beside the ring of buttons around a build spot. It explains the tower or skill that one of them offers.</summary>
public class Instruction : Component
{
    const float FadeSeconds = .1f;

    /// <summary>How far the card is to the side of the ring of buttons, middle to middle, in 1280ths of the screen's width.</summary>
    const float Distance = 317;

    /// <summary>The least distance from the screen's left edge to the card's middle, in 1280ths of the screen's width.</summary>
    const float LeftLimit = 202;

    /// <summary>The greatest distance from the screen's left edge to the card's middle, in 1280ths of the screen's width.</summary>
    const float RightLimit = 1078;

    public TowerOption ring = null!;
    public Box box = null!;
    public Group fader = null!;
    public Text title = null!, body = null!, lacking = null!;
    public Node stats = null!;
    public StatRow health = null!, armor = null!, resist = null!, damage = null!, speed = null!, range = null!;

    TowerButton? _button;

    public void ShowTower(TowerButton button, BaseTower tower)
    {
        SetStat(tower);
        Show(button, LocalizeUtils.GetTowerName(tower.id, tower.GetTowerId()),
            button.isLock ? WayToUnlock(tower) : LocalizeUtils.GetText($"{LocalizeKey.TOWER_DESCRIPTION}{tower.id}_{tower.GetTowerId()}"));
    }

    /// <summary>Explains a tower's skill at that level.</summary>
    public void ShowSkill(TowerButton button, BaseTower tower, int level)
    {
        var name = $"{tower.id}_{tower.GetTowerId()}_{button.id}";
        var values = tower.mySkills[button.id].skill.GetDetails(level);
        stats.Active = false;
        Show(button, LocalizeUtils.GetText(LocalizeKey.TOWER_SKILL_NAME + name), LocalizeUtils.GetFormattedText(LocalizeKey.TOWER_SKILL_DETAILS + name,
            values.param0, values.param1, values.param2, values.param3, values.param4, values.param5));
    }

    /// <summary>Updates how much gold the player lacks for what the card explains.</summary>
    public void Refresh()
    {
        if (_button != null)
            Fit(_button);
    }

    public void Hide()
    {
        _button = null;
        if (Node.Active)
            fader.FadeTo(0, FadeSeconds).RealTime().OnDone(() => Node.Active = false);
    }

    /// <summary>Returns the text on where to get a locked tower: a family's third specialisation in the shop, any other on a later map.</summary>
    static string WayToUnlock(BaseTower tower) => tower.branch == ConfigStatics.TOWER_BRANCH_INDEX_2
        ? LocalizeUtils.GetText(LocalizeKey.GO_TO_SHOP_UNLOCK_TOWER)
        : StartGameData.IsFirstTutorial() ? LocalizeUtils.GetText(LocalizeKey.UNLOCK_AFTER_PROLOGUE)
        : LocalizeUtils.GetFormattedText(LocalizeKey.TITLE_UNLOCK_AFTER_MAP, StartGameData.selectedMapId);

    /// <summary>Shows the tower's values. For a barracks, they are those of each soldier.</summary>
    void SetStat(BaseTower tower)
    {
        var isBarracks = tower is BarrackTower;
        stats.Active = true;
        health.Node.Active = armor.Node.Active = resist.Node.Active = isBarracks;

        health.Show(tower.maxHealth);
        armor.Show(tower.maxArmor);
        resist.Show(tower.maxResistance);
        if (isBarracks)
            damage.ShowBlowOf(tower);
        else
            damage.ShowShotOf(tower);
        speed.ShowAttackSpeed(tower.maxAttackSpeed);
        range.ShowRange(tower.maxAttackRange);
    }

    void Show(TowerButton button, string heading, string text)
    {
        _button = button;
        title.text = heading;
        body.text = text;
        Node.Active = true;
        Fit(button);
        fader.FadeTo(1, FadeSeconds).RealTime();
    }

    void Fit(TowerButton button)
    {
        lacking.Node.Active = button.notEnough;
        lacking.text = LocalizeUtils.GetFormattedText("gameplay/gold_lacking", button.GoldLacking);
        box.LayOut();
        box.offset = PlaceBeside(button);
    }

    /// <summary>Returns the place of the card's middle: on the button's side of the ring or, if there is no room, on the other side.</summary>
    Vector2 PlaceBeside(TowerButton button)
    {
        var middle = ring.ring.offset;
        var room = ring.Room;
        var scale = World.Screen.Size.X / Screen.LeastWidth;
        var away = Distance * scale;
        var x = button.box.offset.X > 0 ? middle.X + away : middle.X - away;
        if (x < LeftLimit * scale)
            x = middle.X + away;
        else if (x > RightLimit * scale)
            x = middle.X - away;

        var half = box.Area.Size.Y / 2;
        return new(x, Math.Clamp(middle.Y, room.Min.Y + half, room.Max.Y - half));
    }
}
