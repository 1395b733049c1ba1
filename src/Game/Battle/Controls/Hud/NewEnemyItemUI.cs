namespace Lampway;

/// <summary>The pulsating portrait of a new kind of enemy. A tap opens its description. If nobody taps it, it disappears after a while.</summary>
public class NewEnemyItemUI : Component
{
    const float StaySeconds = 60, PulseSeconds = .5f, GrowSeconds = .25f;

    /// <summary>
    /// Seconds until the notice makes its sound, at any speed of the battle, so that the wave's horn has died away. A boss's notice makes none.
    /// </summary>
    const float SecondsToSound = 3;

    public Image enemyIcon = null!;
    public Node pulsing = null!;
    public SoundClip sound = null!;

    bool _isLeaving;
    Routine _sounding;

    public event Action? Gone;

    public int EnemyId { get; private set; }

    public void Show(int enemyId)
    {
        EnemyId = enemyId;
        _isLeaving = false;
        enemyIcon.picture = BaseData.Instance.GetImageFromResources(PathUtils.EnemyMiniIcon(enemyId));
        Node.Active = true;
        Node.Scale = Vector2.Zero;
        pulsing.Scale = Vector2.One;
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
        pulsing.ScaleTo(.9f, PulseSeconds).Ease(Ease.InOutSine).ThereAndBack().RealTime();
        InvokeProxy.Iinvoke.Invoke(this, Leave, StaySeconds);
        if (!ConfigStatics.listBossEnemyId.Contains(enemyId))
            _sounding = Run(SoundLater());
    }

    public void OnClickBtn()
    {
        if (_isLeaving || GameController.isEndGame || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.NEW_ENEMY_SCENE))
            return;

        Leave();
        SceneManager.Instance.PopUp(SceneNameConstants.NEW_ENEMY_SCENE, EnemyId);
    }

    void Leave()
    {
        _isLeaving = true;
        InvokeProxy.Iinvoke.CancelInvoke(this, Leave);
        _sounding.Stop();
        World.Tweens.Stop(pulsing);
        Node.ScaleTo(0, GrowSeconds).Ease(Ease.InBack).RealTime().OnDone(() =>
        {
            Node.Active = false;
            Gone?.Invoke();
        });
    }

    IEnumerable<Wait> SoundLater()
    {
        yield return Wait.Seconds(SecondsToSound * GamePlayScene.Instance.currentSpeed);   // not real ones, which a pause wouldn't stop
        if (!GameController.isEndGame)
            SoundManager.Instance.PlaySound(sound);
    }
}
