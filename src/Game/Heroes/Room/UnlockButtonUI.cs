namespace Lampway;

/// <summary>How a hero joins whom the player hasn't got yet; for others it isn't shown.</summary>
public class UnlockButtonUI : Component
{
    public void SetData(int heroId) => Node.Active = !BaseUser.Instance.InfoData.CheckUnlockHero(heroId);
}
