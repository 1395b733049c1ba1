namespace Lampway;

/// <summary>The pass of a feast.</summary>
public class FeastPassScene : FeastScene
{
    public PassUI pass = null!;

    /// <summary>Some steps claimed, some to claim, some to reach.</summary>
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

    /// <summary>The level of a hero that the step takes.</summary>
    protected virtual string LabelOf(int step) => LocalizeUtils.GetLevelText(Record.Pass.Steps[step].wave);
}

/// <summary>Its steps take stars.</summary>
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
