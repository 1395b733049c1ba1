using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Zizez leaps out of sight, cuts twice across the chosen place, and lands with both hooks. A share of the damage heals him.</summary>
public class ZizezSkill0 : ActiveSkillHero<ZizezSkillData0>
{
    /// <summary>The share of the whole damage that each of the two cuts deals.</summary>
    const float CutShare = 0.2f;

    /// <summary>The share of the whole damage that the landing deals.</summary>
    const float DiveShare = 0.6f;

    /// <summary>Where the clip of Zizez's dive begins if he is frozen in his leap, in seconds: just before his hooks hit the ground.</summary>
    const float DiveSeconds = 0.25f;

    /// <summary>Events in Zizez's clips. Gone: he is out of sight; Above: he is above the place where he lands; Bow: he bows.</summary>
    const string Gone = "gone", Above = "above", Bow = "bow";

    public float reach;

    /// <summary>Looks, one for each outfit. exits: where Zizez vanishes; cuts: where he cuts; entrances: where he comes down.</summary>
    public List<BaseEffect> exits = [], cuts = [], entrances = [];

    /// <summary>Shown when the damage that Zizez has dealt heals him.</summary>
    public BaseEffect purse = null!;

    /// <summary>The damage of both cuts and the landing together. Worked out once in a battle, at Zizez's first use of the skill.</summary>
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

    /// <summary>Makes Zizez come down at once if he is leaping.</summary>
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

    /// <summary>Moves only Zizez's figure to where he will land. He himself follows when he comes down.</summary>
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

    /// <summary>Puts Zizez's figure back to where he really is. Called whenever one of his clips begins.</summary>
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
