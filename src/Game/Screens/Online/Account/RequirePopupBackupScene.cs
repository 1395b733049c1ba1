namespace Lampway;

/// <summary>Lets the player choose between two profiles, such as the local one and a backup. They can switch between further backups.</summary>
public class RequirePopupBackupScene : AnswerPopup<ProgressChoice?>
{
    public Text question = null!;
    public ProfileCard device = null!, backup = null!;

    /// <summary>The buttons to switch the second choice to another backup. Hidden if there is no other.</summary>
    public Node turning = null!;

    IReadOnlyList<ProgressChoice> _choices = [];
    int _shown;

    static FoundBackup SampleBackup => new("", new(ImmutableDictionary<string, string>.Empty));

    public override object? Sample => new RequirePopBackupData(LocalizeKey.REQUIRE_RESTORE,
    [
        new(new("Mira", "de", Maps: 12, Stars: 34, Heroes: 4, Gems: 310, Crystals: 95), "HEARTH, 31/12/2026, 21:40", Backup: null),
        new(new("Mira", "de", Maps: 14, Stars: 38, Heroes: 5, Gems: 1250, Crystals: 430), "LAPTOP, 01/01/2027, 10:12", SampleBackup),
        new(new("Mira", "de", Maps: 3, Stars: 8, Heroes: 3, Gems: 90, Crystals: 0), "HEARTH, 24/12/2026, 09:05", SampleBackup),
    ], null);

    public override void OnSet(object? data)
    {
        if (data is not RequirePopBackupData asked)
            return;

        _choices = asked.Choices;
        question.key = asked.Question;
        turning.Active = _choices.Count > 2;
        Show(1);
        Ask(asked.callbackBackup, unanswered: null);
    }

    public void OnClickDevice() => Answer(_choices[0]);

    public void OnClickBackup() => Answer(_choices[_shown]);

    public void OnClickPrev() => Turn(-1);

    public void OnClickNext() => Turn(1);

    /// <summary>Switches the second choice to another backup. After the last one comes the first.</summary>
    void Turn(int by)
    {
        var others = _choices.Count - 1;
        Show(1 + (_shown - 1 + by + others) % others);
    }

    void Show(int place)
    {
        _shown = place;
        device.SetData(_choices[0], isFurther: _choices[0].Profile.IsFurtherThan(_choices[place].Profile));
        backup.SetData(_choices[place], isFurther: _choices[place].Profile.IsFurtherThan(_choices[0].Profile));
        if (turning.Active)
            backup.title.text += $" {place}/{_choices.Count - 1}";
    }
}

/// <summary>Shows the local profile or a backup as one of the two choices.</summary>
public class ProfileCard : Component
{
    public Text title = null!, origin = null!, nameLb = null!, maps = null!, stars = null!, heroes = null!, gems = null!, crystals = null!, answer = null!;
    public Image flag = null!;
    public Node further = null!;

    public void SetData(ProgressChoice choice, bool isFurther)
    {
        var profile = choice.Profile;
        var isHere = choice.Backup == null;
        title.text = LocalizeUtils.GetText(isHere ? LocalizeKey.ACCOUNT_DEVICE : LocalizeKey.ACCOUNT_BACKUP);
        answer.key = isHere ? LocalizeKey.ACCOUNT_KEEP : LocalizeKey.ACCOUNT_BRING_HOME;
        origin.text = choice.Origin;
        nameLb.ShowName(profile.Name);
        flag.ShowFlag(profile.Country);
        maps.text = $"{profile.Maps}";
        stars.text = $"{profile.Stars}";
        heroes.text = $"{profile.Heroes}";
        gems.text = $"{profile.Gems:F0}";
        crystals.text = $"{profile.Crystals:F0}";
        further.Active = isFurther;
    }
}
