namespace Lampway;

/// <summary>A hero to choose, for a battle or in a bundle of the shop. Heroes that the player can't choose are grey.</summary>
public class ButtonHeroUI : BaseButtonUI
{
    public Image img = null!;
    public Text? lbLevel;

    /// <summary>Shown while the hero is chosen.</summary>
    public Node checkGo = null!;

    /// <summary>The lock on a hero who can't be chosen, because they haven't joined the player yet.</summary>
    public Node? lockGo;

    /// <summary>The badge with the hero's level. Hidden while the hero is locked.</summary>
    public Node? badge;

    /// <summary>Called when the hero is clicked.</summary>
    public Action<ButtonHeroUI>? callback;

    /// <summary>The place where the chosen hero is shown. Null if the hero isn't chosen.</summary>
    public ButtonSelectHeroUI? btnSelected { get; set; }

    public int id { get; private set; }
    public int Level { get; private set; }

    /// <summary>True if the player can choose the hero: for a battle, one who has joined them or is a feast's guest; in a bundle, any.</summary>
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
