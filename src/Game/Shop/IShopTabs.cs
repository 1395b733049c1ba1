namespace Lampway;

/// <summary>The open shop, as other screens see it.</summary>
public interface IShopTabs
{
    void SelectTab(int indexTab, int indexSubTab);
}
