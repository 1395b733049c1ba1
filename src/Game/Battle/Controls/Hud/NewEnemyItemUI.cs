namespace Lampway;

/// <summary>
/// The pulsing portrait of a new kind of enemy. A tap tells more of it; that of a boss stays until he has fallen, but calm. Left alone, it
/// stays for a minute of battle, and then until another kind needs its place.
/// </summary>
public class NewEnemyItemUI : Component
{
    const float StaySeconds = 60, PulseSeconds = .5f, GrowSeconds = .25f;

    /// <summary>It appears with the first of its wave, whose horn is still heard. A boss is announced by himself.</summary>
    const float SecondsToSound = 3;

    public Image enemyIcon = null!;
    public Node pulsing = null!, glow = null!, word = null!;
    public SoundClip sound = null!;

    UnitRef _boss;
    bool _isRead;
    double _shownAt;
    Routine _sounding;

    public event Action? Gone;

    public int EnemyId { get; private set; }
    public bool IsLeaving { get; private set; }
    public bool MayLeave => _boss.Unit == null && World.Clock.Now >= _shownAt + StaySeconds;

    /// <param name="boss">If it is one.</param>
    public void Show(int enemyId, UnitRef boss = default)
    {
        (EnemyId, _boss, _isRead, IsLeaving, _shownAt) = (enemyId, boss, false, false, World.Clock.Now);
        enemyIcon.picture = BaseData.Instance.GetImageFromResources(PathUtils.EnemyMiniIcon(enemyId));
        (Node.Active, Node.Scale, pulsing.Scale, glow.Active, word.Active) = (true, Vector2.Zero, Vector2.One, true, true);
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
        pulsing.ScaleTo(.9f, PulseSeconds).Ease(Ease.InOutSine).ThereAndBack().RealTime();
        if (!ConfigStatics.listBossEnemyId.Contains(enemyId))
            _sounding = Run(SoundLater());
    }

    public override void Step()
    {
        if (_isRead && !IsLeaving && _boss.Unit == null)
            Leave();
    }

    public void OnClickBtn()
    {
        if (IsLeaving || GameController.isEndGame || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.NEW_ENEMY_SCENE))
            return;

        _isRead = true;
        CalmDown();
        SceneManager.Instance.PopUp(SceneNameConstants.NEW_ENEMY_SCENE, EnemyId);
    }

    public void Leave()
    {
        IsLeaving = true;
        _sounding.Stop();
        World.Tweens.Stop(pulsing);
        Node.ScaleTo(0, GrowSeconds).Ease(Ease.InBack).RealTime().OnDone(() =>
        {
            Node.Active = false;
            Gone?.Invoke();
        });
    }

    /// <summary>Read, it calls for nobody any more.</summary>
    void CalmDown()
    {
        World.Tweens.Stop(pulsing);
        (pulsing.Scale, glow.Active, word.Active) = (Vector2.One, false, false);
    }

    IEnumerable<Wait> SoundLater()
    {
        yield return Wait.RealSeconds(SecondsToSound);
        if (!GameController.isEndGame)
            SoundManager.Instance.PlaySound(sound);
    }
}
