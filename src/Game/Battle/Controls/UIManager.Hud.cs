/*
 * Lets other code switch single controls of the battle on or off and show its speed. Heroes'
 * buttons and skills are found by hero id through ButtonOf and shown through Introduce, while the
 * SetHide methods switch without animation. Controls that are null are skipped.
 */
namespace Lampway;

// The buttons over the battle, and how tutorials hide and show them.
public partial class UIManager
{
    const float NoticedShare = .35f, NoticedSeconds = .6f;

    public List<HeroButton> listBtnHero = [];
    public UnitInfoPanel? unitInfo;
    public Node? btnSpeedUp, btnPause, btnPowerUp;

    public Text? pace;
    public FlyingCoins? coins;

    /// <summary>The selected unit, or null.</summary>
    public BaseUnit? currentUnit => unitInfo?.Unit;

    public void UpdateUISpeedUp(int speed)
    {
        // Only 1 and 3 are shown as they are; any other speed, such as 0, reads "x2".
        pace?.Write($"x{(speed is 1 or 3 ? speed : 2)}");
        pace?.Node.Punch(.4f, .3f).RealTime();
    }

    /// <summary>
    /// Despite the name, true shows the button and false hides it, as in the next two methods.
    /// </summary>
    public void SetHideBtnSpeedUp(bool isEnable) => btnSpeedUp?.Active = isEnable;
    public void SetHideBtnPause(bool isEnable) => btnPause?.Active = isEnable;
    public void SetHideBtnPowerUp(bool isEnable) => btnPowerUp?.Active = isEnable;

    /// <summary>Shows a control that was hidden, with a short animation so that the player notices it.</summary>
    public static void Introduce(Node? control)
    {
        // A control that is already active isn't animated again, so repeated calls do no harm.
        if (control is not { Active: false })
            return;

        control.Active = true;
        control.Punch(NoticedShare, NoticedSeconds).RealTime();
    }

    public void HideAllBtnHero() => listBtnHero.ForEach(button => button.Node.Active = false);
    public void HideAllSkillHero() => listBtnHero.ForEach(button => button.mySkill.SetCanSkill(false));
    public void ShowBtnHero(int heroId) => Introduce(ButtonOf(heroId)?.Node);
    public void ShowBtnSkill(int heroId)
    {
        // A skill button without data stays as it is.
        if (GetButtonSkill(heroId) is { Data: not null } skill)
            Introduce(skill.Node);
    }

    public SkillButton? GetButtonSkill(int heroId) => ButtonOf(heroId)?.mySkill;

    /// <summary>
    /// Null if no button has that hero; buttons without a hero never match.
    /// </summary>
    HeroButton? ButtonOf(int heroId) => listBtnHero.Find(button => button.myHero?.id == heroId);
}
