namespace Lampway;

/// <summary>Says what a new player can do by himself while no lesson is under way: lead his heroes, and build.</summary>
public class StoryHint : BattleHint
{
    /// <summary>Whoever hasn't led anybody by then does without.</summary>
    const int LastWaveToLead = 3;

    /// <summary>So much gold does nothing in a purse. Whoever has built is only reminded of that.</summary>
    const int Plenty = 200;

    public Node lead = null!, build = null!;

    int _goldToBuild;
    bool _hasLed;

    static GameData Battle => GameData.Instance;

    static bool IsFree => Battle.CurrentWave > 0 && !GameController.isEndGame && !MapTutorial.Instance.IsWon
        && !TutorialManager.Instance.IsRunning && !TowerOption.Instance.IsOpen;

    public override void Started()
    {
        Node.Active = StartGameData.IsStory;
        if (!StartGameData.IsStory)
            return;

        _goldToBuild = LowestPrice;
        EventManager.TargetDone += NoteOrder;
        EventManager.NewTowerBuilt += NoteTower;
    }

    public override void Destroyed()
    {
        EventManager.TargetDone -= NoteOrder;
        EventManager.NewTowerBuilt -= NoteTower;
    }

    public override void Step()
    {
        var canLead = !_hasLed && Battle.CurrentWave <= LastWaveToLead;
        var canBuild = Battle.Gold >= _goldToBuild;
        var isWanted = IsFree && (canLead || canBuild);
        if (isWanted)
        {
            lead.Active = canLead;
            build.Active = canBuild;
        }
        Show(isWanted);
    }

    void NoteOrder(Vector3 point, bool isAccepted) => _hasLed |= isAccepted && UIManager.Instance.currentUI is HeroButton;

    /// <summary>Those of the lessons, which come before the first wave, don't count.</summary>
    void NoteTower(BaseTower tower)
    {
        if (Battle.CurrentWave > 0)
            _goldToBuild = Plenty;
    }
}
