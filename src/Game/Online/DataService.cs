namespace Lampway;

/// <summary>What the menus remember for one run: how the last version check ended, and how often the main menu has loaded.</summary>
public class DataService : Singleton<DataService>
{
    public enum VerifyResponseCode { Normal, ShouldUpdate, ForceUpdate, None }

    public VerifyResponseCode GameVerifyResponseCode { get; set; }
    public int NumberLoadMainMenu { get; private set; }

    public bool CheckCanUpdateClient() => GameVerifyResponseCode is VerifyResponseCode.ShouldUpdate or VerifyResponseCode.ForceUpdate;

    public bool CheckFirstLoadData() => NumberLoadMainMenu == 0;

    public void AddNumberLoadMainMenu(int number) => NumberLoadMainMenu += number;
}
