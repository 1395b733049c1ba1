namespace Lampway;

/// <summary>The card beside an opened call-wave button. It shows which enemies come through its gates, and how many.</summary>
public class WaveInfoManager : Component
{
    const int Columns = 2;
    const float GrowSeconds = .18f, FadeSeconds = .1f;

    public WaveInfoUnit template = null!;
    public Box box = null!;
    public Group group = null!;
    public Stack entries = null!;

    /// <summary>Explains the sign for fast enemies. Hidden if none of the enemies is fast.</summary>
    public Node fast = null!;

    /// <summary>Returns the kinds of enemy that the next wave sends through those gates, with their numbers, in the whole wave's order.</summary>
    public static List<(int Id, int Count)> GetEnemyQuanlities(List<int> gates)
    {
        var wave = GameData.Instance.GetListEnemyStartInfoByWave(GameData.Instance.CurrentWave) ?? [];
        return [.. wave.GroupBy(enemy => enemy.id).Select(kind => (kind.Key, Count: kind.Count(enemy => gates.Contains(enemy.gate)))).Where(kind => kind.Count > 0)];
    }

    public void ShowWaveInfo(Vector2 button, List<int> gates)
    {
        World.Tweens.Stop(group);
        Node.Active = true;
        group.alpha = 1;
        Fill(GetEnemyQuanlities(gates));
        box.LayOut();
        StandBeside(button, World.Screen.Size);
        Node.Scale = new Vector2(.6f);
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
    }

    public void Hide() => group.FadeTo(0, FadeSeconds).RealTime().OnDone(() => Node.Active = false);

    void Fill(List<(int Id, int Count)> kinds)
    {
        fast.Active = kinds.Exists(kind => ConfigStatics.IsFast(kind.Id));
        entries.columns = Math.Clamp(kinds.Count, 1, Columns);
        while (entries.Node.Children.Count < kinds.Count)
            template.Node.Copy(entries.Node);
        for (var i = 0; i < entries.Node.Children.Count; i++)
        {
            var unit = entries.Node.Children[i];
            unit.Active = i < kinds.Count;
            if (unit.Active)
                unit.Get<WaveInfoUnit>()!.Init(kinds[i].Id, kinds[i].Count);
        }
    }

    /// <summary>Puts the card beside a button's place, towards the middle of a screen of that size, and keeps all of it on the screen.</summary>
    void StandBeside(Vector2 button, Vector2 screen)
    {
        var (pivot, place) = (button / screen) switch
        {
            { X: > .9f, Y: < .1f } => (new Vector2(1, 0), new Vector2(.92f, .1f) * screen),
            { X: > .9f, Y: < .9f } => (new(1, .5f), new(.92f * screen.X, button.Y)),
            { X: > .9f } => (new(1, 1), new Vector2(.92f, .9f) * screen),
            { X: > .1f, Y: < .5f } => (new(.5f, 0), button + new Vector2(0, screen.Y / 10)),
            { X: > .1f } => (new(.5f, 1), button - new Vector2(0, screen.Y / 10)),
            { Y: < .1f } => (new(0, 0), new Vector2(.08f, .1f) * screen),
            { Y: < .9f } => (new(0, .5f), new(.08f * screen.X, button.Y)),
            _ => (new(0, 1), new Vector2(.08f, .9f) * screen),
        };
        box.pivot = pivot;
        box.offset = Vector2.Clamp(place, pivot * box.Area.Size, screen - (Vector2.One - pivot) * box.Area.Size);
    }
}

/// <summary>One kind of enemy on the card of a call-wave button.</summary>
public class WaveInfoUnit : Component
{
    public Image icon = null!;
    public Text quantity = null!;
    public Node fast = null!;

    public void Init(int id, int count)
    {
        fast.Active = ConfigStatics.IsFast(id);
        icon.picture = BaseData.Instance.GetImageFromResources(PathUtils.EnemyMiniIcon(id));
        quantity.Write($"x {count}");
    }
}
