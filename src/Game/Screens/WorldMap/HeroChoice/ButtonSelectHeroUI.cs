namespace Lampway;

/// <summary>A place for a chosen hero, in the team for a battle or in a bundle of the shop. It is free while its object is inactive.</summary>
public class ButtonSelectHeroUI : BaseButtonUI
{
    const float ArriveScale = .8f, ArriveSeconds = .2f;

    public LoadingHeroItemUI card = null!;

    /// <summary>Called when the place is clicked.</summary>
    public Action<ButtonSelectHeroUI>? callback;

    /// <summary>The hero on this place. Null if it is free.</summary>
    public ButtonHeroUI? btnHero { get; private set; }

    public void Select(ButtonHeroUI hero)
    {
        btnHero = hero;
        hero.btnSelected = this;
        card.SetData(hero.id, hero.Level);
        hero.checkGo.Active = Node.Active = true;
        Node.Scale = new Vector2(ArriveScale);
        Node.ScaleTo(1, ArriveSeconds).Ease(Ease.OutBack).RealTime();
    }

    public void Deselect()
    {
        if (btnHero != null)
        {
            btnHero.checkGo.Active = false;
            btnHero.btnSelected = null;
        }
        btnHero = null;
        Node.Active = false;
    }

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        callback?.Invoke(this);
    }
}

/// <summary>The card on a <see cref="ButtonSelectHeroUI"/>, with the chosen hero's portrait and level.</summary>
public class LoadingHeroItemUI : Component
{
    public Image imgHero = null!;
    public Text lbLevel = null!;

    public void SetData(int heroId, int level)
    {
        var skin = BaseUser.Instance.InfoData.GetHeroItem(heroId)?.GetSkinSelectedId() ?? Constants.DEFAULT_HERO_SKIN_ID;
        imgHero.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroInfoIcon(heroId, skin));
        lbLevel.text = $"{level}";
    }
}
