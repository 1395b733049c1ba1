namespace Lampway;

/// <summary>Leads from the world map to another part of the game. It opens with a victory, and until then says with which.</summary>
public class Door : BaseButtonUI
{
    const float ArriveSeconds = .45f, RattleSeconds = .35f;

    /// <summary>The map to win first; 0 if it is open from the start.</summary>
    public int opensAfter;

    /// <summary>The scene behind it.</summary>
    public string leadsTo = "";

    /// <summary>It goes on calling whoever has been in: what is left there was left by mistake.</summary>
    public bool insists;

    public Image sign = null!;
    public Text caption = null!;

    /// <summary>Shown while it is shut.</summary>
    public Node padlock = null!;
    public BadgeUI badge = null!;

    bool _isAnswered;

    /// <summary>Is pressed while it is open.</summary>
    public event Action? onEnter;

    public event Action? CallChanged;

    /// <summary>Testers may go anywhere.</summary>
    public bool IsOpen => IsEarned || LockScene.Instance.IsTest;

    public bool IsEarned => opensAfter == 0 || BaseUser.Instance.InfoData.CheckUnlockMap(opensAfter);

    /// <summary>Something waits there, and the player hasn't been in since his last battle: what he left lying, he knows of.</summary>
    public bool IsCalling => IsOpen && badge.Count > 0 && (insists || !_isAnswered);

    public override void Created()
    {
        base.Created();
        badge.Changed += () => Answer(_isAnswered && badge.Count > 0);
    }

    public void CallAgain() => Answer(false);

    /// <param name="isNext">Of all doors that are shut, this one is shown.</param>
    public void Show(bool isNext)
    {
        SetActive(IsOpen || isNext);
        (padlock.Active, badge.Node.Active) = (!IsOpen, IsOpen);
        sign.look = IsOpen ? Look.Normal : Look.Grey;
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        if (IsOpen)
        {
            Answer(badge.Count > 0);
            World.Guard(this, onEnter);
            return;
        }

        padlock.Punch(.25f, RattleSeconds);
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetFormattedText(LocalizeKey.DOOR_OPENS_AFTER, opensAfter, caption.text));
    }

    /// <summary>It has just opened, and springs up.</summary>
    public void Announce(float delay)
    {
        Node.Scale = Vector2.Zero;
        Node.ScaleTo(1, ArriveSeconds).Delay(delay).Ease(Ease.OutBack);
    }

    void Answer(bool isAnswered)
    {
        _isAnswered = isAnswered;
        World.Guard(this, CallChanged);
    }
}
