namespace Lampway;

/// <summary>A feast's screen with its pass.</summary>
public class FeastPassScene : FeastScene
{
    public PassUI pass = null!;

    /// <summary>Some steps are claimed, some can be claimed, and some aren't reached.</summary>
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

    /// <summary>The text above a step: the hero level that it requires.</summary>
    protected virtual string LabelOf(int step) => LocalizeUtils.GetLevelText(Record.Pass.Steps[step].wave);
}

/// <summary>The New Year's pass. Its steps require stars.</summary>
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
