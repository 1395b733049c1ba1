namespace Lampway;

/// <summary>When Aldrych dies, he fights on as a ghost for a while, and can use his active skill more often. Only then does he really die.</summary>
public class AldrychSkill3 : BaseSkillHero<AldrychSkillData3>
{
    public BaseEffect haunting = null!;
    public SoundClip? hauntingSound;

    /// <summary>Shows how much of the ghost's time is left, in place of Aldrych's health.</summary>
    public StackBar gauge = null!;

    Aldrych Aldrych => (Aldrych)myHero;
    Action OnOver => field ??= End;

    public override void Created()
    {
        base.Created();
        myHero.OnHeroInit += Return;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        if (IsReady)
            Aldrych.CooldownImmortal = data.skillActiveTime[Level];
    }

    /// <summary>Makes Aldrych a ghost when he has just died.</summary>
    public override void PlaySkill()
    {
        base.PlaySkill();
        IsReady = false;
        Aldrych.BecomeGhost();
        EffectSpawner.Show(haunting, myHero.Position);
        SoundManager.Play(hauntingSound);
        ShowTime(data.soulTime[Level]);
        InvokeProxy.Iinvoke.Invoke(this, OnOver, data.soulTime[Level]);
    }

    /// <summary>Ends the ghost's time. If the battle is already over, Aldrych doesn't die, so that he can celebrate a victory.</summary>
    void End()
    {
        gauge.Node.Active = false;
        if (!GameController.isEndGame)
            Aldrych.LayToRest();
    }

    /// <summary>Makes the learned skill ready whenever Aldrych enters the battle or revives, so that it works once in each life.</summary>
    void Return() => IsReady = Level >= 0;

    void ShowTime(float seconds)
    {
        gauge.fillTime = seconds;
        gauge.SetMaxStack(seconds);
        gauge.SetCanStack(true);
        gauge.SetStack(seconds);
        gauge.IncrementStack(-seconds);
    }
}
