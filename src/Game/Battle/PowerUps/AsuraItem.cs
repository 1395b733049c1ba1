namespace Lampway.Item;

/// <summary>The Guardian's Horn: calls Asura, a bronze guardian, for a while. Each of his attacks shortens the cooldown of the horn.</summary>
public class AsuraItem : BaseItem<AsuraItemData>
{
    /// <summary>Raised when Asura attacks, with the seconds by which that shortens the cooldown.</summary>
    public Signal<float> onShorten = new();

    public override float Reach => Asura.BlowRadius;

    Action OnBeginAttack => field ??= HandleOnHeroBeginAttack;

    /// <summary>Takes the power-up's numbers. Also creates Asura in advance, so that the game doesn't stutter when he is called.</summary>
    public override void SetData(PowerUpItemData? data)
    {
        base.SetData(data);
        HeroSpawner.Instance.PreloadHero((int)HeroType.Asura);
    }

    public override void Init(Vector3 position)
    {
        if (data == null || HeroSpawner.Instance.GetHero(data.HeroId) is not Asura asura)
            return;

        asura.cooldown = data.TimeExpire;
        asura.Node.Active = true;
        asura.Show(position, data);
        asura.OnHeroBeginAttack.PutLast(OnBeginAttack);
    }

    void HandleOnHeroBeginAttack() => onShorten.Raise(data!.ReduceCooldown);
}
