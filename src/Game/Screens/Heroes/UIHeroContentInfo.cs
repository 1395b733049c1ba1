namespace Lampway;

/// <summary>The chosen hero with its runes and its level, the price of the next level, and what that brings.</summary>
public class UIHeroContentInfo : Component
{
    /// <summary>How far texts such as "Level +1" rise from the hero's feet, in screen units. Higher up, they would hide the face.</summary>
    const float TextRise = 40;

    const float WelcomeSeconds = 2, RiseSeconds = 1;

    public Text textName = null!, textNickName = null!, textLevel = null!;
    public UISplashArtHero splashArt = null!;

    /// <summary>Replaces the level while the player doesn't have the hero.</summary>
    public UnlockButtonUI unlock = null!;

    /// <summary>The runes that the hero wears.</summary>
    public RuneHeroContent heroContent = null!;

    /// <summary>The button for a battle to try out a hero that the player has. For others, <see cref="unlock"/> has its own button.</summary>
    public Node trial = null!;

    /// <summary>`levels`: all about the hero's level; `next`: its part about the next level; `best`: replaces `next` at the highest level.</summary>
    public Node levels = null!, next = null!, best = null!;

    public Image imgExpHero = null!;
    public Text lbExpHero = null!, nextLevel = null!;
    public PriceButton levelUp = null!;

    /// <summary>What the next level adds to health, attack, armour and resistance.</summary>
    public List<LevelGain> gain = [];

    /// <summary>`levelLight`: the light effect for a new level; `welcome`: for a hero that joins. Each plays when it is activated.</summary>
    public Node levelLight = null!, welcome = null!;

    public SoundClip levelSound = null!, joins = null!;

    /// <summary>What each hero shouts at a new level, by hero id.</summary>
    public List<SoundClip> cheers = [];

    HeroItem _hero = null!;

    public void SetData(int heroId)
    {
        _hero = BaseUser.Instance.InfoData.GetHeroItem(heroId)!;
        textName.text = LocalizeUtils.GetHeroName(heroId);
        textNickName.key = LocalizeKey.HERO_TAG + heroId;
        splashArt.SetData(heroId, _hero.GetSkinSelectedId());
        splashArt.figure.look = _hero.IsUnlock || _hero.IsReadyToJoin ? Look.Normal : Look.Grey;
        heroContent.SetData(heroId);
        unlock.SetData(heroId);
        levels.Active = _hero.IsUnlock;
        trial.Active = _hero.IsUnlock;
        if (_hero.IsUnlock)
            ShowExpElement();
    }

    public override void Deactivated()
    {
        levelLight.Active = false;
        welcome.Active = false;
    }

    /// <summary>Called when the hero has joined. Celebrates that.</summary>
    public void Welcome()
    {
        textName.Node.Punch(.4f, .5f);
        Rejoice(welcome, joins, LocalizeUtils.GetHeroName(_hero.Id), WelcomeSeconds);
    }

    public void HeroTrial() => _hero.BeginTrial();

    public void HandleOnClickLevelUp()
    {
        if (_hero.GetLevelPrice() is not { } price)
            return;

        var hero = _hero;
        var level = hero.Level + 1;
        PopUpUtils.AskFirst(LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_REQUIRE_UPLEVELHERO, price.Quantity), [price], () =>
        {
            if (hero.BuyLevel(level))
                Celebrate(hero);
        });
    }

    void ShowExpElement()
    {
        var (earned, needed) = _hero.LevelProgress;
        var price = _hero.GetLevelPrice();
        textLevel.text = LocalizeUtils.GetLevelText(_hero.Level, LockScene.Instance.LimitMaxLevelHero);
        imgExpHero.fill = _hero.IsAtHighestLevel ? 1 : earned / needed;
        lbExpHero.text = _hero.IsAtHighestLevel ? "" : $"{(int)earned}/{needed}";
        next.Active = price != null;
        textLevel.Node.Active = !_hero.IsAtHighestLevel;
        best.Active = _hero.IsAtHighestLevel;
        if (price == null)
            return;

        nextLevel.text = LocalizeUtils.GetLevelText(_hero.Level + 1);
        levelUp.Show(price);
        ShowGains();
    }

    void ShowGains()
    {
        var data = BaseData.Instance;
        if (data.GetStatsIf(_hero.Id, _hero.Level + 1) is not { } then || data.GetLocalData<BaseHeroData>(LocalDataType.Hero, _hero.Id)?.Total is not { } now)
            return;

        gain[0].Show(then.Health - now.Health);
        gain[1].Show(then.HarderAttack.Max - now.HarderAttack.Max);
        gain[2].Show(then.Armor - now.Armor);
        gain[3].Show(then.Resistance - now.Resistance);
    }

    void Celebrate(HeroItem hero)
    {
        this.PostEvent(EventID.RefreshHeroItem, hero.Id);
        SoundManager.Instance.PlayVoiceSound(cheers.ElementAtOrDefault(hero.Id));
        textLevel.Node.Punch(.4f, .5f);
        Rejoice(levelLight, levelSound, $"{LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_LEVEL)} +1", RiseSeconds);
    }

    void Rejoice(Node light, SoundClip sound, string text, float seconds)
    {
        light.Restart();
        splashArt.Cheer();
        SoundManager.Instance.PlaySound(sound);
        HudTextManager.Instance.ShowGiftText(text, over: splashArt.Node, TextRise, seconds);
    }
}

/// <summary>How much the next level adds to one stat. Hidden if that is nothing or very little.</summary>
public class LevelGain : Component
{
    const float LeastShown = .05f, WholeFrom = 20;

    public Text amount = null!;

    public void Show(float more)
    {
        Node.Active = more >= LeastShown;
        amount.text = "+" + more.ToString(more < WholeFrom ? "0.#" : "0", Languages.Numbers);
    }
}
