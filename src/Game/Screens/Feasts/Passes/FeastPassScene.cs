namespace Lampway;

/// <summary>A feast's screen with its pass.</summary>
public class FeastPassScene : FeastScene
{
    public PassUI pass = null!;

    /// <summary>Prepares the showroom's example: one reward is claimed, some can be claimed, and some steps aren't reached.</summary>
    public override object? Sample
    {
        get
        {
            _ = base.Sample;
            BaseUser.Instance.InfoData.GetHeroItem((int)HeroType.Zizez)?.SetUnlock(true);
            Record.Note(0, PassTrack.Free);
            return null;
        }
    }

    protected override void LoadData() => pass.SetData(Record, LabelOf);

    /// <summary>The text above a step. Usually the level that any of the player's heroes must reach; at Lantern Night, only Zizez counts.</summary>
    protected virtual string LabelOf(int step) => LocalizeUtils.GetLevelText(Record.Pass.Steps[step].wave);
}

/// <summary>The New Year's pass. Its steps require campaign stars of normal difficulty.</summary>
public class NewYearLevelPassScene : FeastPassScene
{
    public Text textStarSilver = null!;

    protected override void LoadData()
    {
        textStarSilver.text = $"{Record.Points}";
        base.LoadData();
    }

    protected override string LabelOf(int step) => $"{Record.Pass.Steps[step].wave}";
}
