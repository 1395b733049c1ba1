namespace Lampway;

/// <summary>One row of a leaderboard: somebody's place, name, league, heroes, wave and score.</summary>
public class TournamentItemUI : Component
{
    /// <summary>`Medals`: how many places, from the first, have a medal. `LastPlace`: the last place that is shown as a number.</summary>
    const int Medals = 5, LastPlace = 9999;

    [Authored] public Image RankImg = null!;
    public Image bg = null!, bgIcon = null!, countryImg = null!;
    public Text rankLb = null!, nameLb = null!, waveLb = null!, scoreLb = null!;

    /// <summary>`bgList`: the rows' backgrounds by place; the last is for all further places. `bgIcons`: the medals of the first places.</summary>
    public List<Picture> bgList = [], bgIcons = [];

    /// <summary>The background of the player's own row.</summary>
    public Picture ownBg = null!;

    public List<Image> heroImgs = [];
    public Node face = null!;

    public void SetData(TournamentItem? item, bool hasWaves)
    {
        face.Active = item != null;
        if (item == null)
            return;

        var place = item.order - 1;
        var row = item.row;
        bg.picture = item.IsPlayer ? ownBg : bgList[Math.Min(place, bgList.Count - 1)];
        bgIcon.enabled = place < Medals;
        if (bgIcon.enabled)
            bgIcon.picture = bgIcons[place];
        rankLb.text = item.order <= LastPlace ? $"{item.order}" : LocalizeUtils.GetText(LocalizeKey.TOURNAMENT_FAR);
        scoreLb.text = $"{row.elo}";
        waveLb.text = hasWaves ? $"{row.wave}" : "";
        nameLb.ShowName(row.username);
        countryImg.ShowFlag(row.country);
        RankImg.picture = BaseData.Instance.GetImageFromResources(PathUtils.TournamentRankIcon((int)RankUserData.GetRankTypeById(row.rank)));
        foreach (var (slot, image) in heroImgs.Index())
        {
            image.Node.Active = slot < row.usedHero.Count;
            if (image.Node.Active)
                image.picture = BaseData.Instance.GetHeroImageFromResources(row.usedHero[slot], row.heroSkill[row.usedHero[slot]]);
        }
    }
}
