namespace Lampway;

/// <summary>Shows the player his progress on this device beside that of his backup, and lets him choose.</summary>
public class RequirePopupBackupScene : AnswerPopup<KeptState>
{
    public Text question = null!;
    public ProfileCard device = null!, backup = null!;

    public override object? Sample => new RequirePopBackupData(BackupQuestion.RESTORE, new FoundBackup(new ProfileSummary("Mira", "de", Maps: 14, Stars: 38, Heroes: 5, Gems: 1250, Crystals: 430), Mark: ""), null);

    public override void OnSet(object? data)
    {
        if (data is not RequirePopBackupData asked)
            return;

        var here = ProfileSummary.Of(BaseUser.Instance);
        var there = asked.Backup.Profile!;
        if (asked.Question == BackupQuestion.SIGN_IN)
            here = here with { Name = Auth.Instance.NameBefore };   // it may be another's progress
        (question.key, device.answer.key, backup.answer.key) = asked.Question switch
        {
            BackupQuestion.SIGN_IN or BackupQuestion.PLAY_ON => (LocalizeKey.ACCOUNT_ASK_SIGN_IN, LocalizeKey.ACCOUNT_KEEP, LocalizeKey.ACCOUNT_BRING_HOME),
            BackupQuestion.RESTORE => (LocalizeKey.REQUIRE_RESTORE, LocalizeKey.ACCOUNT_KEEP, LocalizeKey.ACCOUNT_BRING_HOME),
            BackupQuestion.BACK_UP => (LocalizeKey.ACCOUNT_ASK_BACKUP, LocalizeKey.ACCOUNT_REPLACE_BACKUP, LocalizeKey.ACCOUNT_KEEP),
            _ => (LocalizeKey.ACCOUNT_ASK_SIGN_OUT, LocalizeKey.ACCOUNT_KEEP, LocalizeKey.ACCOUNT_KEEP),
        };
        device.SetData(here, isFurther: here.IsFurtherThan(there));
        backup.SetData(there, isFurther: there.IsFurtherThan(here));
        Ask(asked.callbackBackup, unanswered: KeptState.None);
    }

    public void OnClickDevice() => Answer(KeptState.Device);

    public void OnClickBackup() => Answer(KeptState.Backup);
}

/// <summary>One of the two.</summary>
public class ProfileCard : Component
{
    public Text nameLb = null!, maps = null!, stars = null!, heroes = null!, gems = null!, crystals = null!, answer = null!;
    public Image flag = null!;
    public Node further = null!;

    public void SetData(ProfileSummary profile, bool isFurther)
    {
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
