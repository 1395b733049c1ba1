namespace Lampway;

/// <summary>The hero room's tab with a hero's four skills, and the points to train them.</summary>
public class ContentSkillHero : ITabContentHeroInfo
{
    /// <summary>How many unspent skill points the hero has.</summary>
    public Text lbSkillPoint = null!;

    /// <summary>Says which level a skill point would bring the chosen skill, or why the skill can't be trained.</summary>
    public Text lbTraining = null!;

    public Button btnTrain = null!;
    public PriceButton btnResetSkill = null!;

    /// <summary>The rows of the list, in the order of the skills.</summary>
    public List<SkillHeroItemUI> listSkill = [];

    public SoundClip? trained;

    int _heroId, _indexSkill;

    HeroItem Hero => BaseUser.Instance.InfoData.GetHeroItem(_heroId)!;

    /// <summary>Shows a hero's skills. If another hero was shown before, chooses the first skill.</summary>
    public override void SetData(int heroId)
    {
        if (heroId != _heroId)
            _indexSkill = 0;
        _heroId = heroId;
        var hero = Hero;
        foreach (var (index, row) in listSkill.Index())
            row.SetData(hero, index, isSelected: index == _indexSkill);
        ShowTraining(hero);
    }

    public void OnClickSkill(SkillHeroItemUI row)
    {
        _indexSkill = listSkill.IndexOf(row);
        SetData(_heroId);
    }

    /// <summary>Spends a point on the chosen skill, or says why that isn't possible.</summary>
    public void TrainSkill()
    {
        if (!Hero.TrainSkill(_indexSkill))
        {
            PopUpUtils.ShowNotifyPopup(lbTraining.text);
            return;
        }

        this.PostEvent(EventID.RefreshHeroItem, _heroId);
        listSkill[_indexSkill].ShowTrained();
        SoundManager.Instance.PlaySound(trained);
    }

    public void OnClickBtnResetSkill()
    {
        if (Hero.BuySkillReset())
            this.PostEvent(EventID.RefreshHeroItem, _heroId);
    }

    void ShowTraining(HeroItem hero)
    {
        var points = hero.UpdatePointSkill();
        var limit = hero.GetTrainingLimit(_indexSkill);
        var canGrow = hero.Level < LockScene.Instance.LimitMaxLevelHero;

        lbSkillPoint.text = LocalizeUtils.GetFormattedText(LocalizeKey.HERO_SKILL_POINTS, points);
        lbTraining.text = limit switch
        {
            TrainingLimit.NotOwned => LocalizeUtils.GetText(LocalizeKey.HERO_SKILL_NOT_OWNED),
            TrainingLimit.HighestLevel => LocalizeUtils.GetText(LocalizeKey.POPUP_NOTIFY_MAXLEVELSKILL),
            TrainingLimit.HeroLevel => LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTIFY_REQUIRE_LEVEL, hero.LevelToTrain(_indexSkill)),
            TrainingLimit.NoPoints => LocalizeUtils.GetText(canGrow ? LocalizeKey.HERO_SKILL_NO_POINTS : LocalizeKey.HERO_SKILL_ALL_SPENT),
            _ => LocalizeUtils.GetFormattedText(LocalizeKey.HERO_SKILL_NEXT, hero.GetSkill(_indexSkill).level + 1),
        };

        // While there are points, the train button works for all skills. If the chosen one can't be trained, a click says why, so the text is hidden.
        lbTraining.Node.Active = points == 0 || limit == TrainingLimit.None;
        btnTrain.Node.Active = hero.IsUnlock && (points > 0 || canGrow);
        SceneUtils.SetStateButton(btnTrain, points > 0);
        btnResetSkill.Node.Active = hero.IsUnlock;
        btnResetSkill.Show(HeroItem.ResetPrice);
        btnResetSkill.SetState(hero.CanResetSkills);
    }
}
