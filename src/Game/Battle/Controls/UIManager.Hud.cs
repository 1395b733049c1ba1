namespace Lampway;

// The buttons that lie over the battle, and the switches by which a lesson or a scene hides them.
public partial class UIManager
{
    public List<HeroButton> listBtnHero = [];
    public UnitInfoPanel? unitInfo;
    public Node? btnSpeedUp, btnPause;
    public Text? pace;
    public FlyingCoins? coins;

    /// <summary>The unit that is selected, if any.</summary>
    public BaseUnit? currentUnit => unitInfo?.Unit;

    public void UpdateUISpeedUp(int speed)
    {
        pace?.Write($"x{speed}");
        pace?.Node.Punch(.4f, .3f).RealTime();
    }

    public void SetHideBtnSpeedUp(bool isEnable) => btnSpeedUp?.Active = isEnable;
    public void SetHideBtnPause(bool isEnable) => btnPause?.Active = isEnable;

    public void HideAllBtnHero() => listBtnHero.ForEach(button => button.Node.Active = false);
    public void HideAllSkillHero() => listBtnHero.ForEach(button => button.mySkill.SetCanSkill(false));
    public void ShowBtnHero(int heroId) => ButtonOf(heroId)?.Node.Active = true;
    public void ShowBtnSkill(int heroId) => GetButtonSkill(heroId)?.SetCanSkill(true);

    public SkillButton? GetButtonSkill(int heroId) => ButtonOf(heroId)?.mySkill;

    HeroButton? ButtonOf(int heroId) => listBtnHero.Find(button => button.myHero?.id == heroId);
}
