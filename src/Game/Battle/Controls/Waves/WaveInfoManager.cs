namespace Lampway;

/// <summary>The card beside an opened call-wave button: who comes through its gates, and how many.</summary>
public class WaveInfoManager : Component
{
    /// <summary>Screen units from the middle of the button, and from the screen's lower and upper edge.</summary>
    const float Beside = 48, Above = 124, Below = 64;
    const int Columns = 2;
    const float GrowSeconds = .18f, FadeSeconds = .1f;

    public WaveInfoUnit template = null!;
    public Box box = null!;
    public Group group = null!;
    public Stack entries = null!;

    readonly List<WaveInfoUnit> _units = [];

    /// <summary>Each kind with its number, in the order in which the kinds first come in the next wave.</summary>
    public static List<(int Id, int Count)> GetEnemyQuanlities(List<int> gates)
    {
        var wave = GameData.Instance.GetListEnemyStartInfoByWave(GameData.Instance.CurrentWave) ?? [];
        return [.. wave.GroupBy(enemy => enemy.id).Select(kind => (kind.Key, Count: kind.Count(enemy => gates.Contains(enemy.gate)))).Where(kind => kind.Count > 0)];
    }

    public void ShowWaveInfo(Vector2 button, List<int> gates)
    {
        World.Tweens.Stop(group);
        (Node.Active, group.alpha) = (true, 1);
        Fill(GetEnemyQuanlities(gates));
        PlaceBeside(button);
        Node.Scale = new Vector2(.6f);
        Node.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).RealTime();
    }

    public void Hide() => group.FadeTo(0, FadeSeconds).RealTime().OnDone(() => Node.Active = false);

    void Fill(List<(int Id, int Count)> kinds)
    {
        entries.columns = Math.Clamp(kinds.Count, 1, Columns);
        while (_units.Count < kinds.Count)
            _units.Add(template.Node.Copy(entries.Node).Get<WaveInfoUnit>()!);
        for (var i = 0; i < _units.Count; i++)
        {
            _units[i].Node.Active = i < kinds.Count;
            if (i < kinds.Count)
                _units[i].Init(kinds[i].Id, kinds[i].Count);
        }
    }

    /// <summary>It opens towards the middle of the screen.</summary>
    void PlaceBeside(Vector2 button)
    {
        box.LayOut();
        var (screen, half) = (World.Screen.Size, box.size.Y / 2);
        var isLeft = button.X < screen.X / 2;
        box.pivot = new Vector2(isLeft ? 0 : 1, .5f);
        box.offset = new Vector2(button.X + (isLeft ? Beside : -Beside), Math.Min(Math.Max(button.Y, Above + half), screen.Y - Below - half));
    }
}

/// <summary>One kind of enemy on that card.</summary>
public class WaveInfoUnit : Component
{
    public Image icon = null!;
    public Text quantity = null!;

    public void Init(int id, int count)
    {
        icon.picture = BaseData.Instance.GetImageFromResources(PathUtils.EnemyMiniIcon(id));
        quantity.Write($"x {count}");
    }
}
