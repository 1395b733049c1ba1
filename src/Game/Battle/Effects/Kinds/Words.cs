namespace Lampway;

/// <summary>A slightly tilted word, such as "Boom", that pops up above a unit or an explosion.</summary>
public class TextEffect : BaseEffect
{
    public enum TEXT_TYPE { EXPLODE, MAGIC, BOW, MELEE, CRIT, HEADSHOT, ATK_SPEED }

    const int MostDegrees = 20;

    public Text word = null!;

    /// <summary>The shape behind the word.</summary>
    public Visual splash = null!;

    /// <summary>The words and colours for each <see cref="TEXT_TYPE"/>, in its order.</summary>
    public List<CombatWords> words = [];

    public static void ShowAt(Vector3 position, TEXT_TYPE type)
    {
        var effect = EffectSpawner.Take<TextEffect>(EffectIdConstants.DEAD_VOICE_EFFECT);
        effect.SetPosition(position);
        effect.Init(type);
    }

    public void Init(TEXT_TYPE type)
    {
        var kind = words[(int)type];
        word.key = kind.keys[World.Looks.Next(kind.keys.Count)];
        word.color = kind.color;
        splash.color = kind.splash;
        SetRotation(World.Looks.Next(-MostDegrees, MostDegrees + 1));
        Init();
    }

    protected override IEnumerable<string> Mistakes()
    {
        if (!words.Select(it => it.type).SequenceEqual(Enum.GetValues<TEXT_TYPE>()) || words.Exists(it => it.keys.Count == 0))
            return ["words needs one entry for each type, in the order of TEXT_TYPE, and each entry at least one key"];
        return liveTime > 0 ? base.Mistakes() : ["without a liveTime its words would stay for ever"];
    }
}

/// <summary>The words and colours for one <see cref="TextEffect.TEXT_TYPE"/>.</summary>
public class CombatWords
{
    public TextEffect.TEXT_TYPE type;
    public List<string> keys = [];
    public Color color = Color.White, splash = Color.White;
}

/// <summary>A speech bubble.</summary>
[Kept]
public class DialogEffect : BaseEffect
{
    public Text myText = null!;

    /// <summary>All parts that take the bubble's colour.</summary>
    public List<Visual> bubble = [];

    public void Init(string content)
    {
        SetText(content);
        Init();
    }

    /// <param name="pos">The side of the speaker to which the bubble leans: 0 right, 1 left.</param>
    public void Init(string content, Color dialogColor, Color textColor, int pos, float liveTime)
    {
        this.liveTime = liveTime;
        myText.color = textColor;
        foreach (var part in bubble)
            part.color = dialogColor;
        Init(content);
        myAnim?.Set(AnimationConstants.DIALOG_POS, pos);
    }

    public void Init(string content, Color dialogColor, Color textColor, int pos, Vector3 position, float liveTime)
    {
        SetPosition(position);
        Init(content, dialogColor, textColor, pos, liveTime);
    }

    public void SetText(string text) => myText.text = text;
}

/// <summary>Words across the whole battlefield. They disappear when the battle ends, so that they don't stay behind its result.</summary>
public abstract class Announcement : BaseEffect
{
    public override void Activated() => EventManager.FinishGame += HandleOnFinishGame;
    public override void Deactivated() => EventManager.FinishGame -= HandleOnFinishGame;

    void HandleOnFinishGame(bool isVictory) => PushEffect();
}

/// <summary>Shows a boss's name, and a line about them, when they appear. If two come together, the second replaces the first.</summary>
public class BossNotice : Announcement
{
    /// <summary>How far the notice is to the left of the screen's middle, in screen units.</summary>
    const float Aside = 76;

    /// <summary>How high the notice is on the screen, in screen units: usually, above the stats of a selected unit, and above the ring.</summary>
    const float Usual = 92, OverFigures = 176, OverRing = 680;

    /// <summary>A ring that reaches below this height, in screen units, could cover the notice.</summary>
    const float Covered = 201;

    public Text title = null!, saying = null!;

    /// <summary>Keeps the notice at its place on the screen, clear of the ring and of a selected unit's stats: players often open them when a boss appears.</summary>
    public override void Step()
    {
        if (UIManager.IsNull)
            return;

        var height = TowerOption.Instance is { IsOpen: true, Area.Min.Y: < Covered } ? OverRing : UIManager.Instance.currentUnit != null ? OverFigures : Usual;
        var camera = CameraController.Instance.myCamera;
        SetPosition(camera.ToWorld(new Vector2(World.Screen.Size.X / 2 - Aside, height)));
        SetSize(2 * camera.halfHeight * Screen.UnitsPerWorldUnit / Screen.Height);
    }

    public void Init(int enemyId)
    {
        title.text = LocalizeUtils.GetEnemyName(enemyId);
        saying.text = LocalizeUtils.GetText(LocalizeKey.BOSS_LINE + enemyId);
        Step();
        Init();
    }
}
