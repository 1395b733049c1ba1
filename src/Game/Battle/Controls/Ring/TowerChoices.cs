namespace Lampway;

/// <summary>Offers a tower, or shows a lock if the tower is locked in this battle.</summary>
public abstract class NewTowerButton : TowerButton
{
    public override bool isLock => !GameData.Instance.CheckTowerUnlock(Offer.id, Offer.level, Offer.branch);

    /// <summary>The template of the offered tower.</summary>
    protected BaseTower Offer { get; private set; } = null!;

    protected override int Price => Offer.cost;
    protected override string PriceText => isLock ? "---" : base.PriceText;

    protected abstract BaseTower FindOffer();

    protected override void Dress()
    {
        Offer = FindOffer();
        icon.picture = isLock ? lockImage : Offer.myIcon;
    }

    protected override void Preview()
    {
        base.Preview();
        Ring.info.ShowTower(this, Offer);
    }
}

/// <summary>Offers the first tower of a family, for an empty build spot.</summary>
public class BuildButton : NewTowerButton
{
    public override TowerOption.ACTION myAction => TowerOption.ACTION.BUILD;

    protected override bool IsOffered(BaseTower? tower) => tower == null && GameController.Instance.basicTower.Any(IsOfFamily);

    protected override BaseTower FindOffer() => GameController.Instance.basicTower.First(IsOfFamily);

    protected override void PressLocked() { }

    protected override void Choose()
    {
        base.Choose();
        Ring.ShowGhost(Offer);
    }

    protected override void CarryOut()
    {
        var tower = TowerSpawner.Instance.GetTower(Offer);
        tower.InitTower(Spot);
        EventManager.OnNewTowerBuilt(tower);
    }

    bool IsOfFamily(BaseTower template) => template.id == id;
}

/// <summary>Offers a tower's next level. Hidden if there is none, or a choice between specialisations instead.</summary>
public class UpgradeButton : NewTowerButton
{
    public override TowerOption.ACTION myAction => TowerOption.ACTION.UPGRADE;

    protected override bool IsOffered(BaseTower? tower) => tower?.nextLevelTower.Length == 1;

    protected override BaseTower FindOffer() => Tower.nextLevelTower[id];

    protected override void Preview()
    {
        base.Preview();
        if (!isLock)
            RangeCircles.Instance.ShowUpgrade(Tower, Offer);
    }

    protected override void CarryOut()
    {
        var old = Tower;
        old.OnUpgrade(id);
        EventManager.OnUpgradeTower(old, Tower);
        EventManager.OnNewTowerBuilt(Tower);
    }
}

/// <summary>Offers one of a tower's specialisations.</summary>
public class BranchButton : UpgradeButton
{
    protected override bool IsOffered(BaseTower? tower) => tower?.nextLevelTower.Length > Math.Max(id, 1);
}

/// <summary>Offers the next level of a skill, for a specialised tower.</summary>
public class TowerSkillButton : TowerButton
{
    /// <summary>A gauge that shows how many of the skill's levels the player has bought.</summary>
    public Image skillLevel = null!;

    Skills _tracker = null!;

    public override TowerOption.ACTION myAction => TowerOption.ACTION.SKILL;

    protected override bool IsExhausted => NextLevel >= _tracker.skill.MaxLevel;
    protected override int Price => _tracker.skill.GetPrice(NextLevel);
    protected override string PriceText => isLock ? "max" : base.PriceText;

    int NextLevel => _tracker.level + 1;

    protected override bool IsOffered(BaseTower? tower) => tower is { nextLevelTower: [] } && id < tower.mySkills.Count;

    protected override void Dress()
    {
        _tracker = Tower.mySkills[id];
        icon.picture = _tracker.skill.icon;
        skillLevel.fill = (float)NextLevel / _tracker.skill.MaxLevel;
    }

    protected override void Preview() => Ring.info.ShowSkill(this, Tower, Math.Min(NextLevel, _tracker.skill.MaxLevel - 1));

    protected override void CarryOut()
    {
        Tower.OnUpgradeSkill(id);
        EventManager.OnUpgradeSkill(Tower, _tracker.skill, _tracker.level);
        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.CONFIRM);
    }
}

/// <summary>Sells the tower for the gold that the button shows.</summary>
public class SellButton : TowerButton
{
    public override TowerOption.ACTION myAction => TowerOption.ACTION.SELL;

    protected override string PriceText => $"{Tower.GetSellCost()}";

    protected override bool IsOffered(BaseTower? tower) => tower is { unsellable: false };

    protected override void CarryOut()
    {
        var tower = Tower;
        tower.OnSell();
        Spot.myTower = null;
        EventManager.OnTowerSold(tower);
    }
}

/// <summary>Lets the player choose where a tower's soldiers stand, with the next tap on the map. Needs no second press.</summary>
public class RallyButton : TowerButton
{
    public override TowerOption.ACTION myAction => TowerOption.ACTION.RALLY;

    protected override string PriceText => "";

    protected override bool IsOffered(BaseTower? tower) => tower is HasUnitTower;

    protected override void Press() => CarryOut();

    protected override void CarryOut()
    {
        var manager = UIManager.Instance;
        manager.CloseCurrentUI(isFree: false);
        manager.SetRallyArea(Spot.Position, Tower.rallyRange);
        manager.myUIState = UI_STATE.RALLY;

        // After the change of state, because the tower stops listening at the next one.
        var troop = (HasUnitTower)Tower;
        EventManager.RallyDone += troop.HandleOnRallyDone;
        EventManager.UIStateChanged += troop.HandleOnRallyCancel;
        RangeCircles.Instance.ShowRallyArea(Tower);
    }
}
