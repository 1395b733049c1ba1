namespace Lampway.Item;

/// <summary>The Guardian's Horn: it calls Asura, and each of his blows brings its next use nearer.</summary>
public class AsuraItem : BaseItem<AsuraItemData>
{
    /// <summary>So many seconds less until it may be used again.</summary>
    public Signal<float> onShorten = new();

    public override float Reach => Asura.BlowRadius;

    Action OnBeginAttack => field ??= HandleOnHeroBeginAttack;

    /// <summary>The first whom it will call is made at once, while the battle still loads.</summary>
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
