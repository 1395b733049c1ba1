namespace Lampway;

/// <summary>His first death only changes his hours: he works on as a ghost, and digs faster, until his time is really up.</summary>
public class AldrychSkill3 : BaseSkillHero<AldrychSkillData3>
{
    public BaseEffect haunting = null!;
    public SoundClip? hauntingSound;

    /// <summary>In place of his health it shows how much of his time is left.</summary>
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

    /// <summary>He has just died.</summary>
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

    /// <summary>Whoever has won doesn't drop dead among those who cheer.</summary>
    void End()
    {
        gauge.Node.Active = false;
        if (!GameController.isEndGame)
            Aldrych.LayToRest();
    }

    /// <summary>In each of his lives he may do so once.</summary>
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
