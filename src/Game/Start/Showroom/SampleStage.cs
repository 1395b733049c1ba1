namespace Lampway;

/// <summary>Shows one effect or one shot at a time, again and again. Arrow keys and buttons switch to another.</summary>
public abstract class SampleStage : Component
{
    const int Leap = 10;

    public Text heading = null!, numbers = null!;
    public Camera closeup = null!, battlesize = null!;

    Routine _round;
    int _place;

    public abstract IReadOnlyList<int> Ids { get; }

    public int ShownId => Ids[_place];

    public void Show(int id)
    {
        _place = Ids.Index().First(it => it.Item == id).Index;
        _round.Stop();
        _round = Run(Rounds(id));
    }

    public void Turn(int places) => Show(Ids[(_place + places + Ids.Count) % Ids.Count]);

    public override void Step()
    {
        foreach (var (key, places) in (ReadOnlySpan<(Key, int)>)[(Key.Right, 1), (Key.Left, -1), (Key.Down, Leap), (Key.Up, -Leap), (Key.Space, 0)])
        {
            if (World.Input.WentDown(key))
                Turn(places);
        }
        UpdateManager.Instance.Update();
    }

    /// <summary>Shows the effect or shot with this id again and again, until the routine is stopped.</summary>
    protected abstract IEnumerable<Wait> Rounds(int id);

    protected static void ShowHealth(BaseUnit unit)
    {
        if (unit.IsBoss)
            unit.Node.GetBelow<HealthBarModule>()?.SetBossHp(unit.health, unit.maxHealth);
        else
            unit.Node.GetBelow<HealthBarModule>()?.SetMinionHp(unit.health, unit.maxHealth);
        (unit as BaseHero)?.healthBarBg?.Child("fill")?.Get<Image>()?.fill = unit.HealthPercent;
    }

    protected static string Word(string key) => LocalizeUtils.GetText($"gallery/{key}");
}
