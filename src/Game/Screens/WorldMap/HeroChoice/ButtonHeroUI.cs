namespace Lampway;

/// <summary>A hero that the player can choose for a battle. Heroes that they don't have yet are grey, and lead to where they can be unlocked.</summary>
public class ButtonHeroUI : BaseButtonUI
{
    public Image img = null!;
    public Text? lbLevel;

    /// <summary>Shown while the hero is in the team.</summary>
    public Node checkGo = null!;

    /// <summary>The first is shown while the hero is locked, the second while not.</summary>
    public Node? lockGo, badge;

    /// <summary>Called when the hero is clicked.</summary>
    public Action<ButtonHeroUI>? callback;

    /// <summary>The hero's place in the team. Null if the hero isn't in it.</summary>
    public ButtonSelectHeroUI? btnSelected { get; set; }

    public int id { get; private set; }
    public int Level { get; private set; }

    /// <summary>True if the player has the hero, or if the hero is lent for this battle.</summary>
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
