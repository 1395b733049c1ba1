using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Zizez leaps out of sight, cuts twice across the chosen place, and comes down on it with both hooks. A share of this damage heals him.</summary>
public class ZizezSkill0 : ActiveSkillHero<ZizezSkillData0>
{
    /// <summary>The share of the whole damage that each cut deals, and the landing.</summary>
    const float CutShare = 0.2f, DiveShare = 0.6f;

    /// <summary>The seconds from when Zizez is seen again until his hooks hit the ground.</summary>
    const float DiveSeconds = 0.25f;

    /// <summary>The events that Zizez's clips raise when he is out of sight, when he is above the place, and when he takes his bow.</summary>
    const string Gone = "gone", Above = "above", Bow = "bow";

    public float reach;

    /// <summary>The looks for where Zizez leaves, for his cuts, and for where he comes down. Each list has an entry for each of his outfits.</summary>
    public List<BaseEffect> exits = [], cuts = [], entrances = [];

    /// <summary>Shown when the damage that Zizez has dealt heals him.</summary>
    public BaseEffect purse = null!;

    /// <summary>The whole damage. It is worked out at Zizez's first use of the skill, and stays the same for the whole battle.</summary>
    float? _damage;
    float _share, _dealt;
    bool _isGone;

    /// <summary>Where Zizez will come down.</summary>
    Vector3 _landing;

    public override float region => reach;
    public override float SecondsToBlow => SecondsTo(SKILL_ACTIVE_NAME);

    Action<BaseUnit> OnCaught => field ??= Catch;

    public override void Created()
    {
        base.Created();
        myHero.myAnimSkeleton?.Began += _ => Return();
    }

    public override void PlaySkill(Vector3 position)
    {
        _damage ??= data.damage[Level] + myHero.maxHealth * data.hpPercent[Level];
        _dealt = 0;
        base.PlaySkill(position);
    }

    /// <summary>Makes Zizez come down at once if he is in the air.</summary>
    public void Drop()
    {
        if (!myHero.IsSkeletonName(SKILL_ACTIVE_NAME) && !(myHero.IsSkeletonName(SKILL_ACTIVE2_NAME) && myHero.myAnimSkeleton!.Now()!.Time < DiveSeconds))
            return;

        Dive();
        myHero.myAnimSkeleton!.Now()!.Time = DiveSeconds;
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        switch (eventName)
        {
            case Gone: Vanish(); break;
            case SKILL_ACTIVE_NAME: Strike(CutShare, cuts, SkillPosition); break;
            case Above: Dive(); break;
            case SKILL_ACTIVE2_NAME:
                Strike(DiveShare, entrances, myHero.Position);
                CameraController.Shake();
                break;
            case Bow: Pocket(); break;
        }
    }

    /// <summary>Moves only Zizez's figure to the chosen place. He himself follows when he comes down.</summary>
    void Vanish()
    {
        Show(exits, myHero.Position);
        _isGone = true;
        myHero.SetActiveHealthBar(false);
        _landing = BaseHeroMovementModule.OnGround(SkillPosition, around: myHero.Position);
        myHero.myAnimSkeleton!.Node.WorldPosition = _landing;
    }

    void Dive()
    {
        if (_isGone)
            myHero.Node.WorldPosition = _landing;
        Perform(SKILL_ACTIVE2_NAME);
    }

    /// <summary>Shows Zizez where he really is, whatever clip comes next.</summary>
    void Return()
    {
        if (!_isGone)
            return;

        _isGone = false;
        myHero.myAnimSkeleton!.Node.Position = Vector3.Zero;
        myHero.SetActiveHealthBar(true);
    }

    void Strike(float share, List<BaseEffect> look, Vector3 place)
    {
        _share = share;
        Show(look, place);
        FindAround(place, reach, OnCaught);
    }

    void Catch(BaseUnit enemy)
    {
        _dealt += _damage!.Value * _share;
        Attack(enemy, _damage.Value * _share, DamageType.MAGIC, AttackType.AOE);
    }

    void Pocket()
    {
        if (_dealt <= 0)
            return;

        myHero.Heal(_dealt * data.convertPer[Level]);
        EffectSpawner.Show(purse, myHero.EffectPoint);
        _dealt = 0;
    }

    void Show(List<BaseEffect> look, Vector3 place) => EffectSpawner.Show(myHero.ForSkin(look), place);
}
