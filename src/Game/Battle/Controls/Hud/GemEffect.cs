namespace Lampway;

/// <summary>Shows an amount such as "+ 3" beside a gem or a coin, where it was won.</summary>
public class GemEffect : BaseEffect
{
    public enum TYPE { GEM, GOLD }

    public Text amount = null!;
    public Node gem = null!, gold = null!;

    public void Init(int number, TYPE type)
    {
        gem.Active = type == TYPE.GEM;
        gold.Active = type != TYPE.GEM;
        amount.Write($"+ {number}");
        if (type == TYPE.GEM)
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.GEM_PICK);
        Init();
    }
}
