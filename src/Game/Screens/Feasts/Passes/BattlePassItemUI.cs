namespace Lampway;

/// <summary>One step of a pass: what it requires, its free reward, and the one for players who have bought the pass.</summary>
public class BattlePassItemUI : Component
{
    public Text uiWave = null!;

    /// <summary>Shown behind the label of a step that the player has reached.</summary>
    public Node reached = null!;

    public PassRewardUI free = null!, premium = null!;

    /// <summary>The reward if there is only one row. It takes the place of both.</summary>
    public PassRewardUI alone = null!;

    public void SetData(PassUI screen, IPass pass, int step, string label)
    {
        uiWave.text = label;
        reached.Active = pass.IsReached(step);
        (screen.HasPremium ? free : alone).SetData(screen, pass, step, PassTrack.Free);
        premium.SetData(screen, pass, step, PassTrack.Premium);
        free.Node.Active = screen.HasPremium;
        premium.Node.Active = screen.HasPremium;
        alone.Node.Active = !screen.HasPremium;
    }
}

/// <summary>The reward of one step on one row, and whether it can be claimed, has been claimed, or is still locked.</summary>
public class PassRewardUI : Component
{
    const float FadedAlpha = .5f;

    public Image ground = null!;
    public ListItemViewUI gifts = null!;
    public Node claim = null!, received = null!, locked = null!;

    Action _claim = null!;

    public void SetData(PassUI screen, IPass pass, int step, PassTrack track)
    {
        _claim = () => screen.Claim(step, track);
        gifts.SetData(pass.Pass.Steps[step].Gifts(track), callback: null, canShowPopupInfo: true, gift => pass.KeyOf(step, track, gift));
        claim.Active = pass.CanClaim(step, track);
        received.Active = pass.IsClaimed(step, track);
        locked.Active = !claim.Active && !received.Active;
        SceneUtils.SetAlpha(ground, pass.FadesRewards && !claim.Active ? FadedAlpha : 1);
    }

    public void OnClickClaim() => _claim();
}
