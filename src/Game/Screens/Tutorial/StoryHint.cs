namespace Lampway;

/// <summary>Tells the player during the prologue what they can do between the lessons: move heroes, and build.</summary>
public class StoryHint : BattleHint
{
    /// <summary>The last wave, counted from 1, in which the player is told to move heroes.</summary>
    const int LastWaveToLead = 3;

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

    /// <summary>Called when a tower is built or upgraded. After the lessons about that, the next hint to build then waits for more gold.</summary>
    void NoteTower(BaseTower tower)
    {
        if (Battle.CurrentWave > 0)
            _goldToBuild = Plenty;
    }
}
