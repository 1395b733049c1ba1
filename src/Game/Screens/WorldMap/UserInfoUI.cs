namespace Lampway;

/// <summary>A panel on the world map with the player's name, the flag of their country, and how many campaign maps they have won.</summary>
public class UserInfoUI : Component
{
    public Text nameLb = null!, progress = null!;
    public Image countryImg = null!, road = null!;

    static UserInfo Player => BaseUser.Instance.UserInfoData;

    public override void Activated()
    {
        Refresh();
        EventManager.OnUserInfoChange += Refresh;
        EventManager.OnLanguageChange += Refresh;
    }

    public override void Deactivated()
    {
        EventManager.OnUserInfoChange -= Refresh;
        EventManager.OnLanguageChange -= Refresh;
    }

    public void Refresh()
    {
        nameLb.ShowName(NamePlate.NameOf(Player));
        countryImg.ShowFlag(Player.country);

        var maps = BaseUser.Instance.InfoData.Road.ToList();
        var won = maps.Count(map => map.IsPassMap);
        road.fill = (float)won / maps.Count;
        progress.text = LocalizeUtils.GetFormattedText(LocalizeKey.WORLDMAP_PROGRESS, won, maps.Count);
    }

    public void OnClickBtnBackupRestore() => SceneManager.Instance.PopUpOnce(SceneNameConstants.BACKUP_RESTORE_POPUP);
}
