namespace Lampway;

/// <summary>One hero among all whom the player can choose from. Those he doesn't have yet are dull, and lead to where he gets them.</summary>
public class ButtonHeroUI : BaseButtonUI
{
    public Image img = null!;
    public Text? lbLevel;

    /// <summary>Shown while he is in the team.</summary>
    public Node checkGo = null!;

    /// <summary>Shown while he is still locked, and once he isn't.</summary>
    public Node? lockGo, badge;

    /// <summary>Hears of each press.</summary>
    public Action<ButtonHeroUI>? callback;

    /// <summary>The slot that he stands in.</summary>
    public ButtonSelectHeroUI? btnSelected { get; set; }

    public int id { get; private set; }
    public int Level { get; private set; }

    /// <summary>The player has him, or is lent him for this battle.</summary>
    public bool IsAvailable { get; private set; }

    public void SetData(HeroItem hero, int level, bool isAvailable)
    {
        id = hero.Id;
        Level = level;
        IsAvailable = isAvailable;
        btnSelected = null;
        Node.Name = $"hero_{hero.Id}";
        img.picture = BaseData.Instance.GetHeroImageFromResources(hero.Id, hero.GetSkinSelectedId());
        img.look = isAvailable ? Look.Normal : Look.Grey;
        lbLevel?.text = $"{level}";
        checkGo.Active = false;
        lockGo?.Active = !isAvailable;
        badge?.Active = isAvailable;
    }

    public override void OnClickBtn()
    {
        TypeSound = IsAvailable ? SoundManager.UI_SOUND.CLICK : SoundManager.UI_SOUND.POPUP_OPEN;
        base.OnClickBtn();
        callback?.Invoke(this);
    }
}
