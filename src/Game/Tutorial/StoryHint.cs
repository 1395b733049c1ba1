namespace Lampway;

/// <summary>Says what a new player can do by himself while no lesson is under way: lead his heroes, and build. Each until he has done it.</summary>
public class StoryHint : Component
{
    const float FadeSeconds = .25f;

    /// <summary>Whoever hasn't taken it up by then does without.</summary>
    const int LastWave = 3;

    public Group fader = null!;
    public Node lead = null!, build = null!;

    int _cheapest;
    bool _isShown;

    static GameData Battle => GameData.Instance;

    static bool IsFree => Battle.CurrentWave is > 0 and <= LastWave && !GameController.isEndGame && !MapTutorial.Instance.IsWon
        && !TutorialManager.Instance.IsRunning && !TowerOption.Instance.IsOpen;

    public override void Started()
    {
        Node.Active = StartGameData.IsStory;
        if (!StartGameData.IsStory)
            return;

        _cheapest = GameController.Instance.basicTower.Min(tower => tower.GetCost());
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
        var isWanted = IsFree && (lead.Active || (build.Active && Battle.Gold >= _cheapest));
        if (isWanted == _isShown)
            return;

        _isShown = isWanted;
        fader.FadeTo(isWanted ? 1 : 0, FadeSeconds).RealTime();
    }

    void NoteOrder(Vector3 point, bool isAccepted)
    {
        if (isAccepted && UIManager.Instance.currentUI is HeroButton)
            lead.Active = false;
    }

    /// <summary>Those of the lessons, which come before the first wave, don't count.</summary>
    void NoteTower(BaseTower tower)
    {
        if (Battle.CurrentWave > 0)
            build.Active = false;
    }
}
