namespace Lampway;

/// <summary>One map on the home screen: its picture, the stars won there, and its price or its lock.</summary>
public class MapCard : Component
{
    const float GrowSeconds = .35f, FirstStarSeconds = .5f, SecondsBetweenStars = .2f, UnlockSeconds = 1.2f;

    public int map;

    public Node face = null!, play = null!, padlock = null!;
    public Image view = null!;
    public List<Image> star = [];
    public Text caption = null!, story = null!, cost = null!;
    public SoundClip refusal = null!, unlock = null!;

    bool _isOpen;

    /// <summary>What opens this map, or this level of it.</summary>
    string _condition = "";

    /// <summary>A map opens with the victory on the one before it; there, a harder level opens with all stars of the easier one.</summary>
    public void Show(DifficultyType difficulty)
    {
        var (info, record) = (BaseUser.Instance.InfoData, BaseUser.Instance.InfoData.GetMap(map)!);
        var (won, isReached) = (record.StarsOf(difficulty), map == 1 || info.CheckUnlockMap(map - 1));
        var isOpen = isReached && record.CheckUnlockDifficulty(difficulty);
        for (var i = 0; i < star.Count; i++)
            (star[i].Node.Active, star[i].Node.Scale) = (i < won, Vector2.One);

        (caption.key, story.key) = (LocalizeKey.MAP_NAME + map, LocalizeKey.MAP_DETAILS + map);
        cost.Write($"{DataUtils.GetEnergyPlay(GameMode.CAMPAIGN, difficulty)}");
        (_isOpen, play.Active, padlock.Active, padlock.Scale) = (isOpen, isOpen, !isOpen, Vector2.One);
        view.look = isOpen ? Look.Normal : Look.Grey;
        _condition = !isReached ? LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTIFY_REQUIRE_MAP, map - 1)
            : LocalizeUtils.GetText(difficulty == DifficultyType.HELL ? LocalizeKey.POPUP_NOTIFY_CHALLENGE_STAR_REQUIRE : LocalizeKey.POPUP_NOTIFY_REQUIRE_STAR);
    }

    public void Arrive(float delay) => Grow(face, delay);

    /// <summary>Its stars come up one by one.</summary>
    public void Celebrate()
    {
        for (var i = 0; i < star.Count; i++)
            Grow(star[i].Node, FirstStarSeconds + i * SecondsBetweenStars);
    }

    /// <summary>The lock is seen to go; the map can be tapped before it has.</summary>
    public void Unlock()
    {
        padlock.Active = true;
        padlock.ScaleTo(0, GrowSeconds).Delay(UnlockSeconds - GrowSeconds).Ease(Ease.InBack);
        Grow(play, UnlockSeconds);
        InvokeProxy.Iinvoke.Invoke(this, SoundUnlock, UnlockSeconds - GrowSeconds);
    }

    public void OnClick()
    {
        if (_isOpen)
        {
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.CONFIRM);
            Node.GetAbove<WorldMapScene>()!.Play(map);
        }
        else
        {
            SoundManager.Instance.PlaySound(refusal);
            padlock.Punch(.25f, GrowSeconds);
            PopUpUtils.ShowNotifyPopup(_condition);
        }
    }

    void SoundUnlock() => SoundManager.Instance.PlaySound(unlock);

    static void Grow(Node what, float delay)
    {
        what.Scale = Vector2.Zero;
        what.ScaleTo(1, GrowSeconds).Delay(delay).Ease(Ease.OutBack);
    }
}
