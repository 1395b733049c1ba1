namespace Lampway;

// What the choice of heroes tells about the battle: what earns or costs a star, the reward, and the enemies.
public partial class SelectHeroScene
{
    const int RulesTab = 0, EnemiesTab = 1;

    /// <summary>The list of what the player must do to win all stars of a campaign map.</summary>
    public Node rules = null!;
    public Text lbRules = null!;
    public List<ChallengeRuleItemUI> challengeCondition = [];
    public List<Image> listStarsConditon = [];

    /// <summary>The reward for a victory in the Topaz Mine or at a feast. Hidden for other battles.</summary>
    public Node gift = null!;
    public Image giftIcon = null!;
    public Text giftAmount = null!;

    public BaseContentUI enemies = null!;

    /// <summary>Badges on the tabs: `news` for enemies that are new to the player, `houseRules` for the extra rules on hell.</summary>
    public Node news = null!, houseRules = null!;

    /// <summary>The map's table of waves. Null outside the campaign.</summary>
    Table? Level => IsCampaign && new Battleground(_playType, _idMap).Level is { } level ? CSVReader.Read(level) : null;

    /// <summary>Shows the rules for stars, if there are any, and updates the team's places. On hell, marks rules that the team breaks.</summary>
    void ShowRules()
    {
        var isHell = _playType == GameMode.CHALLENGE;
        var list = isHell ? HouseRules(Team.Count) : [.. StarRules().Select(rule => new ChallengeRuleItem(rule, isPass: true, ChallengeConditionType.NONE))];

        rules.Active = IsCampaign;
        houseRules.Active = isHell;
        lbRules.key = isHell ? LocalizeKey.CHALLENGE_RULES : _difficultyType == DifficultyType.NIGHTMARE ? LocalizeKey.STAR_RULES_HARD : LocalizeKey.STAR_RULES;
        foreach (var (place, line) in challengeCondition.Index())
        {
            line.Node.Active = place < list.Count;
            if (line.Node.Active)
                line.SetData(list[place]);
        }
        listStarsConditon.ForEach(star => star.picture = listSpriteStar[(int)_difficultyType]);

        ShowPlaces(isTooLarge: list.Exists(rule => rule.IsBroken), canGrow: !isHell || !HouseRules(Team.Count + 1).Exists(rule => rule.IsBroken));
    }

    /// <summary>The extra rules on hell, for a team of this size. Before the battle, only a team that is too large can break one.</summary>
    List<ChallengeRuleItem> HouseRules(int heroes) => ChallengeData.Of(_idMap) is { } house
        ? ChallengeRuleItem.ListOf(house, new MapDataUse(Barrack: 0, Archer: 0, Golem: 0, Mage: 0, PowerUp: 0, HeroUse: heroes, Heart: 1))
        : [];

    /// <summary>The conditions for one, two and three stars, which are the same on normal and nightmare.</summary>
    IEnumerable<string> StarRules()
    {
        if (Level?.FirstRow is not { } head)
            yield break;

        yield return LocalizeUtils.GetText(LocalizeKey.CHALLENGE_CONDITION + (int)ChallengeConditionType.HEART);
        yield return LocalizeUtils.GetFormattedText(LocalizeKey.CONDITION_2_STAR, head.Int("rate_2_star"));
        yield return LocalizeUtils.GetFormattedText(LocalizeKey.CONDITION_3_STAR, head.Int("rate_3_star"));
    }

    void ShowGift()
    {
        var item = RewardGamePlayData.FixedGift(_playType, _difficultyType);
        gift.Active = item != null;
        if (item != null)
        {
            giftIcon.picture = PathUtils.GetIcon(item, isLarge: false);
            giftAmount.text = $"{item.Quantity}";
        }
    }

    /// <summary>Opens a tab: in the campaign the one that was last open since the game was started, otherwise the one about the map.</summary>
    void ShowTabs()
    {
        tabbarWidget.SetTabHide(EnemiesTab, !IsCampaign);
        tabbarWidget.SetSelected(IsCampaign ? User.SettingData.LastChoiceTab : RulesTab);
    }

    /// <summary>Shows the enemies of a campaign map. Those that are new to the player come first.</summary>
    void ShowEnemies()
    {
        List<int> kinds = Level is { } level ? [.. level.Select(row => row.Int("enemy_id")).Distinct()] : [];
        enemies.SetData([.. kinds.OrderBy(User.GuideData.CheckUnlockEnemy)]);
        news.Active = !kinds.TrueForAll(User.GuideData.CheckUnlockEnemy);
    }
}

/// <summary>One kind of enemy on the map, with a hint on how to fight it.</summary>
public class EnemyHereUI : BaseDataUI
{
    public Image img = null!;
    public Text lbName = null!, lbHint = null!;

    /// <summary>Shown until the player has met this enemy.</summary>
    public Node news = null!;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        var id = (int)data;
        img.picture = BaseData.Instance.GetImageFromResources(PathUtils.EnemyMiniIcon(id));
        lbName.key = LocalizeKey.ENEMY_NAME + id;
        lbHint.key = LocalizeKey.ENEMY_NEW_DETAILS + id;
        news.Active = !BaseUser.Instance.GuideData.CheckUnlockEnemy(id);
    }
}
